#include "hall/MainUI.h"

#include "avatar/AvatarNews.h"
#include "core/Player.h"
#include "frame/screens/ScreenStack.h"
#include "hall/screen/GarrisonLevelUp.h"
#include "heroes/roster/RosterNews.h"
#include "shop/ShopNews.h"

LISTED(MainUI)

void MainUI::created() {
	instance = this;
	ScreenStack::instance().OnChanged.add(this, &MainUI::followStack);
	Player::bind(this, &MainUI::addPromptListeners);
}

void MainUI::addPromptListeners() {
	GarrsionData& garrison = Player::instance().garrison;
	for (auto* changed : {&garrison.OnTicketChanged, &garrison.OnSoulsChanged, &garrison.OnGoldChanged,
	                      &garrison.OnGemsChanged, &garrison.OnMaterialChanged})
		changed->add(this, &MainUI::checkPrompts);
	garrison.OnUpgradedFarming.add(this, &MainUI::checkPrompts);
	garrison.OnLevelUp.add(this, &MainUI::checkPrompts);
	checkPrompts();
}

void MainUI::checkPrompts() {
	const Player& player = Player::instance();
	m_iceboxPrompt->setActive(RosterNews::isOn());
	m_boxesPrompt->setActive(ShopNews::isOn(TabType::Cats));
	m_upgradesPrompt->setActive(ShopNews::isOn(TabType::Upgrade));
	m_freeOutfitPrompt->setActive(ShopNews::hasMoreShards());
	m_playerCatPrompts->setActive(AvatarNews::isOn() || player.notifManager.checkNewStoryQuest());
	m_levelUpButton->setActive(player.garrison.unclaimedLevels > 0);
}

void MainUI::claimLevels() { GarrisonLevelUp::OnLevelUp(); }

void MainUI::followStack() {
	if (!isOpen()) return;
	if (m_mainHallRaycaster) m_mainHallRaycaster->setEnabled(isOnTop());
	if (isOnTop()) checkPrompts();
	if (m_isAway == ScreenStack::instance().hidesMainScreen()) return;
	m_isAway = !m_isAway;
	for (const Ref<AnchoredMoveTween>& tween : m_moveTweens) m_isAway ? tween->PlayFlipped() : tween->Play();
}
