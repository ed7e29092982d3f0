/*
 * Walks the two object trees and lists their graphics from back to front. collect gathers entries
 * into one list for each sorting group, group 0 being the outermost; flatten sorts each list and
 * puts a group's content where the group itself stands. Surroundings are passed by value, so what
 * an object changes reaches its children but not its siblings. Entries and masks point into
 * m_clips, which the next collect clears.
 */
#include "engine/draw/DrawOrder.h"

#include "engine/draw/Graphic.h"
#include "engine/scene/World.h"

#include <algorithm>

void Surroundings::setLayer(SortingLayer layer, int order) {
	if (layer == SortingLayer::Inherited) return;
	m_layer = layer;
	m_order = order;
}

void Surroundings::beginGroup(SortingLayer layer, int order) {
	const bool inherits = layer == SortingLayer::Inherited;
	if (!inherits) m_layer = layer;
	auto& groups = m_drawOrder->m_groups;
	const std::size_t group = m_drawOrder->m_groupCount++;
	if (group == groups.size()) groups.emplace_back();
	groups[group].clear();
	// In surroundings of order 5, an inheriting group of order 2 stands at 7; with a layer of its
	// own it stays at 2.
	groups[m_group].push_back({m_layer, inherits ? m_order + order : order, nullptr, group});
	m_group = group;
	m_order = 0;
}

void Surroundings::clipTo(const Affine& placement, Rect area) {
	const Clip clip(placement, area);
	// The clips are in a deque because growing it leaves pointers to earlier ones valid.
	m_clip = &m_drawOrder->m_clips.emplace_back(m_clip ? clip.within(*m_clip) : clip);
}

void Surroundings::addMask(SpriteMask& mask) { m_drawOrder->m_masks.push_back({&mask, m_clip}); }

void DrawOrder::collect() {
	m_entries.clear();
	m_masks.clear();
	m_clips.clear();
	if (m_groups.empty()) m_groups.emplace_back();
	m_groups[0].clear();
	m_groupCount = 1;
	add(World::scene(), Surroundings(*this));
	add(World::persistent(), Surroundings(*this));
	flatten(0);
}

void DrawOrder::add(Object& object, Surroundings surroundings) {
	if (!object.shown()) return;
	// This pass comes first so that an object's own graphics are affected wherever they stand
	// among its components.
	for (const auto& component : object.m_components)
		if (Visual* visual = component->visual(); visual && visual->isLive()) visual->surround(surroundings);
	for (const auto& component : object.m_components) {
		Visual* visual = component->visual();
		Graphic* graphic = visual && visual->isLive() ? visual->graphic() : nullptr;
		if (!graphic) continue;
		const bool inherits = graphic->sortingLayer() == SortingLayer::Inherited;
		const SortingLayer layer = inherits ? surroundings.m_layer : graphic->sortingLayer();
		const int order = graphic->order() + (inherits ? surroundings.m_order : 0);
		m_groups[surroundings.m_group].push_back(
		    {layer, order, graphic, 0, surroundings.m_clip, surroundings.m_opacity});
	}
	for (const auto& child : object.m_children) add(*child, surroundings);
}

void DrawOrder::flatten(std::size_t group) {
	auto& entries = m_groups[group];
	// Stable, so that equals stay in the order of the walk, persistent objects after the scene's.
	std::ranges::stable_sort(entries, [](const Entry& a, const Entry& b) {
		return a.layer != b.layer ? a.layer < b.layer : a.order < b.order;
	});
	for (const Entry& entry : entries) {
		if (entry.graphic) {
			m_entries.push_back(entry);
		} else {
			flatten(entry.group);
		}
	}
}
