/*
 * Lets the player poke, carry and shake the heroes of the hall. catHit opens a carry, update moves
 * the hand, swings the hero and looks for shakes in each frame, and letGo hands the hero to the
 * falling state. m_carry holds all that belongs to one carry and is empty otherwise. Pointer and
 * keys share this path and differ in how the hand moves and who ends it.
 */
#include "heroes/life/CheckTouch.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/application/Input.h"
#include "engine/draw/Camera.h"
#include "events/ZevrinEventManager.h"
#include "frame/StateManager.h"
#include "hall/MainHall.h"
#include "heroes/definitions/CatType.h"
#include "heroes/life/CatClickManager.h"
#include "heroes/life/StateMachine.h"
#include "heroes/view/Cat.h"

#include <numbers>

LISTED(CheckTouch)

namespace {
// How far the hand reaches from the middle of the view, by the window's shape.
Vec2 handReach() {
	switch (ZevUtil::getAspectRatioFromAspectValue(Camera::aspect())) {
	case AspectRatio::TV:
		return {11, 5.1f};
	case AspectRatio::Pad:
		return {9, 5};
	case AspectRatio::LongPhone:
		return {14, 4};
	default:
		return {11, 4};
	}
}

Vec2 withinReach(Vec2 hand) {
	const Rect sight = Camera::main()->sight();
	const Vec2 reach = handReach(), way = hand - sight.centre();
	const float sideways = std::min(reach.x, sight.width / 2);
	// With a reach of 9 by 5 and a view 16 wide, sideways is 8: a hand 10 to the right and 7 below
	// the centre ends at 8 and -6. Downwards there is one unit more.
	return sight.centre() + Vec2{std::clamp(way.x, -sideways, sideways), std::clamp(way.y, -reach.y - 1, reach.y)};
}

Vec2 pointerInWorld() { return withinReach(Camera::main()->screenToWorld(Input::pointer())); }

// From the hand to the feet of a hero that hangs from it at an angle.
Vec2 hangingDown(const Cat& cat, float degrees) {
	const float scruff = 2.1f * cat.m_sortingGroup->object()->scale().y;
	const float angle = degrees * std::numbers::pi_v<float> / 180;
	// Straight down at 0 degrees; at 30 and scale 1 it is about 1.05 aside and 1.82 down. The
	// absolute value keeps the feet below the hand if the scale is negative.
	return Vec2{std::sin(angle), -std::cos(angle)} * std::abs(scruff);
}
} // namespace

bool CheckTouch::mayTouch() const { return isLive() && StateManager::instance().getState() == StateEnum::Mainhall; }

bool CheckTouch::hasLoot(Ref<Cat> cat) const {
	return std::ranges::count(m_shokenCats, cat) == 0 && Player::instance().dailyqManager.CanShakeCatForGold();
}

void CheckTouch::poke(Ref<Cat> cat) {
	if (!mayTouch() || cat->stateMachine->isInTheAir()) return;
	m_manager->playRandomClickSound(cat->catType->baseType);
	cat->sayAnything();
	hasLoot(cat) ? cat->CatClicked() : cat->CatClickedWhenCantCollect();
}

void CheckTouch::catHit(Ref<Cat> cat, Hand hand) {
	if (!mayTouch() || m_carry) return;
	const Vec2 feet = cat->object()->position().xy();
	// Keys have no place of their own, so the hand starts where the hero would hang from it
	// without moving.
	const Vec2 grip = hand == Hand::Pointer ? pointerInWorld() : feet - hangingDown(*cat, 0);
	m_carry = Carry{.cat = cat, .by = hand, .hand = grip, .goal = grip, .toFeet = feet - grip};
	if (hand == Hand::Keys) steer({0, 1});
	cat->stateMachine->setState(cat->stateMachine->m_dragState);
	m_manager->playRandomClickSound(cat->catType->baseType);
}

void CheckTouch::steer(Vec2 direction) {
	constexpr float stride = 1.6f;
	// Counted from the hand and not from the old goal, so that quick presses don't add up to a
	// long way.
	m_carry->goal = withinReach(m_carry->hand + direction * stride);
}

