#pragma once

#include "battle/EnemyPrefab.h"
#include "core/rewards/RewardEnum.h"
#include "engine/scene/Persistent.h"
#include "hall/alchemy/AlchemyFormula.h"
#include "shop/ShopItem.h"

class CatData;
class QuestType;

// Turns what happens in the game into the player's statistics.
class PlayerStatsManagerIngame : public Persistent<PlayerStatsManagerIngame> {
public:
	// Also listens to what goes on in the main hall, until the scene changes.
	void addGameSceneListeners();
	void removeGameSceneListeners();

private:
	void created() override;
	void PlayerLoadedCallback();
	void statsRead();

	void currencyChanged(RewardEnum kind, int difference);
	void catDismissed(int id);
	void battleItemUsed(AlchemyCraftables item);
	void enemyDied(EnemyPrefab enemy, const std::string& battleBackground);
	void contractRedeemed(Ref<ShopItem> item, Ref<CatData> cat);
	void questCompleted(Ref<QuestType> quest);
	void potionClaimed(const AlchemyFormula& formula);

	Ref<RunningTask> m_unlockCheck; // one at a time, however often the statistics are read

	FIELDS(PlayerStatsManagerIngame)
};
