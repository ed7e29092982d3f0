#pragma once

#include "engine/interface/AuthoredEvent.h"
#include "engine/scene/Component.h"

#include <string>

// Lets in the heroes that special rewards have promised, one whenever a dialog that tells of them is over. Until then
// they wait in the player's record.
class SpecialCatRewardManager : public Component {
public:
	// The shop item of the box, the contract and the hero's type, joined by colons. The caller saves.
	static void giveSpecialCat(const std::string& extra);

	// Without a promise to keep, the story goes on.
	void giveBox();
	static void giveCat(const std::string& boxName, const std::string& contractName, const std::string& catID);

private:
	AuthoredEvent<> m_nextStoryQuestPopup;

	FIELDS(SpecialCatRewardManager, m_nextStoryQuestPopup)
};
