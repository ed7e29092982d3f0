#pragma once

#include "engine/draw/Clip.h"
#include "engine/draw/Layers.h"

#include <deque>
#include <vector>

class DrawOrder;
class Graphic;
class Object;
class SpriteMask;
class Visual;

// What an object's graphics take from the objects above them.
class Surroundings {
public:
	// What has no layer of its own is drawn in place on this one.
	void setLayer(SortingLayer layer, int order);
	// All that follows counts as one thing among the others, and is sorted within.
	void beginGroup(SortingLayer layer, int order);
	// Nothing shows outside of the area.
	void clipTo(const Affine& placement, Rect area);
	void fade(float opacity) { m_opacity *= opacity; }
	void addMask(SpriteMask& mask);

private:
	friend class DrawOrder;
	explicit Surroundings(DrawOrder& order) : m_drawOrder(&order) {}

	DrawOrder* m_drawOrder;
	SortingLayer m_layer = SortingLayer::Default;
	int m_order = 0;
	std::size_t m_group = 0;
	const Clip* m_clip = nullptr;
	float m_opacity = 1;
};

// Everything that can be seen in the world, from back to front: by sorting layer, then by order, then as in the
// tree. Drawing and pointing use the same order.
class DrawOrder {
public:
	struct Entry {
		SortingLayer layer = SortingLayer::Default;
		int order = 0;
		Graphic* graphic = nullptr;
		std::size_t group = 0; // instead of a graphic
		const Clip* clip = nullptr;
		float opacity = 1;

		// Whether a point of the world lies in what the entry's surroundings leave open.
		bool isOpenAt(Vec2 point) const { return !clip || clip->contains(point); }
	};
	struct Mask {
		SpriteMask* mask;
		const Clip* clip;
	};

	DrawOrder() = default;
	DrawOrder(const DrawOrder&) = delete;
	DrawOrder& operator=(const DrawOrder&) = delete;

	// Looks at the world as it is now. The entries are good until something in it is destroyed.
	void collect();
	const std::vector<Entry>& entries() const { return m_entries; }
	const std::vector<Mask>& masks() const { return m_masks; }

private:
	friend class Surroundings;
	void add(Object& object, Surroundings surroundings);
	void flatten(std::size_t group);

	std::vector<std::vector<Entry>> m_groups;
	std::size_t m_groupCount = 0;
	std::deque<Clip> m_clips;
	std::vector<Mask> m_masks;
	std::vector<Entry> m_entries;
};
