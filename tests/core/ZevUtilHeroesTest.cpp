#include "core/ZevUtil.h"
#include "engine/base/Clock.h"
#include "heroes/evolve/EvolveCost.h"
#include "tests/heroes/HeroesTest.h"

TEST_F(HeroesTest, HeroesAreCountedOnceWhateverTheirRank) {
	EXPECT_EQ(ZevUtil::getTotalCats(), static_cast<int>(CatTypeDatabase::instance().getBaseTypes().size()));
	roster().GenerateNewCat("willow_common");
	roster().GenerateNewCat("willow_common1");
	EXPECT_EQ(ZevUtil::getCollectedUniqueCats(), 1);
	EXPECT_EQ(ZevUtil::getCollectedUniqueCats(Player::instance()), 2) << "Will's name is in Willow's";
	EXPECT_TRUE(ZevUtil::getCatAnyTypeCollected("willow_epic"));
	EXPECT_FALSE(ZevUtil::getCatAnyTypeCollected("will_common"));
}

TEST_F(HeroesTest, OnlyHeroesWhoAreFreeAndPaidForCanRise) {
	const Ref<CatData> free = roster().GenerateNewCat("knight_common"), busy = roster().GenerateNewCat("knight_common");
	roster().GenerateNewCat("knight_epic");
	busy->taskId = 1;
	GarrsionData& garrison = Player::instance().garrison;
	const EvolveCost cost = EvolveCost::of(CatSettings::Grade::Common);
	garrison.setAmount(type("knight_common")->m_materialType, cost.GetRealSoulCost(CatSettings::Rank::Common1));
	garrison.setGold(cost.GetRealGoldCost(CatSettings::Rank::Common1) - 1);
	EXPECT_TRUE(ZevUtil::getUpgradeableCatList().empty());
	garrison.add(RewardEnum::Gold, 1);
	EXPECT_EQ(ZevUtil::getUpgradeableCatList(), std::vector{free->id});
}

TEST_F(HeroesTest, LooksCanBeWornWhenTheyWereBoughtOrCouldBe) {
	Clock::set(DateTime(2026, 2, 14));
	const Ref<CatType> poppy = type("poppy_common");
	const std::vector<Ref<CatOutfit>> own = poppy->m_outfits;
	std::array<CatOutfit, 5> more;
	const auto name = [](CatOutfit& outfit, const char* id, CatOutfit::OutfitType type, const char* event = "") {
		outfit.spritePackID = id;
		outfit.outfitType = type;
		outfit.eventID = event;
	};
	name(more[0], "found", CatOutfit::OutfitType::Unlock);
	name(more[1], "bought", CatOutfit::OutfitType::ShopItem, "Halloween_2");
	name(more[2], "in season", CatOutfit::OutfitType::ShopItem, "Valentine_1");
	name(more[3], "out of season", CatOutfit::OutfitType::ShopItem, "Easter_1");
	name(more[4], "not earned", CatOutfit::OutfitType::Formula);
	for (CatOutfit& outfit : more) poppy->m_outfits.emplace_back(outfit);
	Player::instance().garrison.addBoughtItem("outfit_bought");

	const auto looks = [&](bool showEvents) {
		std::vector<std::string> ids;
		for (const auto& outfit : ZevUtil::getUnlockedOutfits("poppy_common", showEvents, true))
			ids.push_back(outfit->spritePackID);
		return ids;
	};
	EXPECT_EQ(looks(false), (std::vector<std::string>{"found", "bought"}));
	EXPECT_EQ(looks(true), (std::vector<std::string>{"found", "bought", "in season"}));
	EXPECT_EQ(ZevUtil::getUnlockedOutfits("poppy_common", false, false).size(), own.size() + 2);
	poppy->m_outfits = own;
	Clock::release();
}

TEST_F(HeroesTest, SkillsAndTraitsAreFoundOnceTheyWork) {
	for (const char* id : {"poppy_common", "poppy_rare", "poppy_epic"}) roster().GenerateNewCat(id);
	const auto all = roster().getAllCats();
	const std::string second = type("poppy_epic")->skills.at(1)->id, trait = type("poppy_epic")->traits.at(0)->id;
	EXPECT_EQ(ZevUtil::GetAllCatDataWithSkill(second, all), std::vector{all[2]});
	EXPECT_EQ(ZevUtil::GetAllCatDataWithTrait(trait, all), (std::vector{all[1], all[2]}));
	EXPECT_EQ(ZevUtil::GetAllCatDataWithSkill("", all), all);
}
