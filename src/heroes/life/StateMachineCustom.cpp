/*
 * Copies a build's settings into the states that StateMachine owns, since those states are what
 * the machine reads when it chooses.
 */
#include "heroes/life/StateMachineCustom.h"

LISTED(FSM::StateMachineCustom)

namespace FSM {
void StateMachineCustom::created() {
	// The base version has to run too, as it finds the hero that update() uses.
	StateMachine::created();
	const auto set = [](CatStates& state, bool isUsed, int probability) {
		state.m_useState = isUsed;
		state.m_probability = probability;
	};
	set(m_standState, m_useStandState, m_standProbability);
	set(m_trampState, m_useTrampState, m_trampProbability);
	set(m_wanderState, m_useWanderState, m_wanderProbability);
	set(m_movetolayerState, m_useMoveToLayerState, m_moveToLayerProbability);
	set(m_buttSlideState, m_useButtSlideState, m_buttSlideProbability);
	set(m_crazyRunState, m_useCrazyRunState, m_crazyRunProbability);
	set(m_jumpState, m_useJumpState, m_jumpProbability);
	set(m_backFlipState, m_useBackFlipState, m_backFlipProbability);
	set(m_stretchState, m_useStretchState, m_stretchProbability);
	set(m_digState, m_useDigState, m_digProbability);
	// Sitting has no weight among the settings; StateMachine::started() asks just whether it is in
	// use.
	m_sitState.m_useState = m_useSitState;

	m_standState.m_minTime = m_standMinTime;
	m_standState.m_maxTime = m_standMaxTime;
	m_sitState.m_minTime = m_sitMinTime;
	m_sitState.m_maxTime = m_sitMaxTime;
}
} // namespace FSM
