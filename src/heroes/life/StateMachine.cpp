#include "heroes/life/StateMachine.h"

#include "core/rewards/TicketRandomizer.h"
#include "heroes/view/Cat.h"

LISTED(FSM::StateMachine)

namespace FSM {
void StateMachine::created() { cat = find<Cat>(); }

void StateMachine::started() {
	if (m_currentState) return;
	const bool sits = m_sitState.m_useState && (!m_standState.m_useState || Random::shared().range(0, 2) == 0);
	if (sits) return setState(m_sitState);
	setState(m_standState);
}

// A figure that is shown outside a hall has nowhere to go.
void StateMachine::update() {
	if (!cat->m_mainhall) return;
	if (!std::exchange(m_initialized, true)) m_currentState->Enter();
	m_currentState->UpdateState(std::exchange(changeBool, false));
}

// Hiding a hero ends its timer and its animations, so the state begins anew when it is shown again.
void StateMachine::disabled() {
	stopTasks();
	m_initialized = false;
}

void StateMachine::setState(CatStates& state) {
	stopTasks();
	changeBool = false;
	if (std::exchange(m_initialized, false)) m_currentState->Leave();
	m_currentState = &state;
}

void StateMachine::pickAmong(std::vector<CatStates*> states) {
	std::erase_if(states, [](const CatStates* state) { return !state->m_useState; });
	if (states.empty()) return setState(*m_currentState);
	std::vector<int> tickets;
	for (const CatStates* state : states) tickets.push_back(state->m_probability);
	const int drawn = Random::shared().range(0, TicketRandomizer::SumIntArray(tickets));
	setState(*states[TicketRandomizer::holder(drawn, tickets)]);
}

Task StateMachine::ChangeState(float time) {
	co_await seconds(time);
	changeBool = true;
}
} // namespace FSM
