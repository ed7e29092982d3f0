#pragma once

#include "engine/interface/AuthoredEvent.h"
#include "engine/scene/Component.h"

#include <string>

// Keeps the heroes that special rewards promised, and lets one in whenever a dialog that tells of them is over.
// Promises wait in line, and outlast the game.
class SpecialCatRewardManager : public Component {
public:
	// The shop item of the box, the contract and the hero's type, joined by colons.
	static void giveSpecialCat(const std::string& extra);
	static bool hasPendingBox();

	// Without a promise to keep, the story goes on.
	void giveBox();
	static void giveCat(const std::string& boxName, const std::string& contractName, const std::string& catID);

private:
	AuthoredEvent<> m_nextStoryQuestPopup;

	FIELDS(SpecialCatRewardManager, m_nextStoryQuestPopup)
	OPERATIONS(SpecialCatRewardManager, giveBox)
};
