/*
 * Keeps the honor button in step with the garrison's level and the current batch. Once started, it
 * follows the timer and the player's level ups. Both lead to tick, which lets HonorBatch check for
 * a reset before the look is renewed. Show opens the window, or explains in a tooltip that honor
 * is still locked.
 */
#include "goals/honor/InstantiatorHonorMenu.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "frame/display/SpriteManager.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "goals/honor/HonorBatch.h"
#include "goals/honor/HonorSettings.h"

LISTED(InstantiatorHonorMenu)

void InstantiatorHonorMenu::Show() {
	if (!HonorBatch::isUnlocked())
		return GlobalErrorTooltipManager::instance().showTooltip(
		    ReadXML::getString(ReadXML::Game, "tooltip_unlockhonorat"));
	m_prefab->Show();
	updateLook();
}

void InstantiatorHonorMenu::started() {
	ExternalTimer::OnTimerTick.add(this, &InstantiatorHonorMenu::tick);
	Player::bind(this, &InstantiatorHonorMenu::bindToPlayer);
}

void InstantiatorHonorMenu::bindToPlayer() {
	Player::instance().garrison.OnLevelUp.add(this, &InstantiatorHonorMenu::GuildLevelUpCallback);
	updateLook();
}

void InstantiatorHonorMenu::GuildLevelUpCallback() {
	// Tests for the exact level, so the unlock isn't announced again at later level ups.
	if (Player::instance().garrison.Level() == HonorSettings::instance().m_minGuildLevel)
		NotificationManager::OnAnnounced({"Game", "tooltip_unlockHonor"});
	tick();
}

void InstantiatorHonorMenu::tick() {
	HonorBatch::CheckReset();
	updateLook();
}

void InstantiatorHonorMenu::updateLook() {
	const bool isUnlocked = HonorBatch::isUnlocked();
	m_honorButtonImage->setMaterial(SpriteManager::instance().greyUnless(isUnlocked));
	m_namePlate->setActive(isUnlocked);
	m_notification->setActive(isUnlocked && Player::instance().m_honorMissionHasReset);
}
