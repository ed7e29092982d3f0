/*
 * Finds the boxes under a point of the world. Enabled boxes keep themselves in a shared list,
 * which allAt filters by layer and area and then sorts by how late their figures are drawn; at
 * takes the first.
 */
#include "engine/interface/TouchBox.h"

#include "engine/draw/DrawOrder.h"
#include "engine/draw/Graphic.h"
#include "engine/scene/Object.h"

#include <algorithm>

LISTED(TouchBox)

namespace {
// Plain pointers that own nothing: enabled and disabled must stay paired, or one would outlive its
// box.
std::vector<TouchBox*> s_boxes;

// How far in front the figure lies that the box is for.
std::ptrdiff_t depth(const TouchBox& box, const std::vector<DrawOrder::Entry>& entries) {
	const auto front = std::find_if(entries.rbegin(), entries.rend(), [&](const DrawOrder::Entry& entry) {
		return entry.graphic->object()->isUnder(*box.object());
	});
	// Counts from 1 for the entry drawn first; a box without a figure gets 0 and goes last.
	return entries.rend() - front;
}
} // namespace

void TouchBox::enabled() { s_boxes.push_back(this); }

void TouchBox::disabled() { std::erase(s_boxes, this); }

bool TouchBox::contains(Vec2 worldPoint) const {
	const Affine& placement = object()->placement();
	// A flat placement has no inverse, so it holds no point.
	return !placement.isFlat() && Rect::around(m_offset, m_size).contains(placement.inverse().apply(worldPoint));
}

std::vector<Ref<TouchBox>> TouchBox::allAt(Vec2 worldPoint, int layerMask) {
	std::vector<Ref<TouchBox>> found;
	for (TouchBox* box : s_boxes) {
		if ((layerMask >> (box->object()->layer() & 31) & 1) && box->contains(worldPoint)) found.emplace_back(box);
	}
	// Spares collecting the draw order when there is nothing to sort.
	if (found.size() < 2) return found;
	DrawOrder order;
	order.collect();
	std::ranges::stable_sort(
	    found, [&](const auto& a, const auto& b) { return depth(*a, order.entries()) > depth(*b, order.entries()); });
	return found;
}

Ref<TouchBox> TouchBox::at(Vec2 worldPoint, int layerMask) {
	const auto all = allAt(worldPoint, layerMask);
	return all.empty() ? Ref<TouchBox>() : all.front();
}
