/*
 * Runs a quest from its start to its claim. The constructor rolls the outcome and completes the
 * rewards, and setRewards then marks which of them can be claimed; a retry repeats only the roll
 * and the marking. Time is kept as the full duration less what battles took off, and
 * updateTimeLeft sets the clock against that.
 */
#include "quests/tasks/Quest.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "engine/base/Random.h"
#include "quests/QuestTypeDatabase.h"
#include "services/GameAnalyticsManager.h"

#include <algorithm>

LISTED(Quest)

namespace {
// Even the best chance, 95, loses one time in 96.
bool rollSuccess(int chance) { return Random::shared().range(0, 96) < chance; }
// The values 0 to 32 win, which is 33 of 101.
bool rollBonus() { return Random::shared().range(0, 101) <= 32; }

void reportQuestError(const std::string& message) {
	GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Critical, message);
}
} // namespace

Quest::Quest(const QuestType& type, std::vector<int> party, int chance, float duration, std::vector<Reward> rewards,
             const std::vector<Ref<Trait>>& traits)
    : questTypeID(type.getID()), m_duration(duration), timeLeft(duration), succesRate(chance),
      battleType(type.battleType), m_rewards(std::move(rewards)) {
	const Player& player = Player::instance();
	catIds = std::move(party);
	hasWon = rollSuccess(chance) || type.isStory() || player.tutManager.m_isTutorial;
	m_isBonusRoll = rollBonus();

	std::ranges::copy(RewardManager::getBonusReward(traits, m_rewards), std::back_inserter(m_rewards));
	std::ranges::copy(RewardManager::getBonusReward(player.m_buffManager.getBuffList()), std::back_inserter(m_rewards));
	// Comes after the bonus rewards are added, so that a lost quest withholds those too.
	setRewards(hasWon);
	if (hasError()) reportQuestError(joined("Quest No_Rewards:", questTypeID, ":amount_", m_rewards.size()));
}

Ref<QuestType> Quest::type() const { return QuestTypeDatabase::getQuestWithID(questTypeID); }

void Quest::setRewards(bool won) {
	for (Reward& reward : m_rewards) {
		// Gold and experience keep the flag they came with, whatever the outcome.
		if (reward.Type != RewardEnum::Gold && reward.Type != RewardEnum::Experience) reward.available = won;
	}
}

std::vector<Reward> Quest::getAvailableRewards() const {
	std::vector<Reward> available;
	std::ranges::copy_if(m_rewards, std::back_inserter(available), &Reward::available);
	return available;
}

void Quest::changeSuccess() {
	if (succesRate == -1) reportQuestError("Quest Quest. succesRate is -1");
	hasWon = rollSuccess(succesRate);
	setRewards(hasWon);
	hasRetried = true;
}

float Quest::timeToServe() const { return m_duration - std::max(0.0f, m_timeRemoved); }

float Quest::getRealTimeLeft() const {
	return timeToServe() - static_cast<float>((ZevrinTimeWrapper::Now() - startTime).totalMinutes());
}

// The total can't fall below 0, so a negative amount never makes the quest longer than its
// duration.
void Quest::subTime(float minutes) { m_timeRemoved = std::max(0.0f, m_timeRemoved + minutes); }

void Quest::updateTimeLeft(bool isStopped) {
	if (battleType == BattleType::Boss) {
		// Only battles shorten a boss quest: of 60 minutes with 15 taken off, 45 stay until the
		// next battle.
		timeLeft = timeToServe();
	} else if (isStopped) {
		// What a battle took off keeps growing, so that the lesson's quest ends soon after its battle.
		if (timeToServe() > 0) m_timeRemoved *= 1.1f;
		// With 10 of 60 minutes taken off, one call makes it 11 and leaves 49. Where nothing was
		// taken off, 0 stays 0 and the time stands still.
		timeLeft = timeToServe();
	} else {
		// Where the clock was set back, as at the end of summer time, the party goes on from where it was last seen.
		const float lastSeen = std::max(0.0f, std::min(timeLeft, timeToServe()));
		// The start is moved so that the clock gives lastSeen again: with 60 minutes to serve and
		// 40 last seen, it becomes 20 minutes ago.
		if (getRealTimeLeft() > lastSeen) startTime = ZevrinTimeWrapper::Now().addMinutes(lastSeen - timeToServe());
		// In this branch the time left can only stay or fall.
		timeLeft = std::min(getRealTimeLeft(), lastSeen);
	}
}
