/*
 * Moves content behind a view and holds it at the view's edges. Drags shift it at once, while the
 * wheel, the arrows and the page keys add to a speed that lateUpdate turns into ways and lets
 * fade. All of these end in move, which limits the way on both axes, so its callers needn't check
 * the edges.
 */
#include "engine/interface/ScrollView.h"

#include "engine/draw/Camera.h"
#include "engine/scene/Time.h"

LISTED(ScrollView)

namespace {
// A speed v that fades as e^(-4t) covers v / 4 in all, so a distance times this is the speed that
// covers about that distance.
constexpr float slowing = 4; // the part of its speed that it loses in a second, were it to go on like that

// How far content that starts at `from` may go along one axis of the view.
// Content that is smaller than the view rests at a share of the room that is left over.
float allowed(float way, float from, float size, float viewFrom, float viewSize, float rest) {
	// The ways that bring the starts or the ends together. With a view from 0 to 100 and content
	// of 300 from -50 they are 50 and -150, so a way of 80 is cut to 50.
	const float toStart = viewFrom - from, toEnd = viewFrom + viewSize - from - size;
	if (size <= viewSize) return std::lerp(toStart, toEnd, rest);
	return std::clamp(way, toEnd, toStart);
}
} // namespace

Rect ScrollView::areaOf(const Object& part) const {
	const Affine way = object()->placement().inverse() * part.placement();
	const Rect rect = part.rect();
	// Two opposite corners do while the part isn't turned against the view; min and abs put them
	// in order if it is mirrored.
	const Vec2 a = way.apply(rect.corner()), b = way.apply({rect.right(), rect.top()});
	return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(a.x - b.x), std::abs(a.y - b.y)};
}

Vec2 ScrollView::toOwn(Vec2 screenPoint) const {
	const Ref<Camera> camera = Camera::main();
	return camera ? object()->placement().inverse().apply(camera->screenToWorld(screenPoint)) : Vec2();
}

Vec2 ScrollView::position() const {
	const Rect view = object()->rect(), content = areaOf(*m_content);
	const Vec2 hidden = content.size() - view.size();
	// With nothing hidden there is no share to measure, so the content counts as being at its left
	// and top.
	return {hidden.x > 0 ? (view.x - content.x) / hidden.x : 0, hidden.y > 0 ? (view.y - content.y) / hidden.y : 1};
}

void ScrollView::setPosition(Vec2 position) {
	stopMoving();
	const Vec2 hidden = areaOf(*m_content).size() - object()->size();
	// Old minus new, since content goes down as the position rises: from 0.75 to 1 with 200 hidden
	// is a way of -50.
	move((this->position() - Vec2{clamp01(position.x), clamp01(position.y)}) * hidden);
}

void ScrollView::move(Vec2 way) {
	if (!m_content) return;
	const Rect view = object()->rect(), content = areaOf(*m_content);
	way.x = m_isHorizontal ? allowed(way.x, content.x, content.width, view.x, view.width, m_centres ? 0.5f : 0) : 0;
	way.y = m_isVertical ? allowed(way.y, content.y, content.height, view.y, view.height, 1) : 0;
	if (way.length() > 0.01f) m_content->setAnchoredPosition(m_content->anchoredPosition() + way);
}

void ScrollView::reveal(const Object& part) {
	constexpr float margin = 24;
	const Rect view = object()->rect(), area = areaOf(part);
	const auto missing = [](float from, float size, float viewFrom, float viewSize) {
		const float before = viewFrom + margin - from, after = from + size + margin - viewFrom - viewSize;
		// The start is looked at first, so it wins where a part and its margins don't fit into the
		// view.
		return before > 0 ? before : after > 0 ? -after : 0;
	};
	stopMoving();
	move({missing(area.x, area.width, view.x, view.width), missing(area.y, area.height, view.y, view.height)});
}

void ScrollView::dragBegan(Vec2 point) {
	m_isDragged = true;
	m_lastPoint = toOwn(point);
	m_draggedWay = {};
}

void ScrollView::dragged(Vec2 point) {
	const Vec2 now = toOwn(point);
	m_draggedWay += now - m_lastPoint;
	move(now - m_lastPoint);
	m_lastPoint = now;
}

void ScrollView::wheelTurned(Vec2 notches) {
	constexpr float distance = 150;
	// Where the view doesn't move vertically, the upright wheel moves it sideways.
	const float across = m_isVertical ? -notches.x : notches.y - notches.x;
	m_speed += Vec2{across, -notches.y} * (distance * slowing);
}

bool ScrollView::take(Key key) {
	constexpr float step = 0.25f, page = 0.9f; // of what is in view
	switch (key) {
	case Key::Up:
		turnPages(-step);
		return true;
	case Key::Down:
		turnPages(step);
		return true;
	case Key::PageUp:
		turnPages(-page);
		return true;
	case Key::PageDown:
		turnPages(page);
		return true;
	case Key::Home:
		setPosition({0, 1});
		return true;
	case Key::End:
		setPosition({1, 0});
		return true;
	default:
		return false;
	}
}

void ScrollView::turnPages(float pages) {
	const Vec2 way = object()->size() * (pages * slowing);
	m_speed += m_isVertical ? Vec2{0, way.y} : Vec2{-way.x, 0};
}

void ScrollView::lateUpdate() {
	if (!m_content) return;
	const auto frame = static_cast<float>(Time::unscaledFrame());
	if (m_isDragged) {
		// Blended over frames, so one uneven frame doesn't set the speed at release, and holding
		// still before it lets the speed sink.
		m_speed = lerp(m_speed, m_draggedWay / frame, 0.4f);
		m_draggedWay = {};
	} else {
		m_speed = m_speed * std::exp(-slowing * frame);
		if (m_speed.length() < 10) stopMoving();
	}
	// The content may also have become smaller.
	move(m_isDragged ? Vec2() : m_speed * frame);
	showBar();
}

void ScrollView::showBar() {
	if (!m_bar) return;
	const Rect view = object()->rect(), content = areaOf(*m_content);
	const Axis axis = m_isVertical ? &Vec2::y : &Vec2::x;
	// At least 1, as it divides below. Content of 300 that starts 150 before a view of 100 gives
	// anchors of 0.5 and about 0.83.
	const float length = std::max(content.size().*axis, 1.0f), start = (view.corner() - content.corner()).*axis;
	m_bar->parent()->setActive(length > view.size().*axis + 1);
	Vec2 low = m_bar->anchorMin(), high = m_bar->anchorMax();
	low.*axis = clamp01(start / length);
	high.*axis = clamp01((start + view.size().*axis) / length);
	m_bar->setAnchors(low, high);
}

void ScrollView::disabled() {
	stopMoving();
	// Otherwise a view that is enabled again could still count as dragged.
	m_isDragged = false;
}
