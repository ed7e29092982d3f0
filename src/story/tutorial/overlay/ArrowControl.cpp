#include "story/tutorial/overlay/ArrowControl.h"

#include "engine/base/SharedArea.h"
#include "engine/interface/Control.h"
#include "frame/tooltips/AreaOf.h"
#include "frame/tooltips/FreeGround.h"

LISTED(ArrowControl)

namespace {
constexpr float arrowLength = 150, arrowWidth = 110, arrowOverlap = 18, edgeMargin = 16;
constexpr float largestOutlined = 500; // at something higher the arrow points from within
constexpr Vec2 above{0, 1}, below{0, -1}, right{1, 0}, left{-1, 0};

float extent(Vec2 size, Vec2 direction) { return std::abs(size.x * direction.x + size.y * direction.y); }

// How far the arrow is turned that points down when it lies above.
float degreesFromUp(Vec2 side) { return side.x != 0 ? -90 * side.x : side == below ? 180.0f : 0.0f; }

// Of a label only its words, whose last letter the arrow doesn't hide.
Rect areaToShow(const Object& target, const Object& overlay) {
	constexpr float gap = arrowOverlap + 8;
	const Ref<Label> label = target.parent() ? target.parent()->find<Label>() : Ref<Label>();
	if (!label || target.size() != label->object()->size()) return areaOf(target, overlay);
	const Rect words = areaOf(*label, overlay);
	return Rect::around(words.centre(), words.size() + 2 * Vec2{gap, gap});
}

// The arrow's end may leave the screen now and then.
Rect withRoomToBob(Rect screen) {
	constexpr float most = 22;
	return Rect::around(screen.centre(), screen.size() + Vec2{2 * most, 2 * most});
}
} // namespace

void ArrowControl::showArrows(Ref<Object> target, const std::string& words, bool hasArrow) {
	const bool isNew = target != m_target || words != m_words->text() || hasArrow != m_marker->active();
	m_target = target;
	m_marker->setActive(hasArrow);
	m_bubble->setActive(!words.empty());
	if (words != m_words->text()) m_words->setText(words);
	if (isNew) {
		m_stance = {};
		m_changed = Time::now();
	}
	if (isNew || Time::now() > m_nextLook) lookAround(*target, isNew);

	const Places places = placesFor(m_stance, areaToShow(*target, *object()));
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

// While a window is still coming in, and where something to read has come up below the sign, it may move.
void ArrowControl::lookAround(const Object& target, bool isNew) {
	constexpr double interval = 0.2, arrival = 0.9;
	constexpr float settled = 0.6f, tolerance = 500; // another stance must be better by so much
	m_nextLook = Time::now() + interval;
	const FreeGround ground(*object(), target.find<Control>() ? &target : target.parent().get());
	const Rect area = areaToShow(target, *object());
	const auto hiddenWords = [&] {
		const Places places = placesFor(m_stance, area);
		return (m_marker->active() ? ground.coveredWords(places.arrow) : 0) +
		       (m_bubble->active() ? ground.coveredWords(places.bubble) : 0);
	};
	const bool isArriving = Time::now() - m_changed < arrival;
	if (!isArriving && hiddenWords() < m_hiddenWords + tolerance) return;
	choose(area, ground, isNew ? 1 : settled);
	m_hiddenWords = hiddenWords();
}

void ArrowControl::choose(Rect area, const FreeGround& ground, float restlessness) {
	float least = drawback(m_stance, area, ground) * restlessness;
	const auto consider = [&](const Stance& stance) {
		const float drawback = this->drawback(stance, area, ground);
		if (drawback >= least) return;
		least = drawback;
		m_stance = stance;
	};
	for (const Vec2 side : {above, below, right, left}) {
		consider({side});
		for (const float lean : {1.f, -1.f}) {
			for (const float distance : {0.f, 120.f, 240.f, 360.f}) consider({side, lean, distance});
		}
	}
}

ArrowControl::Places ArrowControl::placesFor(Stance stance, Rect area) const {
	const auto [side, lean, distance] = stance;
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
	const Vec2 centre = tip + side * (away + extent(size, side) / 2) +
	                    across * (lean * ((arrowWidth + extent(size, across)) / 2 + distance));
	return {tip, Rect::around(tip + side * (length / 2), arrowSize),
	        Rect::around({std::clamp(centre.x, -room.x, room.x), std::clamp(centre.y, -room.y, room.y)}, size)};
}

// What is covered, in square units, with some more for the less usual stances.
float ArrowControl::drawback(Stance stance, Rect area, const FreeGround& ground) const {
	constexpr float unusualSide = 2500, sideways = 500, atTheSide = 1500, grave = 20, farOff = 6;
	constexpr float growthOfWords = 0.3f; // in another language, against these
	const Places places = placesFor(stance, area);
	const Rect screen = object()->rect();
	const bool hasBubble = m_bubble->active(), hasArrow = m_marker->active();
	const Vec2 usualSide = area.centre().y > screen.height / 8 ? below : above;
	float sum = 1 + (stance.lean != 0 ? atTheSide + farOff * stance.distance : 0);
	if (stance.side != usualSide) sum += stance.side.x != 0 ? sideways : unusualSide;
	if (hasBubble && stance.growth() != 0) {
		const float width = places.bubble.width;
		const Vec2 grown = places.bubble.centre() + Vec2{stance.growth() * growthOfWords * width, 0};
		sum += grave * (width - sharedArea(Rect::around(grown, {width, 1}), screen));
	}
	if (hasArrow) sum += grave * (arrowWidth * arrowLength - sharedArea(places.arrow, withRoomToBob(screen)));
	if (hasBubble) sum += grave * sharedArea(places.bubble, area);
	if (hasBubble && hasArrow) sum += grave * sharedArea(places.bubble, places.arrow);
	if (hasArrow) sum += ground.covered(places.arrow);
	if (hasBubble) sum += ground.covered(places.bubble);
	return sum;
}

void ArrowControl::hideArrows() {
	m_target = {};
	m_marker->setActive(false);
	m_bubble->setActive(false);
}
