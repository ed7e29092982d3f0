/*
 * Sorts the player's heroes into those free for a seat and those excluded, once, when the listing
 * is made. entries() then filters and orders the free ones on each call and appends the excluded
 * ones that pass the same filter. The chosen skill and trait are the state that the setters change
 * and the filter reads.
 */
#include "quests/party/HeroListing.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "heroes/definitions/Skill.h"
#include "heroes/definitions/Trait.h"
#include "quests/party/QuestPlan.h"

#include <algorithm>
#include <ranges>

HeroListing::HeroListing(const QuestPlan& plan, int seat) : m_requiredSkills(plan.requiredSkills()) {
	Player& player = Player::instance();
	// Comes before the heroes are read, so that both lists below see its effect.
	player.tasks.freeIdleHeroes();
	for (const Ref<CatData>& hero : player.cats.getUnavilableCats()) m_excluded.push_back({hero, Exclusion::OnQuest});
	for (const Ref<CatData>& hero : plan.party()) {
		if (!hero) continue;
		std::ranges::copy(hero->learnedSkills(), std::back_inserter(m_addedSkills));
		// The hero who has this very seat isn't excluded and stays on offer, though the skills
		// count as added like those of the others.
		if (hero != plan.party().at(seat)) m_excluded.push_back({hero, Exclusion::Assigned});
	}
	m_free = player.cats.getCats(player.cats.getAllCatsIDs());
	for (const Entry& entry : m_excluded) std::erase(m_free, entry.hero);

	if (!player.m_autoSkillSortingCatSelection) return;
	for (const Ref<Skill>& skill : plan.evaluation().remainingSkills) {
		// setSortingSkill() leaves the id empty when no free hero has the skill, so the loop goes
		// on to the next one until a skill sticks.
		if (m_sortingSkill.empty()) setSortingSkill(skill->id);
	}
}

std::vector<HeroListing::Entry> HeroListing::entries(bool descending) const {
	Heroes heroes = filtered(m_free);
	if (Player::instance().m_smartSorting) sortSmartly(heroes);
	// A stable sort keeps the smart order among heroes of equal priority and level, which is why
	// sortSmartly() runs before it. Descending, a hero with two asked skills at level 5 gives (-2,
	// -5) and precedes one with a single skill at level 9, (-1, -9).
	std::ranges::stable_sort(heroes, {}, [&](const Ref<CatData>& hero) {
		return std::pair(-priority(*hero), descending ? -hero->Level() : hero->Level());
	});

	std::vector<Entry> entries;
	for (const Ref<CatData>& hero : heroes) entries.push_back({hero});
	for (const Entry& entry : m_excluded) {
		if (!filtered({entry.hero}).empty()) entries.push_back(entry);
	}
	return entries;
}

void HeroListing::setSortingSkill(const std::string& id) {
	m_sortingSkill = offersSkill(id) ? id : "";
	m_sortingTrait.clear();
}

void HeroListing::setSortingTrait(const std::string& id) {
	m_sortingTrait = id;
	// The trait has to be set first, because filtered() reads it; it is taken back if nobody
	// passes together with the chosen skill.
	if (filtered(m_free).empty()) m_sortingTrait.clear();
}

bool HeroListing::offersSkill(const std::string& id) const {
	return !ZevUtil::GetAllCatDataWithSkill(id, m_free).empty();
}

std::vector<Ref<Trait>> HeroListing::offeredTraits() const {
	std::vector<Ref<Trait>> traits;
	for (const Ref<CatData>& hero : ZevUtil::GetAllCatDataWithSkill(m_sortingSkill, m_free)) {
		for (const Ref<Trait>& trait : hero->activeTraits()) {
			if (std::ranges::count(traits, trait) == 0) traits.push_back(trait);
		}
	}
	std::ranges::stable_sort(traits, {}, [](const Ref<Trait>& trait) { return trait->sortingOrder; });
	return traits;
}

HeroListing::Heroes HeroListing::filtered(Heroes heroes) const {
	return ZevUtil::GetAllCatDataWithTrait(m_sortingTrait,
	                                       ZevUtil::GetAllCatDataWithSkill(m_sortingSkill, std::move(heroes)));
}

// Heroes who bring another skill that the party lacks come first, in the order of the quest's skills.
void HeroListing::sortSmartly(Heroes& heroes) const {
	if (m_sortingSkill.empty()) return;
	// Each partition outweighs the ones before it, so going backwards lets the quest's first skill
	// decide last and count most.
	for (const Ref<Skill>& skill : m_requiredSkills | std::views::reverse) {
		// Compares counts, so a skill that is asked for twice and brought once is still lacking.
		const bool isLacking = std::ranges::count(m_addedSkills, skill) < std::ranges::count(m_requiredSkills, skill);
		if (skill->id == m_sortingSkill || !isLacking) continue;
		std::ranges::stable_partition(
		    heroes, [&](const Ref<CatData>& hero) { return std::ranges::count(hero->learnedSkills(), skill) > 0; });
	}
}

// How many of the quest's skills the hero brings.
int HeroListing::priority(const CatData& hero) const {
	if (!Player::instance().m_prioritizeSkill) return 0;
	const auto isAskedFor = [this](const Ref<Skill>& skill) { return std::ranges::count(m_requiredSkills, skill) > 0; };
	return static_cast<int>(std::ranges::count_if(hero.learnedSkills(), isAskedFor));
}
