/*
 * Makes up the daily round of a hero in the hall, with the state machine calling Enter,
 * UpdateState and Leave. Standing is the hub: resting states move on when their timer runs out,
 * moving ones on arrival, and stunts at once. Animator flags set in Enter are taken back in Leave.
 */
#include "heroes/life/CatStates.h"

#include "engine/base/Random.h"
#include "hall/MainHall.h"
#include "heroes/definitions/CatType.h"
#include "heroes/life/StateMachine.h"
#include "heroes/view/Cat.h"

namespace FSM {
Cat& CatStates::cat() const { return *p.cat; }

Animator& CatStates::animator() const { return *cat().currentState->animator; }

const MainHall& CatStates::hall() const { return *cat().m_mainhall; }

Vec2 CatStates::place() const { return cat().object()->localPosition().xy(); }

// Only starts the timer. Its end reaches the state as `change` in UpdateState.
void RestingState::Enter() { p.start(p.ChangeState(Random::shared().range(m_minTime, m_maxTime))); }

void StandState::Enter() {
	RestingState::Enter();
	cat().setState(CatState::Standing);
	cat().currentState->setExpressionNeutral();
}

void StandState::UpdateState(bool change) {
	if (!change) return;
	p.pickAmong({&p.m_sitState, &p.m_jumpState, &p.m_wanderState, &p.m_movetolayerState, &p.m_backFlipState,
	             &p.m_crazyRunState, &p.m_stretchState, &p.m_digState});
}

void SitState::Enter() {
	RestingState::Enter();
	// A hero that comes from kneading sits already. Its animation state then stays the same, and
	// it isn't made to sit down again.
	const Ref<CatAnimationState> before = cat().currentState;
	cat().setState(CatState::Sitting);
	if (cat().currentState != before) animator().setTrigger("Sit");
}

void SitState::UpdateState(bool change) {
	if (change) p.pickAmong({&p.m_standState, &p.m_trampState, &p.m_buttSlideState});
}

void TrampState::Enter() {
	RestingState::Enter();
	cat().setState(CatState::Sitting);
	animator().setBool("Tramp", true);
}

void TrampState::UpdateState(bool change) {
	if (change) p.setState(p.m_sitState);
}

void TrampState::Leave() { animator().setBool("Tramp", false); }

const char* MovingState::gaitName() const {
	return m_gait == Gait::Walk ? "Walking" : m_gait == Gait::Run ? "Run" : "Butt";
}

void MovingState::Enter() {
	p.m_goTo.SetDestination(*cat().m_mainhall, cat().object(), m_destination);
	// Whoever feels like running runs, even if the far end is full.
	if (m_gait == Gait::Run && p.m_goTo.DisReached)
		p.m_goTo.SetDestination(*cat().m_mainhall, cat().object(), StateGoTo::alongTheRow);
	// Must come before the animator is used, because the animator belongs to the current animation
	// state, which this may exchange.
	cat().setState(m_gait == Gait::Slide ? CatState::Sitting : CatState::Standing);
	animator().setTrigger("Idle");
	animator().setBool(gaitName(), true);
	animator().setSpeed(cat().catType->walkingSpeed); // feet stay where they are put down
}

void MovingState::UpdateState(bool) {
	const CatType& type = *cat().catType;
	p.m_goTo.Moving(*cat().object(), m_gait == Gait::Run ? type.runSpeed : type.walkingSpeed);
	// Arrival ends the walk, not a timer. If Enter found nowhere to go, this is true in the first
	// update already.
	if (p.m_goTo.DisReached) p.setState(p.m_standState);
}

void MovingState::Leave() {
	animator().setBool(gaitName(), false);
	animator().setSpeed(1);
}

// Lasts for a single update. The standing state that follows runs its own timer while the
// animation plays.
void StuntState::UpdateState(bool) {
	cat().setState(CatState::Standing);
	animator().setTrigger(m_trigger);
	p.setState(p.m_standState);
}

void DragState::Enter() {
	cat().setState(CatState::Standing);
	cat().setLayer(SortingLayer::CatLayer2);
	cat().setShadow(false);
	animator().setTrigger("Idle");
	animator().setBool("Drag", true);
}

void DragState::Leave() {
	cat().setLayer(SortingLayer::CatLayer1);
	cat().setShadow(true);
	animator().setBool("Drag", false);
}
} // namespace FSM
