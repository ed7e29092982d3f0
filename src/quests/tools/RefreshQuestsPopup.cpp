/*
 * Sells a fresh set of quests for gems. Opening the window shows the number of quests and the
 * price, coloured by whether the player can pay. Pressing the button either pays, replaces the
 * quests, saves and closes, or leads to the gem shop.
 */
#include "quests/tools/RefreshQuestsPopup.h"

#include "core/Player.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/display/ColorManager.h"
#include "frame/screens/ScreenStack.h"
#include "rewards/CurrencyDisplay.h"
#include "services/GameAnalyticsManager.h"

LISTED(RefreshQuestsPopup)

void RefreshQuestsPopup::Show() {
	Player& player = Player::instance();
	if (player.tutManager.m_isTutorial) return;
	Window::Show();
	m_getQuestText->setText(
	    filled(ReadXML::getString(ReadXML::Game, "menu_qboard_nqNow"), player.garrison.QuestCapacity()));
	m_gemButtonText->setText(joined(m_gemRefreshCost));
	ColorManager::showPrice(*m_gemButtonText, canAfford());
}

void RefreshQuestsPopup::TryToRefreshQuest() {
	// A press that arrives after the window has closed must not pay a second time.
	if (!isOpen()) return;
	// Checked again on the press, as the gems may have changed since the window opened. At a cost
	// of 3, exactly 3 gems are enough.
	if (!canAfford()) {
		ScreenStack::instance().closeAll();
		return CurrencyDisplay::GoToShop(TabType::Gems, false);
	}
	Player& player = Player::instance();
	player.garrison.add(RewardEnum::Gem, -m_gemRefreshCost);
	player.QuestM.getQuestBoardInfo()->RefreshQuests();
	player.QuestM.updateQuestTime();
	GameAnalyticsManager::NewResourceEvent(GameAnalyticsManager::FlowType::Sink, "Gem",
	                                       static_cast<float>(m_gemRefreshCost), "Speedup", "SpeedupQuest");
	// Saved after both the payment and the new quests, so that neither is stored without the
	// other.
	Player::Save(false);
	Hide();
}

bool RefreshQuestsPopup::canAfford() const { return Player::instance().garrison.Gems() >= m_gemRefreshCost; }
