#pragma once

#include "heroes/CatData.h"
#include "quests/QuestType.h"

// What a party makes of a quest, with the buffs that the player has switched on: the numbers with which the quest would
// run. It changes nothing, and is made anew for every change of the party.
class PartyEvaluation {
public:
	static constexpr int bestChance = 95;

	// An empty handle in the party is an empty seat.
	PartyEvaluation(const QuestType& quest, const std::vector<Ref<Skill>>& requiredSkills,
	                const std::vector<Ref<CatData>>& party);

	// Whether the buff is switched on and of use to the quest.
	static bool buffHelps(const std::string& buffID, const QuestType& quest);

	bool coversAllSkills() const { return remainingSkills.empty(); }

	int succesRate = 0; // percent
	float duration = 0; // minutes
	float bonusExp = 1; // what the pay is multiplied by
	float bonusGold = 1;
	float materialRatio = 1; // the share of the materials that is paid

	// The traits that act, each as often as it does.
	std::vector<Ref<Trait>> traits;
	std::vector<bool> isSkillCovered; // for each of the required skills
	std::vector<Ref<Skill>> remainingSkills;
	bool hasLevelReq = false; // every seat has a hero of the quest's level

	// What the chance is made of, in percent: the quest's own, and up to half of the rest each for skills and levels.
	struct Shares {
		float base = 0, skills = 0, levels = 0, traits = 0;
	} shares;

private:
	void collectTraits(const std::vector<Ref<CatData>>& heroes);
	void coverSkills(const std::vector<Ref<Skill>>& required, const std::vector<Ref<CatData>>& heroes);
	void handleBuffs(const QuestType& quest);
	void handleTraits(const QuestType& quest);
	float calculateStats(const QuestType& quest, int levels);
	void hurry(float rawChance);

	int countTrait(std::string_view id) const;
	bool hasTrait(std::string_view id) const { return countTrait(id) > 0; }
	// The factor, once for each time that the party has the trait.
	float perTrait(std::string_view id, float factor) const;
};
