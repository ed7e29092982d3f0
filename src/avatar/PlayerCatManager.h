#pragma once

#include "engine/data/Fields.h"
#include "engine/data/Mend.h"

#include <array>
#include <string>

// How the player's avatar looks, what it is called and what it says.
class PlayerCatManager {
public:
	using Quotes = std::array<std::string, 3>;

	// The first look at an empty name draws one.
	std::string getCatName();
	// The first look fills those that are empty.
	const Quotes& getQuotes();
	void setQuotes(const Quotes& quotes);
	// Keeps the present profile picture beside the next one.
	void SaveOldParts();

	std::string m_playerCatName;
	std::string m_playerCatFace = "Standard01_Blue";
	std::string m_playerCatBase = "Plain_Black";
	std::string m_playerCatTail = "Plain_Black_default";
	std::string m_playerCatItemGear = "item_empty";
	std::string m_playerCatOutfitGear = "outfit_empty";
	std::string m_playerCatWeapon = "weapon_empty";
	bool m_upwardsEars = false;

private:
	void mend() { Mend::counts(m_quoteChanges); }

	Quotes m_playerQuotes;
	bool m_defaultQuotesSet = false;
	int m_quoteChanges = 0; // by the player, whose deeds they are; the first look is none

	FIELDS(PlayerCatManager, m_playerQuotes, m_playerCatName, m_playerCatFace, m_playerCatBase, m_playerCatTail,
	       m_playerCatItemGear, m_playerCatOutfitGear, m_playerCatWeapon, m_defaultQuotesSet, m_upwardsEars,
	       m_quoteChanges)
};
