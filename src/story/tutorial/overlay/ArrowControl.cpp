#include "story/tutorial/overlay/ArrowControl.h"

#include "engine/base/SharedArea.h"
#include "engine/interface/Control.h"
#include "engine/interface/Image.h"
#include "frame/screens/Window.h"
#include "story/tutorial/overlay/AreaOf.h"

LISTED(ArrowControl)

namespace {
constexpr float arrowLength = 150, arrowWidth = 110, arrowOverlap = 18, edgeMargin = 16;
constexpr float largestOutlined = 500; // at something higher the arrow points from within

// What the words of a label take of its rectangle.
Rect written(const Label& label) {
	const Rect area = label.object()->rect();
	const Vec2 room = area.size() - label.layout().size();
	const TextStyle& style = label.style();
	const float before = style.align == TextAlign::Left ? 0 : style.align == TextAlign::Centre ? 0.5f : 1;
	const float below = style.rise == TextRise::Bottom ? 0 : style.rise == TextRise::Middle ? 0.5f : 1;
	return {area.x + room.x * before, area.y + room.y * below, area.width - room.x, area.height - room.y};
}

// The words and small pictures around a target, but for those of the button that it belongs to.
std::vector<Rect> readableAround(const Object& target, const Object& overlay) {
	constexpr float largestPicture = 420;
	const Ref<Window> window = target.findAbove<Window>();
	const Ref<Control> button = target.findAbove<Control>();
	const Ref<Object> screen = window ? window->object() : const_cast<Object&>(target).root();
	std::vector<Rect> areas;
	for (const Ref<RectGraphic>& graphic : screen->findAllBelow<RectGraphic>()) {
		const Object& thing = *graphic->object();
		if (!graphic->isLive() || graphic->alpha() < 0.1f || (button && thing.isUnder(*button->object()))) continue;
		if (const auto label = graphic.as<Label>()) {
			if (!label->text().empty()) areas.push_back(areaOf(thing, written(*label), overlay));
		} else if (const auto image = graphic.as<Image>();
		           image && image->sprite() && image->mode() == Image::Mode::Plain) {
			const Rect area = areaOf(thing, overlay);
			if (std::max(area.width, area.height) < largestPicture) areas.push_back(area);
		}
	}
	return areas;
}
} // namespace

void ArrowControl::showArrows(Ref<Object> target, const std::string& words, bool hasArrow) {
	const bool isNew = target != m_target || words != m_words->text() || hasArrow != m_marker->active();
	m_target = target;
	m_marker->setActive(hasArrow);
	m_bubble->setActive(!words.empty());
	if (words != m_words->text()) m_words->setText(words);
	if (isNew) m_stance = {};
	if (isNew || Time::now() > m_nextChoice) choose(*target);

	const Places places = placesFor(m_stance, areaOf(*target, *object()));
	m_marker->setAnchoredPosition(places.tip);
	m_marker->setLocalScale({1, m_stance.side, 1});
	keepBubbleAt(places.bubble);
}

// Longer words make it grow away from the arrow and from the edge of the screen.
void ArrowControl::keepBubbleAt(Rect place) {
	const float room = object()->size().x - place.width;
	const float pivot = m_stance.lean == 0 ? clamp01(0.5f + place.centre().x / room) : (1 - m_stance.lean) / 2;
	m_bubble->setPivot({pivot, 0.5f});
	m_bubble->setAnchoredPosition({place.x + pivot * place.width, place.centre().y});
}

void ArrowControl::choose(const Object& target) {
	constexpr double interval = 0.4;
	constexpr float restlessness = 0.6f; // another stance must be better by so much
	m_nextChoice = Time::now() + interval;
	const Rect area = areaOf(target, *object());
	const std::vector<Rect> readable = readableAround(target, *object());
	float least = drawback(m_stance, area, readable) * restlessness;
	for (const float side : {1.f, -1.f}) {
		for (const float lean : {0.f, 1.f, -1.f}) {
			const Stance stance{side, lean};
			const float drawback = this->drawback(stance, area, readable);
			if (drawback >= least) continue;
			least = drawback;
			m_stance = stance;
		}
	}
}

ArrowControl::Places ArrowControl::placesFor(Stance stance, Rect area) const {
	const auto [side, lean] = stance;
	const bool pointsWithin = m_marker->active() && area.height > largestOutlined;
	const float reach = pointsWithin ? 0 : area.height / 2 - arrowOverlap;
	const float halfWidth = object()->size().x / 2 - 3 * edgeMargin;
	const Vec2 tip{std::clamp(area.centre().x, -halfWidth, halfWidth), area.centre().y + side * reach};
	const float length = m_marker->active() ? arrowLength : 2 * arrowOverlap;

	const Vec2 size = m_bubble->size(), room = (object()->size() - size) / 2 - Vec2{edgeMargin, edgeMargin};
	Vec2 centre = tip + Vec2{0, side * (length + size.y / 2)};
	if (lean != 0 && m_marker->active())
		centre = tip + Vec2{lean * (arrowWidth + size.x) / 2, side * (2 * arrowOverlap + edgeMargin + size.y / 2)};
	else if (lean != 0)
		centre = area.centre() + Vec2{lean * ((area.width + size.x) / 2 + edgeMargin), 0};
	return {tip, Rect::around({tip.x, tip.y + side * length / 2}, {arrowWidth, length}),
	        Rect::around({std::clamp(centre.x, -room.x, room.x), std::clamp(centre.y, -room.y, room.y)}, size)};
}

// What is covered, in square units, with some more for the less usual stances.
float ArrowControl::drawback(Stance stance, Rect area, const std::vector<Rect>& readable) const {
	constexpr float unusualSide = 2500, atTheSide = 1500, grave = 20;
	constexpr float growth = 0.3f; // of words in another language, against these
	const Places places = placesFor(stance, area);
	const Rect screen = object()->rect();
	const bool hasBubble = m_bubble->active(), hasArrow = m_marker->active();
	const float usualSide = area.centre().y > screen.height / 8 ? -1 : 1;
	float sum = 1 + (stance.side != usualSide ? unusualSide : 0) + (stance.lean != 0 ? atTheSide : 0);
	if (stance.lean != 0) {
		const float width = places.bubble.width;
		const Rect grown = Rect::around(places.bubble.centre() + Vec2{stance.lean * growth * width, 0}, {width, 1});
		sum += grave * (width - sharedArea(grown, screen));
	}
	if (hasArrow) sum += grave * (arrowWidth * arrowLength - sharedArea(places.arrow, screen));
	if (hasBubble) sum += grave * sharedArea(places.bubble, area);
	if (hasBubble && hasArrow) sum += grave * sharedArea(places.bubble, places.arrow);
	for (const Rect& thing : readable) {
		if (hasArrow) sum += sharedArea(places.arrow, thing);
		if (hasBubble) sum += sharedArea(places.bubble, thing);
	}
	return sum;
}

void ArrowControl::hideArrows() {
	m_target = {};
	m_marker->setActive(false);
	m_bubble->setActive(false);
}
