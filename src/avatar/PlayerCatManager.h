#pragma once

#include "engine/data/Fields.h"

#include <array>
#include <string>

// How the player's avatar looks, what it is called and what it says.
class PlayerCatManager {
public:
	// The first look at an empty name draws one, and at empty quotes fills them in.
	std::string getCatName();
	std::array<std::string, 3>& getQuotes();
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
	std::array<std::string, 3> m_playerQuotes;
	bool m_defaultQuotesSet = false;

	FIELDS(PlayerCatManager, m_playerQuotes, m_playerCatName, m_playerCatFace, m_playerCatBase, m_playerCatTail,
	       m_playerCatItemGear, m_playerCatOutfitGear, m_playerCatWeapon, m_defaultQuotesSet, m_upwardsEars)
};
