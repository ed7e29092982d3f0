#include "core/rewards/SpecialCatRewardManager.h"

#include "engine/data/Preferences.h"

namespace {
constexpr const char* s_pendingKey = "SpecialCatRewards"; // a line each
} // namespace

void SpecialCatRewardManager::giveSpecialCat(const std::string& extra) {
	Preferences& kept = Preferences::instance();
	kept.set(s_pendingKey, kept.text(s_pendingKey) + extra + "\n");
}

bool SpecialCatRewardManager::hasPendingBox() { return !Preferences::instance().text(s_pendingKey).empty(); }
