#pragma once

#include "engine/base/Color.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/Clip.h"
#include "engine/draw/Material.h"

#include <memory>
#include <span>

// Draws pictures on the screen, in the order in which they come, with as few calls to the graphics card as
// that order allows. The view, material, clip and mask that are set hold until they are set again.
class Batcher {
public:
	struct Corner {
		Vec2 at;      // in the space of the placement given
		Vec2 picture; // in parts of the picture, from its upper left corner
		Color color;
	};

	Batcher();
	~Batcher();

	// Between these two calls things can be drawn. The time moves what materials animate.
	void begin(Vec2 screen, float time = 0);
	void end();

	// How the world maps to the screen's pixels.
	void setView(const Affine& view);
	const Affine& view() const { return m_view; }
	// An empty one draws plainly.
	void setMaterial(Ref<Material> material);
	// In the world's space.
	void setClip(const Clip& clip);

	// What is drawn between these two calls is not shown but makes up a mask: its opaque parts.
	void beginMask();
	void endMask();
	// Whether the following shows only inside the mask made last.
	void setMasked(bool masked);

	void quad(const Spot& picture, const Affine& placement, Rect area, Color color);
	// A convex shape of three corners or more.
	void shape(const Spot& picture, const Affine& placement, std::span<const Corner> corners);
	void area(const Affine& placement, Rect area, Color color);

	Atlas& atlas() { return m_atlas; }
	// How many pixels one unit of the given space takes on the screen, along its longer axis.
	float pixelsPerUnit(const Affine& placement) const;
	int calls() const { return m_calls; }

private:
	struct Vertex;
	struct Program;
	struct Device;

	Atlas m_atlas;
	std::unique_ptr<Device> m_device;
	Affine m_view;
	int m_calls = 0;
};
