/*
 * Guards the way to the guilds' window: Show() opens it once the garrison has reached the level in
 * the settings, and before that shows a tooltip with the level needed. The look of the button
 * follows the garrison's level-ups, while the mark for a ready chest is checked at every timer
 * tick and whenever the screens change.
 */
#include "quests/reputation/InstantiatorReputationMenu.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/display/SpriteManager.h"
#include "frame/screens/ScreenStack.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "frame/widgets/WhileShown.h"
#include "quests/reputation/GuildStanding.h"
#include "quests/reputation/ReputationSettings.h"

LISTED(InstantiatorReputationMenu)

void InstantiatorReputationMenu::Show() {
	if (GuildStanding::areGuildsUnlocked()) return m_repMenu->Show();
	GlobalErrorTooltipManager::instance().showTooltip(
	    filled(ReadXML::getString(ReadXML::Game, "tooltip_unlockreputationat"),
	           ReputationSettings::instance().m_minGuildLevel));
}

void InstantiatorReputationMenu::started() {
	Player::bind(this, &InstantiatorReputationMenu::bindToPlayer);
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &InstantiatorReputationMenu::CheckNotification);
	ScreenStack::instance().OnChanged.add(this, &InstantiatorReputationMenu::CheckNotification);
}

void InstantiatorReputationMenu::bindToPlayer() {
	Player::instance().garrison.OnLevelUp.add(this, &InstantiatorReputationMenu::GuildLevelUpCallback);
	SetReputationButtonMaterial();
	CheckNotification();
}

void InstantiatorReputationMenu::GuildLevelUpCallback() {
	// The flag still holds the state from before this level-up, so the news comes once: with a
	// minimum of 20 it is announced at 20, and at 21 the first test ends the call.
	if (m_isUnlocked || !GuildStanding::areGuildsUnlocked()) return;
	NotificationManager::OnAnnounced({"Game", "tooltip_unlockReputation"});
	SetReputationButtonMaterial();
}

void InstantiatorReputationMenu::SetReputationButtonMaterial() {
	m_isUnlocked = GuildStanding::areGuildsUnlocked();
	m_reputationButtonImage->setMaterial(SpriteManager::instance().greyUnless(m_isUnlocked));
	m_namePlate->setActive(m_isUnlocked);
}

void InstantiatorReputationMenu::CheckNotification() { m_notification->setActive(GuildStanding::isAChestReady()); }
