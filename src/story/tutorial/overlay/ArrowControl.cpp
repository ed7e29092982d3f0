/*
 * Places a sign with an arrow at a target so that it covers as little as it can of what should
 * stay visible. showArrows stores the target and the notice; keepPlace then has placeFor rate four
 * sides with three slides each, and takes the one with the least drawback. The chosen stance is
 * remembered, and favoured at the next call. Drags and the wheel go on to the TouchScroll above
 * the target.
 */
#include "story/tutorial/overlay/ArrowControl.h"

#include "engine/interface/Tell.h"
#include "frame/tooltips/AreaOf.h"
#include "hall/TouchScroll.h"
#include "story/tutorial/overlay/TutorialScroll.h"

LISTED(ArrowControl)

namespace {
constexpr Vec2 above{0, 1}, below{0, -1}, right{1, 0}, left{-1, 0};

// Brings a side of the target to its top. To the right and upwards stay one way along it.
Affine turnToTop(Vec2 side) { return {std::abs(side.y), side.x, std::abs(side.x), side.y}; }
// A turn may swap the axes and flip signs, but a size must stay positive: for the left side, 200
// by 80 turns to (80, -200) and is taken as 80 by 200.
Vec2 turned(const Affine& turn, Vec2 size) {
	const Vec2 other = turn.turn(size);
	return {std::abs(other.x), std::abs(other.y)};
}
Rect turned(const Affine& turn, Rect area) { return Rect::around(turn.turn(area.centre()), turned(turn, area.size())); }
} // namespace

void ArrowControl::showArrows(Ref<Object> target, const Notice& notice) {
	if (target != m_target || notice.words != m_notice.words) {
		m_marker->setActive(false); // grows out of its new target
		m_stance = {};
		m_words->setText(notice.words);
	}
	m_target = target;
	m_notice = notice;
	m_marker->setActive(true);
	m_animator->setBool("Beckons", !notice.isForWaiting);
	keepPlace();
}

void ArrowControl::hideArrows() {
	// Without a target keepPlace does nothing, and the next showArrows takes even the same thing
	// as new, so the sign grows again.
	m_target = {};
	m_marker->setActive(false);
}

Rect ArrowControl::targetArea() const {
	const Ref<Label> label = m_target->parent() ? m_target->parent()->find<Label>() : Ref<Label>();
	return label && m_target->size() == label->object()->size() ? areaOf(*label, *object())
	                                                            : areaOf(*m_target, *object());
}

void ArrowControl::seekTarget() {
	if (m_target) find<TutorialScroll>()->moveCameraToObject(m_target);
}

Ref<TouchScroll> ArrowControl::yard() const {
	return m_target ? m_target->findAbove<TouchScroll>() : Ref<TouchScroll>();
}

void ArrowControl::dragPrepared(Vec2 point) {
	// Held for the whole drag, so that its later steps reach the same yard even if the target
	// changes meanwhile.
	m_draggedYard = yard();
	tell(m_draggedYard, &TouchScroll::dragPrepared, point);
}

void ArrowControl::dragBegan(Vec2 point) { tell(m_draggedYard, &TouchScroll::dragBegan, point); }

void ArrowControl::dragged(Vec2 point) { tell(m_draggedYard, &TouchScroll::dragged, point); }

void ArrowControl::dragEnded(Vec2 point) { tell(m_draggedYard, &TouchScroll::dragEnded, point); }

void ArrowControl::wheelTurned(Vec2 notches) { tell(yard(), &TouchScroll::wheelTurned, notches); }

