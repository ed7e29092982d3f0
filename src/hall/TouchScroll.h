#pragma once

#include "engine/draw/Camera.h"
#include "engine/interface/Control.h"

// Moves the hall sideways: by a drag that begins on anything below its object, by the wheel, by keys, and to whatever
// the keys' focus has reached; a RoomControl beside it brings the middle back. The layers behind the hall follow more
// slowly, the narrower they are.
class TouchScroll : public PointerTarget {
public:
	// Glides until a thing of the hall is well in sight.
	void reveal(Ref<Object> thing);

	bool takesPresses() const override { return false; }
	bool takesDrags() const override { return true; }
	bool takesWheel() const override { return true; }
	void dragPrepared(Vec2 point) override;
	void dragBegan(Vec2 point) override;
	void dragged(Vec2 point) override;
	void dragEnded(Vec2 point) override;
	void wheelTurned(Vec2 notches) override;

private:
	void started() override;
	void update() override;
	void followKeys();
	void followFocus();
	void place();

	// How far the hall may go either way in the window as it is now; 0 when the window shows all of it.
	float reach() const;
	float limitScroll(float posX) const { return std::clamp(posX, -reach(), reach()); }
	float speedOf(const Object& layer) const;
	float horizontalExtent() const { return m_cam->sight().width / 2; }

	std::vector<Ref<Object>> m_list; // the rooms
	std::vector<Ref<Object>> m_parallaxRects;
	float mapWidth = 0; // in units of the world
	Ref<Camera> m_cam;

	float m_position = 0, m_goal = 0; // of the rooms: where they are, and where they glide to
	float m_diff = 0;                 // from the pointer to the rooms, during a drag
	float m_pace = 0;                 // of the drag, in units a second
	bool m_dragging = false;
	Ref<Control> m_revealedFocus;

	FIELDS(TouchScroll, m_list, m_parallaxRects, mapWidth, m_cam)
};
