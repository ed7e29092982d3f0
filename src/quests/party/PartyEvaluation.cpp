/*
 * Works out the success chance, duration and pay factors of a party in one pass through the
 * constructor. The steps build on each other: the traits are gathered first, since buffs and later
 * steps count them, and the covered skills and summed levels feed the chance. The chance in turn
 * decides how much the last traits shorten the quest. Factors multiply into the public fields,
 * while the traits' bonus to the chance is added up in percent.
 */
#include "quests/party/PartyEvaluation.h"

#include "core/Player.h"
#include "heroes/definitions/Skill.h"
#include "heroes/definitions/Trait.h"

#include <algorithm>
#include <cmath>

namespace {
// The mightiest traits don't count twice in harmony.
bool harmonizes(const Ref<Trait>& trait) {
	constexpr std::string_view exempt[] = {"harmonize",   "divinebeing", "duplicator", "flamebringer",
	                                       "lootbringer", "wolfcaller",  "warhero",    "dualism"};
	return std::ranges::count(exempt, trait->id) == 0;
}

// The slimmer the chance, the faster a rusher runs.
float rushFactor(float rawChance) {
	// Each bound belongs to the faster step: exactly 75 gives 0.5, and 75.5 gives 0.65.
	if (rawChance <= 75) return 0.5f;
	if (rawChance <= 80) return 0.65f;
	if (rawChance <= 85) return 0.75f;
	if (rawChance <= 90) return 0.85f;
	return 0.95f;
}
} // namespace

PartyEvaluation::PartyEvaluation(const QuestType& quest, const std::vector<Ref<Skill>>& requiredSkills,
                                 const std::vector<Ref<CatData>>& party)
    : duration(quest.duration), shares{.base = static_cast<float>(quest.m_BasePercent)} {
	std::vector<Ref<CatData>> heroes = party;
	std::erase(heroes, Ref<CatData>());
	int levels = 0; // nobody makes up for another by being better than the quest asks
	// For a quest of level 10 with 3 seats, heroes of levels 14, 10 and 8 count as 10 + 10 + 8 =
	// 28 of 30, so the requirement isn't met. An empty seat adds nothing and fails it too, unless
	// the quest's level is 0.
	for (const Ref<CatData>& hero : heroes) levels += std::clamp(hero->Level(), 0, quest.level);
	hasLevelReq = levels >= quest.level * quest.slots;

	collectTraits(heroes);
	coverSkills(requiredSkills, heroes);
	handleBuffs(quest);
	handleTraits(quest);

	float rawChance = heroes.empty() ? shares.base : calculateStats(quest, levels);
	if (hasTrait("demonicpossession")) {
		rawChance = 75;
		// Replaces all shares, so that they still add up to the fixed 75.
		shares = {.traits = rawChance};
		bonusExp *= 1.25f;
	}
	// The cast drops the fraction, so 79.9 becomes 79. This must precede hurry(), which compares
	// the result with the best chance.
	succesRate = std::clamp(static_cast<int>(rawChance), 0, bestChance);
	hurry(rawChance);
}

bool PartyEvaluation::buffHelps(const std::string& buffID, const QuestType& quest) {
	// Without materials to pay there is nothing to discount, and QuestPlan then spends no charge
	// on it.
	if (buffID == "ForgedPapers" && quest.m_materialCost.empty()) return false;
	const Ref<ActiveBuff> buff = Player::instance().m_buffManager.getAvailableBuff(buffID);
	return buff && buff->activated;
}

void PartyEvaluation::collectTraits(const std::vector<Ref<CatData>>& heroes) {
	bool isInHarmony = false;
	for (const Ref<CatData>& hero : heroes) {
		const std::vector<Ref<Trait>> own = hero->activeTraits();
		traits.insert(traits.end(), own.begin(), own.end());
		isInHarmony |= !own.empty() && own.front()->id == "harmonize";
	}
	// Reads from a copy, because appending to the vector that is being read would invalidate its
	// iterators. Harmony doubles the traits once, however many heroes bring it.
	if (isInHarmony) std::ranges::copy_if(std::vector(traits), std::back_inserter(traits), harmonizes);
}

