#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"

// Looks at the world from where its object is. Points on the screen are in pixels from its lower left corner.
class Camera : public Component {
public:
	// The first that was switched on and still is, or none.
	static Ref<Camera> main();
	// All that are on, from back to front.
	static std::vector<Ref<Camera>> all();

	// Half the height that it sees, in units of the world. A camera that keeps its width sees higher than that in a
	// window narrower than the canvas, so that the world and the interface shrink together.
	void setOrthographicSize(float size) { m_orthographicSize = size; }
	// A bit for each render layer that it shows.
	int cullingMask() const { return m_cullingMask; }
	void setCullingMask(int mask) { m_cullingMask = mask; }
	bool shows(int layer) const { return m_cullingMask >> (layer & 31) & 1; }
	// Fills the screen first, unless it is clear.
	Color backgroundColor() const { return m_backgroundColor; }
	void setBackgroundColor(Color color) { m_backgroundColor = color; }

	// The screen's width divided by its height.
	static float aspect();
	// What it sees of the world.
	Rect sight() const;
	// From the world to the screen.
	Affine view() const;
	Vec2 worldToScreen(Vec2 point) const { return view().apply(point); }
	Vec2 screenToWorld(Vec2 point) const { return view().inverse().apply(point); }
	// A point given in parts of the screen.
	Vec2 shareToWorld(Vec2 share) const;

protected:
	void enabled() override;
	void disabled() override;

private:
	float m_orthographicSize = 5.4f;
	bool m_keepsWidth = false;
	int m_cullingMask = -1;
	Color m_backgroundColor{0xb8 / 255.0f, 0xdc / 255.0f, 0xea / 255.0f, 1};
	int m_depth = 0;

	FIELDS(Camera, m_orthographicSize, m_keepsWidth, m_cullingMask, m_backgroundColor, m_depth)
	OPERATIONS(Camera, setOrthographicSize)
};
