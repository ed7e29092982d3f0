#include "story/tutorial/overlay/ArrowControl.h"

#include "frame/tooltips/AreaOf.h"

LISTED(ArrowControl)

namespace {
constexpr Vec2 above{0, 1}, below{0, -1}, right{1, 0}, left{-1, 0};

float along(Vec2 side, Vec2 point) { return side.x * point.x + side.y * point.y; }
// How far an area reaches on one of its sides.
float edge(Rect area, Vec2 side) { return along(side, area.centre()) + std::abs(along(side, area.size())) / 2; }
} // namespace

void ArrowControl::showArrows(Ref<Object> target, const Notice& notice) {
	if (target != m_target || notice.words != m_notice.words) {
		m_marker->setActive(false); // grows out of its new target
		m_stance = {};
		m_words->setText(notice.words);
		m_words->object()->setActive(!notice.words.empty());
		m_paw->setActive(notice.words.empty());
	}
	m_target = target;
	m_notice = notice;
	m_marker->setActive(true);
	m_animator->setBool("Beckons", !notice.isForWaiting);
	keepPlace();
}

void ArrowControl::hideArrows() {
	m_target = {};
	m_marker->setActive(false);
}

Rect ArrowControl::targetArea() const {
	const Ref<Label> label = m_target->parent() ? m_target->parent()->find<Label>() : Ref<Label>();
	return label && m_target->size() == label->object()->size() ? areaOf(*label, *object())
	                                                            : areaOf(*m_target, *object());
}

void ArrowControl::keepPlace() {
	if (!m_target) return;
	const Rect target = targetArea();
	std::vector<Rect> spared;
	for (const Ref<Object>& thing : m_notice.spared) {
		if (thing && thing->shown()) spared.push_back(areaOf(*thing, *object()));
	}
	// Titles stand above, and buttons below; what was scrolled away lies behind the screen's edge.
	const Vec2 centre = target.centre();
	const bool isAway = std::abs(centre.x) > object()->size().x / 2;
	const Vec2 usual = isAway ? (centre.x < 0 ? right : left) : centre.y > object()->size().y / 8 ? below : above;
	constexpr float habit = 80, aslant = 20, steadiness = 30;
	Stance best;
	float least = std::numeric_limits<float>::max();
	for (const Vec2 side : {above, below, right, left}) {
		for (const float slide : {0.0f, 1.0f, -1.0f}) {
			const Stance stance{side, slide};
			const float drawback = placeFor(stance, target, spared).drawback + (side == usual ? 0 : habit) +
			                       (slide == 0 ? 0 : aslant) - (stance == m_stance ? steadiness : 0);
			if (drawback >= least) continue;
			least = drawback;
			best = stance;
		}
	}
	m_stance = best;
	const Place place = placeFor(best, target, spared);
	m_marker->setAnchoredPosition(place.tip);
	m_board->object()->setAnchoredPosition(place.board - place.tip);
	m_board->pointAt(place.tip - place.board);
}

ArrowControl::Place ArrowControl::placeFor(Stance stance, Rect target, const std::vector<Rect>& spared) const {
	constexpr float bite = 8, shortest = 56, gap = 14, edgeMargin = 16, corner = 40;
	// To reach over what is spared, to cover it, and to cover the target.
	constexpr float longer = 2, grave = 4, graver = 100;
	const Vec2 side = stance.side, aside{std::abs(side.y), std::abs(side.x)};
	const Vec2 size = m_board->object()->size(), room = object()->size() / 2 - Vec2{edgeMargin, edgeMargin};

	// Along the target, where the arrow may lean.
	const auto within = [&](float point, Vec2 room) {
		return std::clamp(point, -along(aside, room), along(aside, room));
	};
	const float tip = within(along(aside, target.centre()), room);
	const float slide = stance.slide * std::max(along(aside, size) / 2 - corner, 0.0f);
	const float middle = within(tip + slide, room - size / 2);

	// Away from it, past what is spared.
	const float start = std::max(edge(target, side) - bite, -std::abs(along(side, room)));
	const float half = std::abs(along(side, size)) / 2;
	const float nearest = start + shortest + half;
	float wanted = nearest;
	for (const Rect& thing : spared) {
		const float apart = std::abs(along(aside, thing.centre()) - middle);
		const bool isInTheWay = apart < along(aside, thing.size() + size) / 2 && -edge(thing, -side) < wanted + half;
		if (isInTheWay) wanted = std::max(wanted, edge(thing, side) + gap + half);
	}
	const float distance = std::min(wanted, std::abs(along(side, room)) - half);
	const float drawback =
	    longer * (wanted - nearest) + grave * (wanted - distance) + graver * std::max(nearest - distance, 0.0f);
	return {side * start + aside * tip, side * distance + aside * middle, drawback};
}