// One hero's skill covers one requirement: a quest that asks twice needs two.
void PartyEvaluation::coverSkills(const std::vector<Ref<Skill>>& required, const std::vector<Ref<CatData>>& heroes) {
	std::vector<Ref<Skill>> unused;
	for (const Ref<CatData>& hero : heroes) std::ranges::copy(hero->learnedSkills(), std::back_inserter(unused));
	for (const Ref<Skill>& skill : required) {
		const auto match = std::ranges::find(unused, skill);
		isSkillCovered.push_back(match != unused.end());
		if (match == unused.end()) {
			remainingSkills.push_back(skill);
		} else {
			// A used skill is taken out, so that it can't cover a second requirement.
			unused.erase(match);
		}
	}
}

void PartyEvaluation::handleBuffs(const QuestType& quest) {
	// A quest of 60 minutes with one potionmaster takes 60 * 0.5 * 0.85 = 25.5; without the potion
	// that trait changes nothing.
	if (buffHelps("SpeedPotion", quest)) duration *= 0.5f * perTrait("potionmaster", 0.85f);
	if (buffHelps("LearningPotion", quest)) bonusExp *= 1.5f;
	if (buffHelps("GoldShovel", quest)) bonusGold *= 1.5f;
	if (buffHelps("ForgedPapers", quest)) materialRatio *= 0.5f;
}

void PartyEvaluation::handleTraits(const QuestType& quest) {
	bonusGold *= perTrait("lucky", 1.1f) * perTrait("mercenary", 1.15f) * perTrait("scavenger", 1.2f);
	bonusExp *= perTrait("holyaura", 1.2f);
	duration *= perTrait("attackplan", 0.9f);
	if (hasTrait("smuggler")) materialRatio *= 0.5f;

	// Harmony counts here too: a single dynamicduo is then listed twice and reaches the pair.
	int bonusPercent = countTrait("dynamicduo") >= 2 ? 20 : 0;
	if (quest.slots == 1) {
		bonusExp *= perTrait("quicklearner", 1.1f);
		// A lonetiger shuts out the speedrunner's bonus, even when the levels are met.
		if (hasTrait("lonetiger")) {
			bonusPercent += 10;
		} else if (hasTrait("speedrunner") && hasLevelReq) {
			bonusExp *= 1.5f;
		}
	} else {
		bonusExp *= perTrait("guildbanner", 1.1f);
		bonusPercent += 10 * countTrait("goodfriend");
		duration *= perTrait("captain", 0.8f);
	}

	// These two look at the time that all the others have left.
	for (int tellers = countTrait("fortuneteller"); tellers > 0 && duration > 60; --tellers) duration *= 0.75f;
	if (duration > 30) bonusPercent += 15 * countTrait("enduring");
	shares.traits = static_cast<float>(bonusPercent);
}

// The chance before it is cut to whole percents and to the best one.
float PartyEvaluation::calculateStats(const QuestType& quest, int levels) {
	const int half = (100 - quest.m_BasePercent) / 2;
	// At least 1, to avoid dividing by zero. A quest that asks for no skills then counts as 1 of 1
	// covered and gets the full share.
	const int asked = std::max(1, static_cast<int>(isSkillCovered.size()));
	const int covered = asked - static_cast<int>(remainingSkills.size());
	const int levelsAsked = std::max(1, quest.level * quest.slots);
	const auto fraction = [](int above, int below) { return static_cast<float>(above) / static_cast<float>(below); };
	// With a base of 40, half is 30. Two of three skills give 20, and 20 of 30 levels give another
	// 20, so the chance is 80 before traits.
	shares.skills = fraction(half * covered, asked);
	shares.levels = fraction(half * levels, levelsAsked);
	// As one fraction, or a third and two thirds might add up to a hair less than a whole percent.
	return fraction(half * (covered * levelsAsked + levels * asked), asked * levelsAsked) + shares.base + shares.traits;
}

// The traits that shorten a quest by its chance.
void PartyEvaluation::hurry(float rawChance) {
	duration *= perTrait("rusher", rushFactor(rawChance));
	if (succesRate == bestChance) duration *= perTrait("executor", 0.75f);
}

int PartyEvaluation::countTrait(std::string_view id) const {
	return static_cast<int>(std::ranges::count_if(traits, [id](const Ref<Trait>& trait) { return trait->id == id; }));
}

float PartyEvaluation::perTrait(std::string_view id, float factor) const {
	// Without the trait the exponent is 0 and the factor 1, so callers needn't check; two of
	// "lucky" give 1.1 * 1.1 = 1.21.
	return std::pow(factor, static_cast<float>(countTrait(id)));
}
