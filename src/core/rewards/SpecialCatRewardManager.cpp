#include "core/rewards/SpecialCatRewardManager.h"

#include "core/rewards/TheRedeemer.h"
#include "engine/data/Preferences.h"
#include "shop/ShopDatabase.h"

#include <sstream>

LISTED(SpecialCatRewardManager)

namespace {
constexpr const char* s_pendingKey = "SpecialCatRewards"; // a line each
} // namespace

void SpecialCatRewardManager::giveSpecialCat(const std::string& extra) {
	Preferences& kept = Preferences::instance();
	kept.set(s_pendingKey, kept.text(s_pendingKey) + extra + "\n");
}

bool SpecialCatRewardManager::hasPendingBox() { return !Preferences::instance().text(s_pendingKey).empty(); }

void SpecialCatRewardManager::giveBox() {
	const std::string pending = Preferences::instance().text(s_pendingKey);
	if (pending.empty()) return m_nextStoryQuestPopup();
	const std::size_t end = pending.find('\n');
	Preferences::instance().set(s_pendingKey, pending.substr(end + 1));
	const std::string extra = pending.substr(0, end);
	Log::info("SpecialCatRewardManager - giveBox - ", extra);
	std::istringstream fields(extra);
	std::string boxName, contractName, catID;
	std::getline(std::getline(std::getline(fields, boxName, ':'), contractName, ':'), catID);
	giveCat(boxName, contractName, catID);
}

void SpecialCatRewardManager::giveCat(const std::string& boxName, const std::string& contractName,
                                      const std::string& catID) {
	TheRedeemer::RedeemContractWithID(catID, ShopDatabase::GetItemByID(boxName),
	                                  ShopDatabase::getContract(contractName));
}
