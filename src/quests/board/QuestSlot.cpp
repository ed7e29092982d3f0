/*
 * Draws the rewards and skills of one quest and keeps what its rewards gain up to date. A reward
 * has three parts: its amount, a subAmount and a boostAmount, and the last is worked out from the
 * first. The updates assign these parts instead of adding to them, so repeating one under the same
 * conditions doesn't pile up gains. Whatever changes an amount has to call changeRewards
 * afterwards.
 */
#include "quests/board/QuestSlot.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "engine/base/Random.h"
#include "events/ZevrinEventManager.h"
#include "heroes/CatTypeDatabase.h"
#include "quests/QuestTypeDatabase.h"
#include "shop/vip/VIP_Settings.h"

#include <algorithm>

namespace {
bool isPay(RewardEnum kind) { return kind == RewardEnum::Gold || kind == RewardEnum::Experience; }

// What the live events bring. A kind that two of them bring stands here twice.
std::vector<RewardEnum> GetEventRewards() {
	std::vector<RewardEnum> kinds;
	for (const auto& table : ZevrinEventManager::getRewardsForEvent()) {
		for (const RewardInfo& info : table) {
			if (info.m_enum != RewardEnum::NONE) kinds.push_back(info.m_enum);
		}
	}
	return kinds;
}

int getBuffMultiplier() {
	Player& player = Player::instance();
	// The boost counts one, and the heroes bought for the current event add their number. The sum
	// is capped at 2: a boost and three heroes make 4, which becomes 2. Without a current event
	// only the boost counts.
	int multiplier = player.m_buffManager.getAvailableBuff("EventBoost") ? 1 : 0;
	if (const auto* event = ZevrinEventManager::GetCurrentEvent()) {
		const auto heroes = player.m_eventIAPCatBuffs.find(event->name());
		if (heroes != player.m_eventIAPCatBuffs.end()) multiplier += heroes->second;
	}
	multiplier = std::min(multiplier, 2);
	Log::debug("QuestSlot changeRewards() multiplier: ", multiplier);
	return multiplier;
}
} // namespace

QuestSlot::QuestSlot(const QuestType& quest)
    : typeID(quest.getID()), isStory(quest.isStory()), m_rewards(RewardManager::getReward(quest)) {
	changeRewards();
	addSkills(quest);
}

Ref<QuestType> QuestSlot::type() const { return QuestTypeDatabase::getQuestWithID(typeID); }

void QuestSlot::questStarted(int id) {
	taskID = id;
	currenState = QuestState::Started;
}

const std::vector<Reward>& QuestSlot::getRewards() {
	if (!m_rewards.empty()) return m_rewards;
	if (const Ref<QuestType> quest = type()) m_rewards = RewardManager::getReward(*quest);
	return m_rewards;
}

void QuestSlot::init() {
	const Ref<QuestType> quest = type();
	// Other quests keep the rewards and skills that were drawn for them; only stories are set up
	// again.
	if (!quest || !quest->isStory()) return;
	m_rewards = RewardManager::getReward(*quest);
	changeRewards();
	addSkills(*quest);
}

void QuestSlot::addSkills(const QuestType& quest) {
	// init calls this on a slot that may already have skills, so they are cleared or they would be
	// asked for twice.
	m_skills.clear();
	if (!quest.isStory()) return randomSkills(quest.skillAmount, quest.slots);
	for (const Ref<Skill>& skill : quest.getSkills()) m_skills.push_back(skill->id);
}

// No skill is asked for more often than the party has heroes.
void QuestSlot::randomSkills(int amount, int catslots) {
	// A copy of the list, so that striking out a skill below leaves the database as it is.
	std::vector<Ref<Skill>> pool = CatTypeDatabase::instance().skills();
	for (; amount > 0 && !pool.empty(); --amount) {
		const Ref<Skill> skill = Random::shared().pick(pool);
		m_skills.push_back(skill->id);
		// With two heroes a skill may be drawn twice, and then leaves the pool. When the pool runs
		// empty, fewer skills are asked for than the amount says.
		if (std::ranges::count(m_skills, skill->id) >= catslots) std::erase(pool, skill);
	}
}

void QuestSlot::changeRewards() {
	const Ref<QuestType> quest = type();
	// A quest that takes no boost gets a multiplier of 0 but still the VIP bonus.
	const int multiplier = quest && !quest->takesEventBoost() ? 0 : getBuffMultiplier();
	const bool hasVIPDays = Player::instance().vipManager.isVIPStatusActive();
	const int bonus = hasVIPDays ? VIP_Settings::instance().getCurrentLevel().eventMaterialBonus : 0;

	const std::vector<RewardEnum> kinds = GetEventRewards();
	for (Reward& reward : m_rewards) {
		const auto times = std::ranges::count(kinds, reward.Type);
		if (times == 0 || reward.Type == RewardEnum::Winter_ChristmasGift) continue; // gifts come one at a time
		// For example, an amount of 10 with multiplier 2, brought by one event and with a bonus of
		// 3, gains 20 + 3 = 23. If two events bring that kind, the bonus counts twice, and the
		// gain is 26.
		reward.boostAmount = reward.amount * static_cast<float>(multiplier) + static_cast<float>(times * bonus);
	}
}

void QuestSlot::addDoubleGoldExpReward() {
	for (Reward& reward : m_rewards) {
		// 50 gold get a subAmount of 50. A second call sets the same 50 again.
		if (isPay(reward.Type)) reward.subAmount = reward.amount;
	}
}

void QuestSlot::updateVIPModifiers() {
	const Ref<QuestType> quest = type();
	if (!quest) return;
	for (const Reward& due : RewardManager::getFixedRewards(*quest)) {
		// Only gold, experience and guild tokens are brought up to date; the other rewards keep
		// the amounts that were drawn.
		if (!isPay(due.Type) && !RewardManager::isGuildToken(due.Type)) continue;
		for (Reward& reward : m_rewards) {
			if (reward.Type != due.Type) continue;
			reward.amount = due.amount;
			reward.subAmount = due.subAmount;
		}
	}
	changeRewards();
}
