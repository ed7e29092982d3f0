#include "minigames/MinigamePayout.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"

namespace {
// One that finds no room would be lost: it stays in the stock for a later game.
bool hasRoomForPotion() {
	const GarrsionData& garrison = Player::instance().garrison;
	return garrison.energyPotion() < garrison.capacity(RewardEnum::EnergyPotion);
}
} // namespace

MinigamePayout MinigamePayout::pay(const Reward& earned) {
	constexpr float goldForAGem = 500;
	MiniGameManager& stock = Player::instance().minigameManager;
	stock.checkGems();
	stock.checkRefill();
	const bool lacksGem = earned.Type == RewardEnum::Gem && stock.availableGems <= 0;
	const bool hasPotion = stock.availableEnergy > 0 && hasRoomForPotion();
	const MinigamePayout payout{lacksGem ? Reward(goldForAGem, RewardEnum::Gold) : earned, hasPotion};

	if (payout.hasPotion) stock.giveEnergyPotion();
	payout.prize.Type == RewardEnum::Gem ? stock.giveGems() : RewardManager::giveReward(payout.prize);
	Player::instance().dailyqManager.RegisterDailyQuestChange(DailyQuestType::PlayMinigame, 1);
	Player::Save(false);
	return payout;
}
