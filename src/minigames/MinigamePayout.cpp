#include "minigames/MinigamePayout.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"

MinigamePayout MinigamePayout::pay(const Reward& earned) {
	constexpr float goldForAGem = 500;
	MiniGameManager& stock = Player::instance().minigameManager;
	stock.checkGems();
	stock.checkRefill();
	const bool lacksGem = earned.Type == RewardEnum::Gem && stock.availableGems <= 0;
	const MinigamePayout payout{lacksGem ? Reward(goldForAGem, RewardEnum::Gold) : earned, stock.availableEnergy > 0};

	if (payout.hasPotion) stock.giveEnergyPotion();
	payout.prize.Type == RewardEnum::Gem ? stock.giveGems() : RewardManager::giveReward(payout.prize);
	Player::instance().dailyqManager.RegisterDailyQuestChange(DailyQuestType::PlayMinigame, 1);
	Player::Save(false);
	return payout;
}
