#include "frame/tooltips/TooltipManager.h"

LISTED(TooltipManager)

void TooltipManager::created() {
	Persistent::created();
	StateManager::instance().OnStateChanged.add(this, &TooltipManager::stateChangeListener);
}

void TooltipManager::Show(const std::string& text, Vec2 screenPoint) {
	m_rayCaster->setEnabled(true);
	m_tooltip->show(text, screenPoint);
	m_animator->setTrigger("Show");
	currentState = StateManager::instance().getState();
}

void TooltipManager::Hide() {
	m_rayCaster->setEnabled(false);
	m_tooltip->object()->setActive(false);
}

void TooltipManager::stateChangeListener(StateEnum state) {
	if (state != currentState) Hide();
}
