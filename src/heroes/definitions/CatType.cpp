/*
 * Answers what a hero is at one rank: its ids and title, the skills, traits and looks it has
 * reached, and the definition of its next rank. Looks build on each other: the reached ones give
 * the current one, whose pack id fetches the sprites through CatTypeDatabase.
 */
#include "heroes/definitions/CatType.h"

#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "heroes/CatTypeDatabase.h"

#include <algorithm>

LISTED(CatType)

const std::string& CatType::titleOf(std::string_view hero) {
	return ReadXML::getString(ReadXML::Cats, joined(ZevUtil::getStartString(std::string(hero)), "_name"));
}

// Only the first letter is lowered: "knight" at Common gives "knight_common".
std::string CatType::idAt(const std::string& hero, CatSettings::Rank rank) {
	std::string word = enumText(rank);
	word.front() = static_cast<char>(std::tolower(word.front()));
	return joined(hero, "_", word);
}

std::string CatType::withRank(const std::string& typed) {
	// Without a space, find gives npos, the greatest value, so min takes the whole text and the
	// rest is empty.
	const std::size_t end = std::min(typed.find(' '), typed.size());
	const std::string id = typed.substr(0, end);
	// "knight 5" becomes "knight_common 5"; "knight_rare 5" already names a rank and stays as it
	// is.
	return id.find('_') != id.npos ? typed : idAt(id, CatSettings::Rank::Common) + typed.substr(end);
}

Ref<CatType> CatType::next() const {
	return evolutionType.empty() ? Ref<CatType>() : CatTypeDatabase::instance().getCatType(evolutionType);
}

// Below the highest rank only the first skill counts, so the list must not be empty.
std::vector<Ref<Skill>> CatType::learnedSkills() const { return hasLearned(1) ? skills : std::vector{skills.front()}; }

std::vector<Ref<Trait>> CatType::activeTraits() const { return hasTraits() ? traits : std::vector<Ref<Trait>>(); }

std::vector<Ref<CatOutfit>> CatType::reachedOutfits() const {
	std::vector<Ref<CatOutfit>> reached;
	std::ranges::copy_if(m_outfits, std::back_inserter(reached), [&](const Ref<CatOutfit>& outfit) {
		// Relies on the ranks being declared in rising order.
		return outfit->outfitType == CatOutfit::OutfitType::Evolution && outfit->evolution <= rank;
	});
	return reached;
}

Ref<CatOutfit> CatType::GetCurrentEvolutionOutfit() const {
	const std::vector<Ref<CatOutfit>> reached = reachedOutfits();
	// The copy keeps the order of m_outfits, so the last one is the highest only if that list
	// rises by rank.
	return reached.empty() ? Ref<CatOutfit>() : reached.back();
}

Ref<CatOutfit> CatType::GetOutfitFromName(std::string_view id) const {
	const auto found = std::ranges::find_if(
	    m_outfits, [&](const Ref<CatOutfit>& outfit) { return outfit->spritePackID.find(id) != std::string::npos; });
	if (found != m_outfits.end()) return *found;
	return m_outfits.empty() ? Ref<CatOutfit>() : m_outfits.front();
}

// Needs at least one Evolution look at or below this rank, since its pack id is read straight
// away.
Ref<RunningTask> CatType::getSpritePack(Action<Ref<CatSpritePack>> callback) const {
	return getSpritePack(std::move(callback), GetCurrentEvolutionOutfit()->spritePackID);
}

Ref<RunningTask> CatType::getSpritePack(Action<Ref<CatSpritePack>> callback, const std::string& packId) const {
	return CatTypeDatabase::instance().getSpritePack(std::move(callback), packId);
}