void CheckTouch::update() {
	if (!m_carry) return;
	if (!m_carry->cat || !mayTouch()) return letGo();
	const float move = moveHand();
	dangle(move);
	// Asked after the hand has moved, so the last bit of the way still counts for the throw. A
	// carry by keys ends through letGo from outside.
	if (m_carry->by == Hand::Pointer && !Input::held()) return letGo();
	if (m_carry->shaking.follow(m_carry->hand, move, static_cast<float>(Time::frame()))) shake();
}

// Tells how far the hand went to the right.
float CheckTouch::moveHand() {
	constexpr float keySpeed = 6;
	const Vec2 before = m_carry->hand, way = m_carry->goal - before;
	const float step = keySpeed * static_cast<float>(Time::frame());
	if (m_carry->by == Hand::Pointer)
		m_carry->hand = pointerInWorld();
	else
		m_carry->hand = way.length() <= step ? m_carry->goal : before + way * (step / way.length());
	return m_carry->hand.x - before.x;
}

// The hero slips into the grip and trails behind the hand, but its feet never sink into the floor.
void CheckTouch::dangle(float move) {
	constexpr float degreesPerUnit = 90, widestSwing = 35, easing = 0.25f;
	Carry& carry = *m_carry;
	// Moving 0.2 to the right asks for -18 degrees, and a quarter of the difference is made up in
	// a frame: from 0 to -4.5.
	carry.swing = std::lerp(carry.swing, std::clamp(-move * degreesPerUnit, -widestSwing, widestSwing), easing);
	carry.toFeet = lerp(carry.toFeet, hangingDown(*carry.cat, carry.swing), 2 * easing);

	Object& figure = *carry.cat->object();
	figure.setPosition(carry.hand + carry.toFeet);
	// The floor is given in the hall's own coordinates, so the height is corrected locally after
	// the world position is set.
	figure.setLocalPosition(
	    {figure.localPosition().x, std::max(figure.localPosition().y, carry.cat->m_mainhall->minY)});
	figure.setLocalAngles({0, 0, carry.swing});
}

void CheckTouch::shake() {
	const Ref<Cat> cat = m_carry->cat;
	// The hero joins the list in letGo, so several shakes within one carry can each bring loot.
	if (std::ranges::count(m_shokenCats, cat) == 0) {
		m_manager->createLoot(m_carry->hand, *cat->catType);
		m_carry->droppedGold = true;
	}
	if (!cat->m_oversized) return;
	constexpr std::size_t giantsShrunk = 4; // among the tricks that the statistics count
	cat->ResetSize();
	++Player::instance().stats().events.cleanedUpTricks[giantsShrunk];
}

void CheckTouch::letGo() {
	// Emptied first, so that a second call during the change of state finds nothing to let go.
	const std::optional<Carry> carry = std::exchange(m_carry, {});
	if (!carry || !carry->cat || !carry->cat->isLive()) return;
	if (carry->droppedGold) countTheft(carry->cat);

	constexpr float hardest = 10;
	const Vec2 stroke = carry->shaking.stroke(carry->hand);
	const Vec2 swipe{std::min(std::abs(stroke.x), hardest), std::min(std::abs(stroke.y), hardest)};
	FSM::StateMachine& machine = *carry->cat->stateMachine;
	carry->cat->object()->setLocalAngles({});
	// Strength and direction go separately: a stroke of -14 and 3 becomes 10 and 3, to the left
	// and upwards.
	machine.m_fallingState.SetValue(swipe, stroke.x >= 0, stroke.y >= 0);
	machine.setState(machine.m_fallingState);
}

// Called once for a carry, however many shakes it had. From now on hasLoot is false for this hero.
void CheckTouch::countTheft(Ref<Cat> cat) {
	m_shokenCats.push_back(cat);
	PlayerStats& stats = Player::instance().stats();
	++(ZevrinEventManager::isCurrentEvent("Anniversary") ? stats.events.stolenFromAnniversarySkell
	                                                     : stats.mainhall.stolenFromCats);
}
