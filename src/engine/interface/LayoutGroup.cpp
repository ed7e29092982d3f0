/*
 * Gives rectangles their places in rows, columns and grids. The static arrange() picks the topmost
 * objects, then goes through them once for widths and once for heights. In each pass an object is
 * first fitted to its content, then its group places the children, and place() goes on into each
 * child's own group. Wishes are thus gathered from below through wantedSize(), while places are
 * given from above.
 */
#include "engine/interface/LayoutGroup.h"

#include "engine/interface/Label.h"

#include <algorithm>
#include <unordered_set>

LISTED(LayoutGroup)
LISTED(LineLayout)
LISTED(RowLayout)
LISTED(ColumnLayout)
LISTED(GridLayout)

namespace {
// Hands the layout to Object during static initialisation; the constant exists only so that the
// lambda runs.
const bool s_isSet = [] {
	Object::setLayout([](const std::vector<Ref<Object>>& objects) { LayoutGroup::arrange(objects); });
	return true;
}();

// A text that must wrap is set in lines of one length, which may leave much of the widest width free.
float wrappedWidth(Object& object, float widest) {
	const auto label = object.findBelow<Label>();
	const auto group = object.find<LayoutGroup>();
	const float margins = group ? group->margins().size().x : 0;
	if (!label || label->style().align != TextAlign::Centre) return widest;
	// With a widest of 300 and margins of 20, the text is measured for 280; if that gives 210, the
	// object becomes 230 wide.
	return margins + TextLayout::preferredSize(label->text(), label->style(), widest - margins).x;
}

// The width or height of an object that fits itself to its content.
float wantedSize(Object& object, Axis axis) {
	float wanted = 0;
	for (const Ref<Component>& component : object.components()) {
		auto* content = dynamic_cast<Content*>(component.get());
		if (content && component->isEnabled()) wanted = std::max(wanted, content->wantedSize(axis));
	}
	// Callers have checked fits() first, so FitToContent is there. Only the width can have a
	// limit, so a height never reaches wrappedWidth().
	const float most = object.find<FitToContent>()->limit(axis);
	return wanted > most ? wrappedWidth(object, most) : wanted;
}

bool fits(const Object& object, Axis axis) {
	const auto fit = object.find<FitToContent>();
	return fit && fit->fits(axis);
}
} // namespace

void LayoutGroup::arrange(const std::vector<Ref<Object>>& objects) {
	const std::unordered_set<Ref<Object>> all(objects.begin(), objects.end());
	std::vector<Object*> tops;
	for (const Ref<Object>& object : objects) {
		const Ref<Object> above = object->parent();
		const auto group = above ? above->find<LayoutGroup>() : nullptr;
		// Such an object is reached when the group above it places its children, so starting from
		// it too would do the work twice.
		const bool comesWithAnother = group && group->isEnabled() && all.contains(above);
		if (!comesWithAnother) tops.push_back(object.get());
	}
	for (const Axis axis : {&Vec2::x, &Vec2::y}) {
		for (Object* top : tops) {
			fit(*top, axis);
			arrange(*top, axis);
		}
	}
}

void LayoutGroup::fit(Object& object, Axis axis) {
	if (!fits(object, axis)) return;
	Vec2 size = object.size();
	size.*axis = ::wantedSize(object, axis);
	object.setSize(size);
}

void LayoutGroup::arrange(Object& object, Axis axis) {
	const auto group = object.find<LayoutGroup>();
	if (group && group->isEnabled()) group->arrange(axis);
}

std::vector<LayoutGroup::Item> LayoutGroup::items(Axis axis, bool allGrow) const {
	std::vector<Item> items;
	for (const Ref<Object>& child : object()->children()) {
		if (!child->active() || !child->hasRect()) continue;
		const auto settings = child->find<LayoutItem>();
		if (settings && settings->isLeftOut()) continue;
		// A size that is still negative is undecided: first the settings count, then the fitted
		// content, then 0 for what grows, and last the size it has.
		Item item{child, settings ? settings->size().*axis : -1, settings ? settings->growth().*axis : 0};
		if (allGrow) item.growth = std::max(item.growth, 1.0f);
		if (item.size < 0 && fits(*child, axis)) item.size = ::wantedSize(*child, axis);
		if (item.size < 0) item.size = item.growth > 0 ? 0 : child->size().*axis;
		items.push_back(item);
	}
	return items;
}

