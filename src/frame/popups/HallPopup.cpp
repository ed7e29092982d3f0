/*
 * Switches m_parent on and off, and holds the game in StateEnum::Popup in between.
 */
#include "frame/popups/HallPopup.h"

#include "frame/sound/SoundManager.h"

LISTED(HallPopup)

void HallPopup::Show() {
	// A second Show would store Popup in m_lastState, and Hide would then never leave that state.
	if (isOpen()) return;
	m_parent->setActive(true);
	m_lastState = StateManager::instance().getState();
	StateManager::instance().setState(StateEnum::Popup);
	SoundManager::instance().Play(m_clickSound);
}

void HallPopup::Hide() {
	if (!isOpen()) return;
	m_parent->setActive(false);
	StateManager::instance().setState(m_lastState);
	SoundManager::instance().Play(m_noSound);
}
