/*
 * Builds the hall of another player out of plain strings. created() ties the avatar to this hall
 * and spawns its figure. SetPlayerCatFromProps() dresses that figure from `props`, so the map has
 * to be filled and the figure spawned before the call. AddCatFromString() adds one walking hero at
 * a time and does not touch the avatar.
 */
#include "hall/MultiplayerMainHall.h"

#include "avatar/PlayerCat.h"
#include "core/texts/ReadXML.h"
#include "engine/base/Unicode.h"
#include "engine/interface/Label.h"
#include "heroes/CatData.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/life/WorldPlayerCat.h"

LISTED(MultiplayerMainHall)

void MultiplayerMainHall::created() {
	WorldPlayerCat& host = *m_worldPlayerCat;
	host.m_mainhall = this;
	host.m_usePlayerQuotes = false;
	host.SpawnCat(false);
	host.m_catName->setEnabled(false); // it holds the visitor's own name
	AddToSortingGroup(host.m_playerCat->m_sortingGroup);
}

void MultiplayerMainHall::SetPlayerCatFromProps() {
	constexpr int quotes = 3, longestQuote = 80;
	m_worldPlayerCat->m_playerCat->SetCatFromIds(prop("face", "Standard01_Blue"), prop("base", "Plain_Gray"),
	                                             prop("item", "item_empty"), prop("outfit", "outfit_empty"),
	                                             prop("tail", "Plain_Gray_regular"), prop("weapon", "weapon_empty"));
	// A second call thus replaces the quotes instead of adding three more.
	m_worldPlayerCat->m_quotes.clear();
	for (int i = 0; i < quotes; ++i) {
		const std::string& usual = ReadXML::getString(ReadXML::Game, joined("profile_defQuote", i));
		// The keys count from 1 but the usual texts from 0: for i = 0, "quote1" is looked up and
		// "profile_defQuote0" stands in for it.
		m_worldPlayerCat->m_quotes.push_back(Unicode::firstLetters(prop(joined("quote", i + 1), usual), longestQuote));
	}
}

std::string MultiplayerMainHall::prop(const std::string& key, const std::string& otherwise) const {
	const auto found = props.find(key);
	// An entry that is there but empty counts as missing.
	return found == props.end() || found->second.empty() ? otherwise : found->second;
}

void MultiplayerMainHall::AddCatFromString(const std::string& catType, const std::string& displayName,
                                           std::string outfitId) {
	constexpr std::string_view packPrefix = "CatSpritePack_";
	CatTypeDatabase& types = CatTypeDatabase::instance();
	if (!types.knows(catType)) return;
	// The search starts afresh after each cut, so the prefix goes wherever it stands:
	// "CatSpritePack_Pirate" becomes "Pirate".
	for (auto at = outfitId.find(packPrefix); at != outfitId.npos; at = outfitId.find(packPrefix))
		outfitId.erase(at, packPrefix.size());

	CatData hero(*types.getCatType(catType), displayName, outfitId);
	const Ref<Cat> cat = Cat::Instantiate(hero);
	cat->object()->setName("Cat " + hero.Name());
	cat->catName->setEnabled(true);
	cats.push_back(cat);
	NewCatAdded(cat);
}
