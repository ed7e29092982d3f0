#pragma once

#include "core/garrison/Guild.h"
#include "frame/menus/MenuPanel.h"

class RewardChestPopup;

// The window of the three guilds. It opens on the tab at which the player left it.
class ReputationMenu : public MenuPanel {
public:
	using MenuPanel::Show;
	void Show(bool showTab) override;

	// Gives way to the guild's ready chest.
	void CollectReward(Guild guild);
	// Gives way to the shop, on the tab of the guilds' tokens.
	void BuyMoreTokens();

private:
	// The tab of a guild whose chest is ready has a mark.
	void markReadyChest();

	// Both in the order of Guild.
	std::vector<Lazy<RewardChestPopup>> m_chests;
	std::vector<Ref<Object>> m_readyMarks;

	FIELDS(ReputationMenu, m_chests, m_readyMarks)
	OPERATIONS(ReputationMenu, BuyMoreTokens)
};
