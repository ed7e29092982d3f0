#include "battle/energy/PlayerAttacker.h"

#include "battle/BattleSceneController.h"
#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "frame/sound/SoundManager.h"
#include "story/tutorial/guides/TutorialMissionGuideButton.h"

LISTED(PlayerAttacker)

void PlayerAttacker::started() { ExternalTimer::OnTimerTick.add(this, &PlayerAttacker::addTime); }

// The lesson's sign is only there while there is somebody to strike.
void PlayerAttacker::update() {
	const bool isFighting = m_battleController->battlePlaying();
	TutorialMissionGuideButton::SetKey(*object(), isFighting ? "fighting" : "");
	if (!isFighting) m_tutorialMarker->setActive(false);
}

void PlayerAttacker::playerTap() {
	if (m_battleController->hasEnded()) return;
	if (Player::instance().battleEnergy > 0) {
		time = 0;
		m_tutorialMarker->setActive(false);
		m_battleController->playerTap(false);
	} else if (!m_outOfEnergy->active()) {
		start(outofEnergyCo());
	}
}

Task PlayerAttacker::outofEnergyCo() {
	SoundManager::instance().Play(m_outOfEnergySound);
	m_outOfEnergy->setActive(true);
	co_await seconds(1);
	m_outOfEnergy->setActive(false);
}

// The hint comes and goes by the second, or stays where the player wants nothing that blinks. A lesson's sign says it
// already.
void PlayerAttacker::addTime() {
	const Player& player = Player::instance();
	const bool isTold = std::ranges::any_of(TutorialMissionGuide::listening(),
	                                        [this](auto guide) { return guide->object()->isUnder(*object()); });
	const bool isIdle = ++time > 5 && player.battleEnergy > 50 && m_battleController->battlePlaying() && !isTold;
	m_tutorialMarker->setActive(isIdle && (player.m_hideFlashingImages || !m_tutorialMarker->active()));
}
