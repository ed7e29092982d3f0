#include "heroes/life/PlayerCatTouchCheck.h"

#include "frame/sound/SoundManager.h"
#include "heroes/life/WorldPlayerCat.h"

LISTED(PlayerCatTouchCheck)

void PlayerCatTouchCheck::submit() {
	if (Time::now() - m_lastTapAt >= m_tapTime) m_tapCount = 0;
	m_lastTapAt = Time::now();
	m_flinch->setTrigger("Flinch");
	if (++m_tapCount < m_tapsNeeded) return SoundManager::instance().Play(m_tapSound);

	m_tapCount = 0;
	SoundManager::instance().Play(m_answerSound);
	if (m_dialogIndex >= std::ssize(m_playerCat->m_quotes)) m_dialogIndex = 0;
	m_playerCat->showDialogSpecific(m_dialogIndex++);
}