void LayoutGroup::place(Object& child, Axis axis, float start, float size) {
	const bool fromLeft = axis == &Vec2::x;
	Vec2 low = child.anchorMin(), high = child.anchorMax(), delta = child.sizeDelta(), at = child.anchoredPosition();
	const float pivot = child.pivot().*axis;
	// Both anchors go to the left or top edge, so the size delta is the size itself. Heights count
	// upwards, hence the minus: start 10, size 40 and pivot 0.25 give 20 across, but -10 - 30 =
	// -40 down. The other axis keeps its values.
	low.*axis = high.*axis = fromLeft ? 0 : 1;
	delta.*axis = size;
	at.*axis = fromLeft ? start + size * pivot : -start - size * (1 - pivot);
	child.setAnchors(low, high);
	child.setSizeDelta(delta);
	child.setAnchoredPosition(at);
	arrange(child, axis);
}

float LineLayout::wantedSize(Axis axis) {
	const auto items = this->items(axis, fills(axis));
	float length = 0;
	for (const Item& item : items) length = axis == m_along ? length + item.size : std::max(length, item.size);
	// Gaps lie only between items; with none, size() - 1 would wrap round to a huge number.
	if (axis == m_along && !items.empty()) length += m_spacing * static_cast<float>(items.size() - 1);
	return length + margins().size().*axis;
}

void LineLayout::arrange(Axis axis) {
	auto items = this->items(axis, fills(axis));
	// Alignment counts from below but places count from the top, so the vertical part is turned
	// round.
	const float room = innerSize(axis), align = axis == &Vec2::x ? m_align.x : 1 - m_align.y;
	if (axis != m_along) {
		for (const Item& item : items) {
			const float size = item.growth > 0 ? room : item.size;
			place(*item.object, axis, firstMargin(axis) + (room - size) * align, size);
		}
		return;
	}
	// One spacing too many is added here because the loop takes one off for every item. Room 200,
	// spacing 10 and two items of 50 leave 210 - 60 - 60 = 90; if only the first grows, it gets
	// 140.
	float growth = 0, left = room + m_spacing;
	for (const Item& item : items) {
		growth += item.growth;
		left -= item.size + m_spacing;
	}
	const float grown = growth > 0 ? std::max(left, 0.0f) / growth : 0;
	// Items that are too long together make this negative, and they stick out by their alignment:
	// 40 too much, centred, starts 20 before the margin.
	float start = firstMargin(axis) + (growth > 0 && left > 0 ? 0 : left * align);
	for (const Item& item : items) {
		const float size = item.size + grown * item.growth;
		place(*item.object, axis, start, size);
		start += size + m_spacing;
	}
}

float GridLayout::length(Axis axis, std::size_t items) const {
	return items ? static_cast<float>(items) * (m_cell.*axis + m_spacing.*axis) - m_spacing.*axis : 0;
}

std::size_t GridLayout::columns(std::size_t items) const {
	// At least 1, so that the division below can't be by zero.
	const float step = std::max(m_cell.x + m_spacing.x, 1.0f);
	// The last column needs no gap after it, so one spacing is added. Cells of 100 with gaps of 10
	// in 320 give 330.01 / 110, so 3; the small extra keeps rounding from losing a column.
	const int room = static_cast<int>((innerSize(&Vec2::x) + m_spacing.x + 0.01f) / step);
	const std::size_t most = std::max(1, m_columns > 0 ? m_columns : room);
	if (!m_isEven || items == 0) return most;
	// Both divisions round up: 5 items with at most 4 in a row need 2 rows, so 3 columns, which
	// gives 3 and 2 in place of 4 and 1.
	const std::size_t rows = (items + most - 1) / most;
	return (items + rows - 1) / rows;
}

float GridLayout::wantedSize(Axis axis) {
	// Without a fixed number, the columns follow from the width the object has now, so the height
	// is right only once the width is set.
	const std::size_t count = items(axis, false).size(), columns = this->columns(count);
	const std::size_t lines = axis == &Vec2::x ? std::min(count, columns) : (count + columns - 1) / columns;
	return length(axis, lines) + margins().size().*axis;
}

void GridLayout::arrange(Axis axis) {
	const auto items = this->items(axis, false);
	const bool across = axis == &Vec2::x;
	// Margins are added because wantedSize() holds them too. The grid is aligned as a whole, so a
	// last row that isn't full begins where the others do.
	const float left = innerSize(axis) + margins().size().*axis - wantedSize(axis);
	const float start = firstMargin(axis) + left * (across ? m_align.x : 1 - m_align.y);
	const std::size_t columns = this->columns(items.size());
	for (std::size_t i = 0; i < items.size(); ++i) {
		const auto line = static_cast<float>(across ? i % columns : i / columns);
		place(*items[i].object, axis, start + line * (m_cell.*axis + m_spacing.*axis), m_cell.*axis);
	}
}
