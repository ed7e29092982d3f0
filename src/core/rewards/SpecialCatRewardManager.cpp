/*
 * Keeps promised heroes as a queue of strings in the player's record. Each call of giveBox() takes
 * the oldest one out, splits it into its fields and has TheRedeemer hand the hero over.
 */
#include "core/rewards/SpecialCatRewardManager.h"

#include "core/Player.h"
#include "core/rewards/TheRedeemer.h"
#include "shop/ShopDatabase.h"

#include <sstream>

LISTED(SpecialCatRewardManager)

void SpecialCatRewardManager::giveSpecialCat(const std::string& extra) {
	if (!extra.empty()) Player::instance().m_promisedHeroes.push_back(extra);
}

void SpecialCatRewardManager::giveBox() {
	std::vector<std::string>& promised = Player::instance().m_promisedHeroes;
	if (promised.empty()) return m_nextStoryQuestPopup();
	// Copied, since a reference to the first entry would no longer hold this promise after the
	// erase.
	const std::string extra = promised.front();
	promised.erase(promised.begin());
	Log::info("SpecialCatRewardManager - giveBox - ", extra);
	std::istringstream fields(extra);
	std::string boxName, contractName, catID;
	// "box:contract:hero" is cut at the first two colons, and the last field takes the rest of the
	// line.
	std::getline(std::getline(std::getline(fields, boxName, ':'), contractName, ':'), catID);
	giveCat(boxName, contractName, catID);
}

void SpecialCatRewardManager::giveCat(const std::string& boxName, const std::string& contractName,
                                      const std::string& catID) {
	TheRedeemer::RedeemContractWithID(catID, ShopDatabase::GetItemByID(boxName),
	                                  ShopDatabase::getContract(contractName));
}
