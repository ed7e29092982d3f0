/*
 * Counts taps on an avatar and makes it speak once enough have come in a row.
 */
#include "heroes/life/PlayerCatTouchCheck.h"

#include "engine/interface/Interface.h"
#include "frame/sound/SoundManager.h"
#include "heroes/life/WorldPlayerCat.h"

LISTED(PlayerCatTouchCheck)

void PlayerCatTouchCheck::submit() {
	// The pause is measured from the last tap, not the first: five taps 1.5 seconds apart still
	// add up.
	if (Interface::timeOfInput() - m_lastTapAt >= m_tapTime) m_tapCount = 0;
	m_lastTapAt = Interface::timeOfInput();
	m_flinch->setTrigger("Flinch");
	if (++m_tapCount < m_tapsNeeded) return SoundManager::instance().Play(m_tapSound);

	m_tapCount = 0;
	SoundManager::instance().Play(m_answerSound);
	if (m_dialogIndex >= std::ssize(m_playerCat->m_quotes)) m_dialogIndex = 0;
	m_playerCat->showDialogSpecific(m_dialogIndex++);
}
