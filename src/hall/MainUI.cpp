/*
 * Keeps the marks and the position of the main screen up to date. Changes in the treasury,
 * level-ups and farming upgrades lead to checkPrompts, which works out each mark from the player's
 * current data, so it may be called at any time. Changes of the screen stack lead to followStack,
 * which also slides the screen in or out.
 */
#include "hall/MainUI.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "frame/screens/ScreenStack.h"
#include "hall/screen/GarrisonLevelUp.h"
#include "shop/outfits/OutfitBoxMenu.h"

#include <algorithm>

LISTED(MainUI)

namespace {
// Compares only the start strings of both ids, so a look suits a hero of any type that shares that
// start.
bool isForSomebodyHere(const std::string& look) {
	const std::string hero = ZevUtil::getStartString(look);
	return std::ranges::any_of(Player::instance().cats.getAllCats(), [&hero](const Ref<CatData>& cat) {
		return ZevUtil::getStartString(cat->catTypeID) == hero;
	});
}
} // namespace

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
	// Sets the marks for what was already waiting before any of these events.
	checkPrompts();
}

void MainUI::checkPrompts() {
	const GarrsionData& garrison = Player::instance().garrison;
	NotificationManager& news = Player::instance().notifManager;
	m_iceboxPrompt->setActive(std::ranges::any_of(news.GetNewOutfits(), isForSomebodyHere) ||
	                          !ZevUtil::getUpgradeableCatList().empty());
	m_boxesPrompt->setActive(!news.getBoxes().empty());
	m_upgradesPrompt->setActive(!news.getUpgrades().empty());
	m_freeOutfitPrompt->setActive(OutfitBoxMenu::hasShardToSpend());
	m_playerCatPrompts->setActive(news.partsUnlocked() || news.checkNewStoryQuest());
	m_levelUpButton->setActive(garrison.unclaimedLevels > 0);
}

void MainUI::claimLevels() { GarrisonLevelUp::ShowWaiting(); }

void MainUI::followStack() {
	if (!isOpen()) return;
	// Under another window, the hall no longer takes taps.
	if (m_mainHallRaycaster) m_mainHallRaycaster->setEnabled(isOnTop());
	if (isOnTop()) checkPrompts();
	// Compares with the last state, so a second window over the first doesn't play the slide
	// again.
	if (m_isAway == ScreenStack::instance().hidesMainScreen()) return;
	m_isAway = !m_isAway;
	for (const Ref<AnchoredMoveTween>& tween : m_moveTweens) m_isAway ? tween->PlayFlipped() : tween->Play();
}
