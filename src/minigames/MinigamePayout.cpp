#include "minigames/MinigamePayout.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"

MinigamePayout MinigamePayout::pay(const Reward& earned) {
	constexpr float goldForAGem = 500;
	MiniGameManager& stock = Player::instance().minigameManager;
	stock.checkGems();
	stock.checkRefill();
	const bool lacksGem = earned.Type == RewardEnum::Gem && stock.availableGems <= 0;
	// One that finds no room would be lost: it stays in the stock for a later game.
	const bool hasPotion = stock.availableEnergy > 0 && Player::instance().garrison.room(RewardEnum::EnergyPotion) > 0;
	const MinigamePayout payout{lacksGem ? Reward(goldForAGem, RewardEnum::Gold) : earned, hasPotion};

	if (payout.hasPotion) stock.giveEnergyPotion();
	payout.prize.Type == RewardEnum::Gem ? stock.giveGems() : RewardManager::giveReward(payout.prize);
	Player::instance().dailyqManager.RegisterDailyQuestChange(DailyQuestType::PlayMinigame, 1);
	Player::Save(false);
	return payout;
}
