/*
 * Books each drop and sends it out as flying pieces. spawnLoot adds the whole drop to the acquired
 * and the unpaid rewards at once, while m_collected grows only as pieces arrive and feeds the
 * displayed numbers. The take methods draw on the unpaid list alone, so payment doesn't depend on
 * the animation.
 */
#include "battle/items/BattleLootSpawner.h"

#include "battle/enemies/EffectPool.h"
#include "battle/items/BattleLoot.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/AddToKind.h"
#include "frame/sound/SoundManager.h"
#include "rewards/RewardHolder.h"

#include <cmath>
#include <limits>

LISTED(BattleLootSpawner)

void BattleLootSpawner::spawnLoot(bool bossEnemy) {
	const auto [reward, pieces] = m_table.draw(bossEnemy);
	addToKind(m_acquiredRewards, reward);
	addToKind(m_unpaid, reward);
	m_particle->play();
	SoundManager::instance().Play(m_spawnSound);
	const Reward piece(reward.amount / static_cast<float>(pieces), reward.Type);
	for (int i = 0; i < pieces; ++i) {
		m_battleLoot->next()->find<BattleLoot>()->flyLoot(piece, m_displayRewards->object(),
		                                                  {this, &BattleLootSpawner::updateDisplayedRewards});
	}
}

std::vector<Reward> BattleLootSpawner::takeUnpaid() {
	return takeAtMost([](RewardEnum) { return std::numeric_limits<int>::max(); });
}

std::vector<Reward> BattleLootSpawner::takeFitting() {
	return takeAtMost([](RewardEnum kind) { return Player::instance().garrison.room(kind); });
}

std::vector<Reward> BattleLootSpawner::takeAtMost(int (*limit)(RewardEnum kind)) {
	std::vector<Reward> whole;
	for (Reward& reward : m_unpaid) {
		// Takes whole units up to the limit and leaves the rest in the list: of 7.6 with room for
		// 5, 5 are taken and 2.6 stay.
		const float amount = std::min(std::floor(reward.amount), static_cast<float>(limit(reward.Type)));
		if (amount == 0) continue;
		whole.emplace_back(amount, reward.Type);
		reward.amount -= amount;
	}
	return whole;
}

void BattleLootSpawner::updateDisplayedRewards(Reward piece) {
	addToKind(m_collected, piece);
	const auto total = std::ranges::find(m_collected, piece.Type, &Reward::Type);
	// Slots are made in the order in which kinds first enter m_collected, so one index serves
	// both. An index equal to the number of slots means that this kind has none yet.
	const auto place = total - m_collected.begin();
	if (place == m_displayRewards->getRewardSize()) return m_displayRewards->createRewardSlot(*total);
	m_displayRewards->getRewardSlots()[place]->text()->setText(ZevUtil::displayNumber(static_cast<int>(total->amount)));
}
