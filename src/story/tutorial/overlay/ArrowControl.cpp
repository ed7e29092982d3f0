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
constexpr Vec2 above{0, 1}, below{0, -1}, right{1, 0}, left{-1, 0};

float extent(Vec2 size, Vec2 direction) { return std::abs(size.x * direction.x + size.y * direction.y); }

// How far the arrow is turned that points down when it lies above.
float degreesFromUp(Vec2 side) { return side.x != 0 ? -90 * side.x : side == below ? 180.0f : 0.0f; }

// What the words of a label take of its rectangle.
Rect written(const Label& label) {
	const Rect area = label.object()->rect();
	const Vec2 room = area.size() - label.layout().size();
	const TextStyle& style = label.style();
	const float before = style.align == TextAlign::Left ? 0 : style.align == TextAlign::Centre ? 0.5f : 1;
	const float below = style.rise == TextRise::Bottom ? 0 : style.rise == TextRise::Middle ? 0.5f : 1;
	return {area.x + room.x * before, area.y + room.y * below, area.width - room.x, area.height - room.y};
}

// The words, small pictures and buttons around a target, but for those of the button that it belongs to.
std::vector<Rect> readableAround(const Object& target, const Object& overlay) {
	constexpr float largestPicture = 420, largestButton = 500;
	const Ref<Window> window = target.findAbove<Window>();
	const Ref<Control> button = target.findAbove<Control>();
	const Ref<Object> screen = window ? window->object() : const_cast<Object&>(target).root();
	std::vector<Rect> areas;
	for (const Ref<RectGraphic>& graphic : screen->findAllBelow<RectGraphic>()) {
		const Object& thing = *graphic->object();
		if (!graphic->isLive() || graphic->alpha() < 0.1f || (button && thing.isUnder(*button->object()))) continue;
		if (const auto label = graphic.as<Label>()) {
			if (!label->text().empty()) areas.push_back(areaOf(thing, written(*label), overlay));
			continue;
		}
		const auto image = graphic.as<Image>();
		if (!image || !image->sprite()) continue;
		const float largest = thing.find<Control>()                 ? largestButton
		                      : image->mode() == Image::Mode::Plain ? largestPicture
		                                                            : 0;
		const Rect area = areaOf(thing, overlay);
		if (std::max(area.width, area.height) < largest) areas.push_back(area);
	}
	return areas;
}
} // namespace

void ArrowControl::showArrows(Ref<Object> target, const std::string& words, bool hasArrow) {
	constexpr float settled = 0.6f; // another stance must be better by so much
	const bool isNew = target != m_target || words != m_words->text() || hasArrow != m_marker->active();
	m_target = target;
	m_marker->setActive(hasArrow);
	m_bubble->setActive(!words.empty());
	if (words != m_words->text()) m_words->setText(words);
	if (isNew) m_stance = {};
	if (isNew || Time::now() > m_nextChoice) choose(*target, isNew ? 1 : settled);

	const Places places = placesFor(m_stance, areaOf(*target, *object()));
	m_marker->setAnchoredPosition(places.tip);
	m_marker->setLocalAngles({0, 0, degreesFromUp(m_stance.side)});
	keepBubbleAt(places.bubble);
}

// Longer words make it grow away from the arrow and from the edge of the screen.
void ArrowControl::keepBubbleAt(Rect place) {
	const float room = object()->size().x - place.width, growth = m_stance.growth();
	const float pivot = growth == 0 ? clamp01(0.5f + place.centre().x / room) : (1 - growth) / 2;
	m_bubble->setPivot({pivot, 0.5f});
	m_bubble->setAnchoredPosition({place.x + pivot * place.width, place.centre().y});
}

void ArrowControl::choose(const Object& target, float restlessness) {
	constexpr double interval = 0.4;
	m_nextChoice = Time::now() + interval;
	const Rect area = areaOf(target, *object());
	const std::vector<Rect> readable = readableAround(target, *object());
	float least = drawback(m_stance, area, readable) * restlessness;
	for (const Vec2 side : {above, below, right, left}) {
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
	const bool hasArrow = m_marker->active();
	const bool pointsWithin = hasArrow && side.x == 0 && area.height > largestOutlined;
	const float reach = pointsWithin ? 0 : extent(area.size(), side) / 2 - arrowOverlap;
	const float halfWidth = object()->size().x / 2 - 3 * edgeMargin;
	const Vec2 tip = Vec2{std::clamp(area.centre().x, -halfWidth, halfWidth), area.centre().y} + side * reach;
	const float length = hasArrow ? arrowLength : 2 * arrowOverlap;
	const Vec2 arrowSize = side.x == 0 ? Vec2{arrowWidth, length} : Vec2{length, arrowWidth};

	const Vec2 size = m_bubble->size(), room = (object()->size() - size) / 2 - Vec2{edgeMargin, edgeMargin};
	const Vec2 across{std::abs(side.y), std::abs(side.x)};
	const float away = lean == 0 ? length : 2 * arrowOverlap + edgeMargin;
	const Vec2 centre =
	    tip + side * (away + extent(size, side) / 2) + across * (lean * (arrowWidth + extent(size, across)) / 2);
	return {tip, Rect::around(tip + side * (length / 2), arrowSize),
	        Rect::around({std::clamp(centre.x, -room.x, room.x), std::clamp(centre.y, -room.y, room.y)}, size)};
}

// What is covered, in square units, with some more for the less usual stances.
float ArrowControl::drawback(Stance stance, Rect area, const std::vector<Rect>& readable) const {
	constexpr float unusualSide = 2500, sideways = 500, atTheSide = 1500, grave = 20;
	constexpr float growthOfWords = 0.3f; // in another language, against these
	const Places places = placesFor(stance, area);
	const Rect screen = object()->rect();
	const bool hasBubble = m_bubble->active(), hasArrow = m_marker->active();
	const Vec2 usualSide = area.centre().y > screen.height / 8 ? below : above;
	float sum = 1 + (stance.lean != 0 ? atTheSide : 0);
	if (stance.side != usualSide) sum += stance.side.x != 0 ? sideways : unusualSide;
	if (hasBubble && stance.growth() != 0) {
		const float width = places.bubble.width;
		const Vec2 grown = places.bubble.centre() + Vec2{stance.growth() * growthOfWords * width, 0};
		sum += grave * (width - sharedArea(Rect::around(grown, {width, 1}), screen));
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
