/*
 * Holds the switches, weights and times of one build of hero, which created() copies into the
 * states inherited from StateMachine. A field that changes after that leaves the states as they
 * were.
 */
#pragma once

#include "heroes/life/StateMachine.h"

namespace FSM {
// The habits of a build of hero that doesn't do all that the others do. With nothing switched on it only stands.
class StateMachineCustom : public StateMachine {
	void created() override;

	// StateMachine::started() falls back on standing without asking for its switch, so a hero with
	// all of these off still has a state.
	bool m_useStandState = false, m_useSitState = false, m_useTrampState = false, m_useWanderState = false,
	     m_useMoveToLayerState = false, m_useButtSlideState = false, m_useCrazyRunState = false, m_useJumpState = false,
	     m_useBackFlipState = false, m_useStretchState = false, m_useDigState = false;
	// Weights, not percentages: between jumping at 10 and stretching at 20, stretching gets 20 of
	// 30 tickets.
	int m_standProbability = 35, m_trampProbability = 25, m_wanderProbability = 25, m_moveToLayerProbability = 23,
	    m_buttSlideProbability = 8, m_crazyRunProbability = 18, m_jumpProbability = 10, m_backFlipProbability = 10,
	    m_stretchProbability = 20, m_digProbability = 20;
	float m_standMinTime = 6, m_standMaxTime = 9, m_sitMinTime = 6, m_sitMaxTime = 9;

	FIELDS(StateMachineCustom, m_useStandState, m_useSitState, m_useTrampState, m_useWanderState, m_useMoveToLayerState,
	       m_useButtSlideState, m_useCrazyRunState, m_useJumpState, m_useBackFlipState, m_useStretchState,
	       m_useDigState, m_standProbability, m_trampProbability, m_wanderProbability, m_moveToLayerProbability,
	       m_buttSlideProbability, m_crazyRunProbability, m_jumpProbability, m_backFlipProbability,
	       m_stretchProbability, m_digProbability, m_standMinTime, m_standMaxTime, m_sitMinTime, m_sitMaxTime)
};
} // namespace FSM
