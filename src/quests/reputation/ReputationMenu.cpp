#include "quests/reputation/ReputationMenu.h"

#include "quests/reputation/GuildStanding.h"
#include "rewards/CurrencyDisplay.h"
#include "rewards/RewardChestPopup.h"

LISTED(ReputationMenu)

void ReputationMenu::Show(bool showTab) {
	for (const Guild guild : {Guild::Whiskers, Guild::Mighty, Guild::Zen}) GuildStanding(guild).repair();
	MenuPanel::Show(false);
	if (showTab) m_tabs->ShowTab(std::max(m_tabs->currentTab(), 0));
}

void ReputationMenu::CollectReward(Guild guild) {
	if (!isOpen()) return;
	const ReputationReward* reward = GuildStanding(guild).drawReward();
	if (!reward) return Log::error("The guild ", guild, " has no reward for its level");
	Hide();
	m_chests.at(static_cast<int>(guild)).another()->Show(*reward, guild);
}

void ReputationMenu::BuyMoreTokens() {
	Hide();
	CurrencyDisplay::GoToShop(TabType::RepToken);
}
