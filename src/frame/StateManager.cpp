/*
 * Announces a state only when it differs, after storing it for getState.
 */
#include "frame/StateManager.h"

StateManager& StateManager::instance() {
	static StateManager manager;
	return manager;
}

void StateManager::setState(StateEnum state) {
	if (state == m_currentState) return;
	m_currentState = state;
	OnStateChanged(state);
}
