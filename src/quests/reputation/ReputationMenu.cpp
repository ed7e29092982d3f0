/*
 * Opens the guilds' tabs on a repaired record, keeps the marks for ready chests up to date, and
 * passes a drawn reward on to the guild's chest window.
 */
#include "quests/reputation/ReputationMenu.h"

#include "core/ExternalTimer.h"
#include "frame/widgets/WhileShown.h"
#include "quests/reputation/GuildStanding.h"
#include "rewards/CurrencyDisplay.h"
#include "rewards/RewardChestPopup.h"

LISTED(ReputationMenu)

void ReputationMenu::Show(bool showTab) {
	for (const Guild guild : {Guild::Whiskers, Guild::Mighty, Guild::Zen}) GuildStanding(guild).repair();
	MenuPanel::Show(false);
	// A negative current tab becomes the first one.
	if (showTab) m_tabs->ShowTab(std::max(m_tabs->currentTab(), 0));
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &ReputationMenu::markReadyChest);
	markReadyChest();
}

void ReputationMenu::markReadyChest() {
	for (std::size_t i = 0; i < m_readyMarks.size(); ++i) {
		const GuildStanding standing(static_cast<Guild>(i));
		m_readyMarks[i]->setActive(standing.state() == GuildStanding::State::CanCollect);
	}
}

void ReputationMenu::CollectReward(Guild guild) {
	if (!isOpen()) return;
	// Drawn once and before hiding: a draw may change the player's count of duplicates, and
	// without a reward this window stays open.
	const ReputationReward* reward = GuildStanding(guild).drawReward();
	if (!reward) return Log::error("The guild ", guild, " has no reward for its level");
	Hide();
	m_chests.at(static_cast<int>(guild)).another()->Show(*reward, guild);
}

void ReputationMenu::BuyMoreTokens() {
	Hide();
	CurrencyDisplay::GoToShop(TabType::RepToken);
}
