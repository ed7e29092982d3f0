/*
 * Works out each hero's fighting values in party order: base damage from the terms, then the
 * effect of its own trait, or for a harmonizer the effects of the party's traits. One count of
 * generators runs through the party, so the order decides who gives 3 energy and who 2.
 */
#include "battle/rules/HeroPower.h"

#include "heroes/definitions/CatType.h"

#include <algorithm>

namespace {
struct TraitEffect {
	std::string_view trait;
	float attack, ultimate;
	bool charges, generates;
};
constexpr TraitEffect traitEffects[] = {
    {"alphaleader", 5, 1.25f, true, true},  {"warhero", 9.5f, 1.3f, true, false}, {"fighter", 9, 1.3f, false, false},
    {"generator", 0.9f, 0.9f, false, true}, {"recharger", 1, 1, true, false},
};

// The party's first generator gives more than the others.
void makeGenerator(HeroPower& hero, int& numberOfGenerators) {
	hero.m_generateAmount = numberOfGenerators++ == 0 ? 3 : 2;
}

void applyTrait(HeroPower& hero, int& numberOfGenerators) {
	const TraitEffect* effect = std::ranges::find(traitEffects, hero.trait, &TraitEffect::trait);
	// No trait, or one that isn't in the table, leaves the base values as they are.
	if (effect == std::end(traitEffects)) return;
	hero.m_dps *= effect->attack;
	hero.m_ultDmg *= effect->ultimate;
	hero.m_isCharged = effect->charges;
	if (effect->generates) makeGenerator(hero, numberOfGenerators);
}

// A harmonizer learns from everybody, also from those whose own trait doesn't work yet.
void harmonize(HeroPower& hero, const std::vector<Ref<CatType>>& party, float catDPS, int& numberOfGenerators) {
	for (const Ref<CatType>& member : party) {
		// Read without asking hasTraits(), so each member's type must list at least one trait.
		const std::string& trait = member->traits.front()->id;
		if (trait == "fighter") {
			// Set rather than multiplied, so a second fighter adds no attack. The ultimate does
			// grow with each: by 1.69 for two.
			hero.m_dps = catDPS * 10;
			hero.m_ultDmg *= 1.3f;
		}
		if (trait == "warlord") hero.trait = trait;
		if (trait == "recharger") hero.m_isCharged = true;
		if (trait == "generator") makeGenerator(hero, numberOfGenerators);
	}
}
} // namespace

std::vector<HeroPower> HeroPower::ofParty(const std::vector<Ref<CatType>>& party, const BattleTerms& terms) {
	std::vector<HeroPower> powers;
	int numberOfGenerators = 0;
	for (const Ref<CatType>& type : party) {
		HeroPower hero{.m_dps = terms.catDPS, .m_ultDmg = terms.ultimateDamage(type->grade)};
		if (type->hasTraits()) hero.trait = type->traits.front()->id;
		hero.trait == "harmonize" ? harmonize(hero, party, terms.catDPS, numberOfGenerators)
		                          : applyTrait(hero, numberOfGenerators);
		powers.push_back(hero);
	}
	// Done once all heroes are made, so that an alphaleader late in the party also helps those
	// before it.
	if (std::ranges::count(powers, "alphaleader", &HeroPower::trait) > 0) {
		for (HeroPower& hero : powers) hero.m_isCharged = true;
	}
	return powers;
}
