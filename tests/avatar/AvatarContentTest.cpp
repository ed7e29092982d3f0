#include "avatar/editor/AvatarDraft.h"
#include "core/rewards/TicketRandomizer.h"
#include "core/settings/GarrisonSettings.h"
#include "quests/reputation/ReputationSettings.h"
#include "shop/ShopDatabase.h"
#include "tests/GameTest.h"

#include <ranges>

using AvatarContent = GameTest;

namespace {
using Unlock = PlayerCatPart::UnlockType;

// The unlock ids that the content gives away, by the way in which they are had.
std::map<Unlock, std::set<std::string>> givenAway() {
	std::map<Unlock, std::set<std::string>> ids;
	for (const Ref<ShopItem>& item : Assets::all<ShopItem>()) {
		if (item->isRemembered() && item->id().starts_with("playercat_")) ids[Unlock::ShopItem].insert(item->id());
		const bool bringsParts =
		    item->redeemType == ShopItem::RedeemType::OutfitBundle || item->itemName.starts_with("playercat_");
		if (!bringsParts) continue;
		for (const auto id : std::views::split(item->itemName, ':')) ids[Unlock::Event].emplace(id.begin(), id.end());
	}
	// A bundle may hold a part that is also sold by itself.
	for (const std::string& id : ids[Unlock::ShopItem]) ids[Unlock::Event].erase(id);
	for (const auto& outfit : Assets::settings<GarrisonSettings>().m_boxOutfits)
		ids[Unlock::OutfitBox].insert(outfit.id);
	const ReputationSettings& guilds = ReputationSettings::instance();
	for (const Guild guild : {Guild::Whiskers, Guild::Mighty, Guild::Zen}) {
		for (const int level : guilds.GetAllRewardLevels(guild)) {
			for (const ReputationReward* reward : guilds.GetAllRewardsAtLevel(level, guild))
				if (reward->rewardId.starts_with("playercat_")) ids[Unlock::Reputation].insert(reward->rewardId);
		}
	}
	return ids;
}
} // namespace

// That each part can be worn is PlayerCatTest's to show.
TEST_F(AvatarContent, WhatIsGivenAwayIsAPartAndEachPartIsGivenAway) {
	std::map<Unlock, std::set<std::string>> parts;
	for (const CustomizePart kind : AvatarDraft::kinds) {
		for (const PlayerCatPart& part : PlayerCatSpriteDatabase::instance().GetAllPartsOfType(kind))
			parts[part.unlockType].insert(part.unlockableID);
	}
	for (const char* kept : {"playercat_outfit_Harvester_Blue", "playercat_weapon_Pitchfork_Brown"})
		EXPECT_EQ(parts[Unlock::Event].erase(kept), 1u) << "some garrisons have it";
	for (const auto& [way, ids] : givenAway()) EXPECT_EQ(ids, parts[way]) << enumText(way);
}

// Tiffany's plush is earned with the fiftieth box, and nobody can buy one who has all that it may hold.
TEST_F(AvatarContent, HardlyAnybodyHasAllOutfitsBeforeTheFiftiethBox) {
	std::vector<int> tickets;
	for (const auto& outfit : GarrisonSettings::instance().m_boxOutfits) tickets.push_back(outfit.tickets);
	constexpr int players = 5000;
	int unlucky = 0;
	for (int player = 0; player < players; ++player) {
		std::set<int> owned;
		for (int box = 1; box < 50; ++box) owned.insert(TicketRandomizer::Random(tickets));
		if (owned.size() == tickets.size()) ++unlucky;
	}
	EXPECT_LT(unlucky, players / 50);
}