void ArrowControl::keepPlace() {
	if (!m_target) return;
	const Rect target = targetArea();
	std::vector<Rect> spared;
	for (const Ref<Object>& thing : m_notice.spared) {
		if (thing && thing->shown()) spared.push_back(areaOf(*thing, *object()));
	}
	// Titles stand above, and buttons below; what was scrolled away lies behind the screen's edge.
	const Vec2 centre = target.centre();
	// On a sheet 1920 wide, a centre at x = 1000 is past 960, so the sign prefers its left side
	// and drops the words.
	const bool isAway = std::abs(centre.x) > object()->size().x / 2;
	m_board->setTakesTaps(isAway); // beside its target, it leaves them to what lies below
	const bool speaks = !isAway && !m_notice.words.empty();
	m_words->object()->setActive(speaks);
	m_paw->setActive(!speaks);
	const Vec2 usual = isAway ? (centre.x < 0 ? right : left) : centre.y > object()->size().y / 8 ? below : above;
	constexpr float habit = 80, aslant = 20, steadiness = 30;
	Place best{.drawback = std::numeric_limits<float>::max()};
	for (const Vec2 side : {above, below, right, left}) {
		for (const float slide : {0.0f, 1.0f, -1.0f}) {
			const Stance stance{side, slide};
			Place place = placeFor(stance, target, spared);
			// The usual side in line adds nothing, another side aslant adds 100. The last stance
			// gets 30 off, so that the sign doesn't flit between places that are about equal.
			place.drawback +=
			    (side == usual ? 0 : habit) + (slide == 0 ? 0 : aslant) - (stance == m_stance ? steadiness : 0);
			if (place.drawback < best.drawback) best = place;
		}
	}
	m_stance = best.stance;
	m_marker->setAnchoredPosition(best.tip);
	m_board->object()->setAnchoredPosition(best.board - best.tip);
	constexpr float longest = 320;
	const bool isNear = best.reach <= longest;
	// When the arrow would be too long, its tip goes to the board's centre, which leaves the board
	// without one.
	m_board->pointAt(isNear ? best.tip - best.board : Vec2());
	m_board->object()->setActive(isNear || speaks);
}

// All is reckoned as if the board stood above its target.
ArrowControl::Place ArrowControl::placeFor(Stance stance, Rect target, const std::vector<Rect>& spared) const {
	constexpr float bite = 8, shortest = 56, gap = 14, edgeMargin = 16, corner = 40;
	// To reach over what is spared, to cover it, and to cover the target.
	constexpr float longer = 2, grave = 4, graver = 100;
	const Affine turn = turnToTop(stance.side), back = turn.inverse();
	const Vec2 half = turned(turn, m_board->object()->size()) / 2;
	const Vec2 room = turned(turn, object()->size()) / 2 - Vec2{edgeMargin, edgeMargin};
	const auto within = [](float point, float room) { return std::clamp(point, -room, room); };

	target = turned(turn, target);
	const Vec2 tip{within(target.centre().x, room.x), std::max(target.top() - bite, -room.y)};
	// The board slides until its end is 40 from the tip: at a width of 400, by 200 - 40 = 160,
	// unless the screen's edge stops it.
	const float middle = within(tip.x + stance.slide * std::max(half.x - corner, 0.0f), room.x - half.x);

	const float lowest = tip.y + shortest + half.y;
	float wanted = lowest;
	for (const Rect& thing : spared) {
		const Rect area = turned(turn, thing);
		const bool isInTheWay =
		    std::abs(area.centre().x - middle) < area.width / 2 + half.x && area.y < wanted + half.y;
		// With the tip at 0 and a half height of 50, lowest is 56 + 50 = 106. A spared thing from
		// 60 to 100 lifts the board to 100 + 14 + 50 = 164.
		if (isInTheWay) wanted = std::max(wanted, area.top() + gap + half.y);
	}
	const float height = std::min(wanted, room.y - half.y);
	// For that board the longer reach costs 2 * 58 = 116. If the screen allows only 134, the
	// missing 30 adds 4 * 30 = 120. Each unit below lowest would cost 100 more.
	const float drawback =
	    longer * (wanted - lowest) + grave * (wanted - height) + graver * std::max(lowest - height, 0.0f);
	return {stance, back.turn(tip), back.turn({middle, height}), height - half.y - tip.y, drawback};
}
