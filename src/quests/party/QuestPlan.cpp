/*
 * Holds the party for one slot of the board and turns it into a running quest. Rewards, previews,
 * costs and obstacles all come from a fresh PartyEvaluation, so nothing has to be updated when a
 * seat changes. start() checks for obstacles, builds the quest with the numbers of that moment,
 * and then pays, spends the buffs, hands the quest to the player's tasks and saves.
 */
#include "quests/party/QuestPlan.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/RewardManager.h"
#include "heroes/CatTypeDatabase.h"
#include "quests/tasks/Quest.h"
#include "services/GameAnalyticsManager.h"

#include <algorithm>

namespace {
// The buffs that lose a charge with every quest they help, and what statistics and missions count them as.
constexpr std::pair<const char*, AlchemyCraftables> spentBuffs[] = {
    {"SpeedPotion", AlchemyCraftables::Speed_Potion},
    {"LearningPotion", AlchemyCraftables::None},
    {"GoldShovel", AlchemyCraftables::Gold_Shovel},
    {"ForgedPapers", AlchemyCraftables::Forged_Papers},
};

void multiply(std::vector<Reward>& rewards, RewardEnum kind, float factor) {
	const auto first = std::ranges::find(rewards, kind, &Reward::Type);
	// traitAmount is what comes on top: 200 gold with a factor of 1.5 gets 100. Just the first
	// reward of the kind is raised, and without one nothing happens.
	if (first != rewards.end()) first->traitAmount = (factor - 1) * first->amount;
}

bool isFree(const Ref<CatData>& hero) { return hero && !Player::instance().tasks.getTask(hero->taskId); }

void reportProgress(const Quest& quest, int level) {
	using Status = GameAnalyticsManager::ProgressionStatus;
	if (Player::instance().tutManager.m_isTutorial) return;
	GameAnalyticsManager::NewProgressionEvent(quest.hasWon ? Status::Complete : Status::Fail, "quest", level);
}
} // namespace

// The party is sized from m_type, so m_type must stay declared before m_party in the class.
QuestPlan::QuestPlan(QuestSlot& slot)
    : m_slot(slot), m_type(slot.type()), m_requiredSkills(CatTypeDatabase::instance().getSkill(slot.m_skills)),
      m_party(m_type->slots) {
	slot.isOpen = true;
}

QuestPlan::~QuestPlan() {
	// The slot may have gone before the plan.
	if (m_slot) m_slot->isOpen = false;
}

void QuestPlan::place(int seat, Ref<CatData> hero) {
	// Emptying the hero's old seat has to come first, or it would clear the new one as well. An
	// empty handle simply vacates the seat.
	std::ranges::replace(m_party, hero, Ref<CatData>());
	m_party.at(seat) = hero;
}

PartyEvaluation QuestPlan::evaluation() const { return {*m_type, m_requiredSkills, m_party}; }

std::vector<Reward> QuestPlan::rewards() const {
	if (!m_slot) return {};
	std::vector<Reward> rewards;
	// The bonuses are written into copies, so asking repeatedly doesn't alter the slot's own
	// rewards.
	for (const Reward& reward : m_slot->getRewards()) rewards.push_back(reward.copy());
	const PartyEvaluation numbers = evaluation();
	multiply(rewards, RewardEnum::Experience, numbers.bonusExp);
	multiply(rewards, RewardEnum::Gold, numbers.bonusGold);
	return rewards;
}

std::vector<RewardPreview> QuestPlan::previews() const { return RewardPreview::of(evaluation().traits, rewards()); }

std::vector<QuestMaterial> QuestPlan::costs() const {
	const float ratio = evaluation().materialRatio;
	std::vector<QuestMaterial> costs = m_type->m_materialCost;
	// Rounds down in the player's favour: at half price, 5 becomes 2 and 1 becomes 0.
	for (QuestMaterial& material : costs) material.cost = static_cast<int>(ratio * static_cast<float>(material.cost));
	return costs;
}

bool QuestPlan::canPay(const QuestMaterial& cost) { return ZevUtil::getRewardMaterial(cost.m_material) >= cost.cost; }

QuestPlan::Obstacle QuestPlan::obstacle() const {
	if (!m_slot || m_slot->isStarted()) return Obstacle::Gone;
	// An empty seat fails as well, so a quest starts only with a full party.
	if (!std::ranges::all_of(m_party, isFree)) return Obstacle::Heroes;
	if (!std::ranges::all_of(costs(), canPay)) return Obstacle::Materials;
	if (!m_type->isStory()) return Obstacle::None;
	const PartyEvaluation numbers = evaluation();
	if (!numbers.coversAllSkills()) return Obstacle::Skills;
	return numbers.hasLevelReq ? Obstacle::None : Obstacle::Level;
}

Ref<Quest> QuestPlan::start() {
	if (obstacle() != Obstacle::None) return {};
	std::vector<int> ids;
	for (const Ref<CatData>& hero : m_party) ids.push_back(hero->id);
	const PartyEvaluation numbers = evaluation();
	// The numbers and rewards are fixed before useBuffs(), since a spent charge could change what
	// an evaluation finds.
	auto made = std::make_unique<Quest>(*m_type, ids, numbers.succesRate, numbers.duration, rewards(), numbers.traits);
	// Leaves before anything is paid or used up.
	if (made->hasError()) return {};

	// Paying comes before the buffs are used, because costs() still has to see the discount of
	// ForgedPapers.
	pay();
	useBuffs();
	Player& player = Player::instance();
	// Taken before the move, after which made is empty.
	const Ref<Quest> quest = made.get();
	player.tasks.AddTask(std::move(made));
	player.QuestM.QuestStarted(quest->id, quest->questTypeID);
	player.QuestM.scheduleNotification();
	reportProgress(*quest, m_type->level);
	Player::Save(false);
	return quest;
}

void QuestPlan::pay() const {
	for (const QuestMaterial& material : costs()) ZevUtil::setMaterial(material.m_material, -material.cost);
}

void QuestPlan::useBuffs() const {
	BuffManager& buffs = Player::instance().m_buffManager;
	for (const auto& [id, countedAs] : spentBuffs) {
		// A buff that is on but of no use to this quest keeps its charge.
		if (!PartyEvaluation::buffHelps(id, *m_type)) continue;
		buffs.useCharge(id);
		if (countedAs != AlchemyCraftables::None) RewardManager::OnBuffUsed(countedAs);
	}
}
