#include "core/ZevUtil.h"
#include "hall/alchemy/AlchemySettings.h"
#include "tests/GameTest.h"

// Else a price could be asked for that is never taken.
TEST_F(GameTest, AllThatThePlayerHoldsCanBeTaken) {
	for (const auto& [name, number] : enumNames(RewardEnum{}).all()) {
		const auto kind = static_cast<RewardEnum>(number);
		const int before = ZevUtil::getRewardMaterial(kind);
		const bool isHeld = before >= 0 && kind != RewardEnum::SpecialCat;
		ZevUtil::setMaterial(kind, 1);
		EXPECT_EQ(ZevUtil::getRewardMaterial(kind) - before, isHeld ? 1 : 0) << name;
		ZevUtil::subtractRewardMaterial(kind, 1);
		EXPECT_EQ(ZevUtil::getRewardMaterial(kind), before) << name;
	}
}

TEST_F(GameTest, CraftablesAreCountedWhereTheyBelong) {
	using enum AlchemyCraftables;
	const struct {
		AlchemyCraftables craftable;
		int afterTwo, afterMany, capacity;
	} craftables[]{{AutoTap_Battle, 2, 1002, AlchemySettings::instance().autoTapMax},
	               {Craftable_RareEmber_Green, 2, 1002, garrison().capacity(RewardEnum::SoulGreenRare)},
	               {Green_Plishi, 2, 1002, garrison().capacity(RewardEnum::Green_Plushi)},
	               {Speed_Potion, 5, 5, 5}, // a buff has the charges of its definition
	               {Pet, -1, -1, -1}};
	for (const auto& [craftable, afterTwo, afterMany, capacity] : craftables) {
		ZevUtil::setCraftable(craftable, 2);
		EXPECT_EQ(ZevUtil::getCraftable(craftable), afterTwo) << enumText(craftable);
		ZevUtil::setCraftable(craftable, 1000);
		EXPECT_EQ(ZevUtil::getCraftable(craftable), afterMany) << enumText(craftable) << ", which is never lost";
		EXPECT_EQ(ZevUtil::getCraftableCapacity(craftable), capacity) << enumText(craftable);
	}
	EXPECT_EQ(garrison().amount(RewardEnum::SoulGreenRare), 1002);
}

TEST_F(GameTest, GuildsAreKeptApart) {
	ZevUtil::AddRepTokens(Guild::Mighty, 30);
	ZevUtil::AddBoughtRepTokens(Guild::Mighty, 5);
	ZevUtil::AddRepExp(Guild::Mighty, 1000);
	ZevUtil::SetRepLevel(Guild::Zen);
	EXPECT_EQ(garrison().amount(RewardEnum::MightyToken), 30);
	EXPECT_EQ(garrison().BoughtMightyTokens(), 5);
	EXPECT_EQ(garrison().ZenLevel(), 2);
	EXPECT_EQ(garrison().MightyLevel(), 1);
	EXPECT_TRUE(ZevUtil::IsRepRewardAvailable(Guild::Mighty));
	ZevUtil::ClaimRepReward(Guild::Mighty);
	EXPECT_FALSE(garrison().MightyRewardAvailable);

	ZevUtil::AddRepTokens(Guild::NONE, 30);
	EXPECT_EQ(ZevUtil::GetRepTokens(Guild::NONE), -1);
	EXPECT_EQ(ZevUtil::GetRepLevel(Guild::LENGTH), -1);
}
