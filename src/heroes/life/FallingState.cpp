/*
 * Moves a hero through the air after the hand lets go. SetValue() turns the swipe into a velocity
 * and fixes the landing height; UpdateState() relies on both, flies until that height is reached
 * and then lands, which leads to standing or to a walk back.
 */
#include "heroes/life/FallingState.h"

#include "engine/base/Random.h"
#include "hall/MainHall.h"
#include "heroes/life/StateMachine.h"
#include "heroes/view/Cat.h"

namespace FSM {
void FallingState::SetValue(Vec2 swipe, bool right, bool up) {
	m_velocity = {right ? swipe.x : -swipe.x, up ? swipe.y : -swipe.y};
	m_Bounce = false;
	m_LandingPos = !isOverUpperArea() ? hall().minY : swipe.x != 0 ? heightAfterThrow() : heightAfterDrop();
}

bool FallingState::isOverUpperArea() const { return place().x >= hall().minX && place().x <= hall().maxX; }

// Anywhere on the floor that lies below the hero.
float FallingState::heightAfterThrow() const {
	const float drawn = Random::shared().range(hall().minY, hall().maxY);
	// The 0.1 keeps the target below the hero, so that it falls at least a little; the outer max
	// wins when that would go under the floor.
	return std::max(hall().minY, std::min(drawn, place().y - 0.1f));
}

// The next of the floor's three lines: its back, its middle, its front.
float FallingState::heightAfterDrop() const {
	// With maxY 0 and minY -4 the lines are 0, -2 and -4, so a hero let go at -1 lands at -2.
	for (const float line : {hall().maxY, hall().minY / 2, hall().minY}) {
		if (place().y >= line) return line;
	}
	return place().y;
}

void FallingState::Enter() {
	cat().setLayer(SortingLayer::CatLayer2);
	cat().setShadow(false);
	animator().setBool("Falling", true);
}

void FallingState::UpdateState(bool) {
	if (place().y > m_LandingPos) return fly();
	land();
}

void FallingState::Leave() {
	cat().setLayer(SortingLayer::CatLayer1);
	cat().setShadow(true);
	animator().setBool("Falling", false);
}

void FallingState::fly() {
	constexpr float pace = 2, gravity = 15, side = 21, clearOfSide = 18;
	const auto seconds = static_cast<float>(Time::frame());
	const Vec2 next = place() + m_velocity * (seconds * pace);
	cat().object()->setLocalPosition({next.x, std::max(next.y, m_LandingPos)});

	// A side turns the hero back at half speed: a velocity of 8, 4 becomes -4, 2. The flag
	// prevents a second turn, which would send it outwards again, until it is within 18.
	if (!m_Bounce && std::abs(next.x) >= side) {
		m_Bounce = true;
		m_LandingPos = hall().minY;
		m_velocity = m_velocity * Vec2{-0.5f, 0.5f};
		animator().setTrigger("Bump");
	}
	if (std::abs(next.x) < clearOfSide) m_Bounce = false;
	m_velocity.y -= gravity * seconds;
}

// A hero that comes down where nobody walks goes back to where the others are.
void FallingState::land() {
	const Vec2 spot{place().x, m_LandingPos};
	cat().object()->setLocalPosition(spot);
	animator().setTrigger("Land");
	const bool isOnTheFloor = spot.y >= hall().minY && spot.x >= hall().lowerMinX && spot.x <= hall().lowerMaxX;
	if (isOnTheFloor) return p.setState(p.m_standState);
	p.setState(p.m_movetolayerState);
}
} // namespace FSM
