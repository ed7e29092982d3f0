/*
 * Settles a finished game against the player's stock: refills what is due, fixes the prize and the
 * potion, then grants them, counts the daily quest and saves.
 */
#include "minigames/MinigamePayout.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"

// One that would find no room stays in the stock for a later game.
bool MinigamePayout::bringsPotion() {
	const Player& player = Player::instance();
	return player.minigameManager.availableEnergy > 0 && player.garrison.room(RewardEnum::EnergyPotion) > 0;
}

MinigamePayout MinigamePayout::pay(const Reward& earned) {
	constexpr float goldForAGem = 500;
	MiniGameManager& stock = Player::instance().minigameManager;
	stock.checkGems();
	stock.checkRefill();
	const bool lacksGem = earned.Type == RewardEnum::Gem && stock.availableGems <= 0;
	// Fixed before anything is granted, as giveEnergyPotion() lowers the stock that bringsPotion()
	// reads. With no gems left, a gem becomes 500 gold.
	const MinigamePayout payout{lacksGem ? Reward(goldForAGem, RewardEnum::Gold) : earned, bringsPotion()};

	if (payout.hasPotion) stock.giveEnergyPotion();
	payout.prize.Type == RewardEnum::Gem ? stock.giveGems() : RewardManager::giveReward(payout.prize);
	Player::instance().dailyqManager.RegisterDailyQuestChange(DailyQuestType::PlayMinigame, 1);
	Player::Save(false);
	return payout;
}
