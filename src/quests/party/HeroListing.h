#pragma once

#include "heroes/CatData.h"

class QuestPlan;

// The heroes who are offered for one seat of a party: narrowed to a skill or a trait, the most useful first, and those
// who can't come at the end. The player's three sorting switches are read here.
class HeroListing {
public:
	CLASS_ENUM(Exclusion, NONE, OnQuest, Assigned)
	struct Entry {
		Ref<CatData> hero;
		Exclusion exclusion = Exclusion::NONE;
	};

	// Begins with the first skill that the party lacks and somebody has, unless the player has switched that off.
	HeroListing(const QuestPlan& plan, int seat);

	// How many heroes are on quests or in the party's other seats.
	int awayCount() const { return static_cast<int>(m_excluded.size()); }
	std::vector<Entry> entries(bool descending) const;

	// The empty id lets everybody through, and so does one that no free hero has. A skill clears the trait.
	void setSortingSkill(const std::string& id);
	void setSortingTrait(const std::string& id);
	const std::string& sortingSkill() const { return m_sortingSkill; }
	const std::string& sortingTrait() const { return m_sortingTrait; }

	// What is worth narrowing to: the skills of free heroes, and the traits of those who pass the skill.
	bool offersSkill(const std::string& id) const;
	std::vector<Ref<Trait>> offeredTraits() const;

private:
	using Heroes = std::vector<Ref<CatData>>;

	Heroes filtered(Heroes heroes) const;
	void sortSmartly(Heroes& heroes) const;
	int priority(const CatData& hero) const;

	Heroes m_free;
	std::vector<Entry> m_excluded;
	std::vector<Ref<Skill>> m_requiredSkills, m_addedSkills;
	std::string m_sortingSkill, m_sortingTrait;
};
