/*
 * Plays the raising of a hero's rank through its popups, and looks at the cards of the heroes
 * found in boxes. The first play pays for one rank, then for two at once, then tries with too
 * little left, and each stage goes on from the rank that the last one reached. A listener gathers
 * the ranks on the way, to be compared with the hero's own data.
 */
#include "core/Player.h"
#include "core/settings/GarrisonSettings.h"
#include "engine/interface/Button.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/evolve/UpgradeCatPopup.h"
#include "tests/play/TileOf.h"

#include <gtest/gtest.h>

PLAY(HelpsAHeroToRise) {
	play.open("Game");
	GarrsionData& garrison = Player::instance().garrison;
	const Ref<CatData> bram = Player::instance().cats.getCat(0);
	std::vector<CatSettings::Rank> reached;
	UpgradeCatPopup::OnCatEvolved.add([&reached](CatSettings::Rank rank) { reached.push_back(rank); });

	// The gold decides how far the offer goes: 500 pays for one rank, which takes one ember, so
	// the second ember is left over.
	garrison.setGold(500);
	garrison.setAmount(RewardEnum::SoulRed, 2);
	lazy<UpgradeCatPopup>()->Show(bram->id);
	play.wait(1);
	play.picture("evolve");
	play.tap("Offer/Buttons/All");
	play.wait(0.5);
	EXPECT_EQ(play.label("UpgradeCatMaxPopup/Panel/Rank"), "Rank 1 -> 2");
	play.tap("UpgradeCatMaxPopup/Panel/Evolve"); // as the other button does
	play.wait(2);
	play.picture("evolving");
	play.press(Key::Escape);
	play.tap("UpgradeCatPopup/Panel"); // too late to change one's mind
	EXPECT_EQ(bram->catTypeID, "knight_common") << "nothing is paid before the light is gone";
	play.waitFor("Panel/News");
	play.wait(0.5);
	play.picture("evolved");
	play.wait(4);
	EXPECT_EQ(bram->catTypeID, "knight_common1");
	EXPECT_EQ(garrison.Gold(), 0);
	EXPECT_EQ(garrison.amount(RewardEnum::SoulRed), 1);

	// All the way up for all that the player has.
	garrison.setGold(10000);
	// The two ranks cost 7000 gold and 6 embers together, so 3000 gold and no ember remain.
	garrison.setAmount(RewardEnum::SoulRed, 6);
	lazy<UpgradeCatPopup>()->Show(bram->id);
	play.waitFor("Offer/Buttons/All");
	play.tap("Offer/Buttons/All");
	play.wait(0.5);
	play.picture("highest");
	EXPECT_EQ(play.label("UpgradeCatMaxPopup/Panel/Rank"), "Rank 2 -> 4");
	play.tap("UpgradeCatMaxPopup/Panel/Evolve");
	play.wait(9);
	play.picture("evolved-twice");
	EXPECT_EQ(bram->catTypeID, "knight_rare1");
	EXPECT_EQ(bram->getOutfit(), "knight_epic");
	EXPECT_EQ(garrison.Gold(), 3000);
	EXPECT_EQ(garrison.amount(RewardEnum::SoulRed), 0);
	// A purchase of two ranks still reports each of them, so two purchases give three entries.
	EXPECT_EQ(reached, (std::vector{CatSettings::Rank::Common1, CatSettings::Rank::Rare, CatSettings::Rank::Rare1}));

	lazy<UpgradeCatPopup>()->Show(bram->id);
	play.wait(1);
	play.picture("too-dear");
	EXPECT_FALSE(play.find("Offer/Buttons/Evolve")->find<Button>()->isWithinReach());
	EXPECT_FALSE(play.sees("Offer/Buttons/All"));
	// The button answers a tap even when out of reach, by saying what is lacking.
	play.tap("Offer/Buttons/Evolve");
	play.wait(0.5);
	play.picture("embers-missing");
	EXPECT_EQ(play.label("GlobalErrorTooltipManager/Message/Bubble"), "You need more embers.");
	EXPECT_NE(tileOf(play, "Red Embers"), "");
}

PLAY(LooksAtTheHeroesOfTheBoxes) {
	play.open("Game");
	const Ref<Object> grid = play.show("HeroCardSheet")->find("Cards");
	for (const EventBoxCat& hero : GarrisonSettings::instance().m_eventCatsInBoxes) {
		if (hero.eventID != "NONE") continue;
		const Ref<Object> card = copy(Assets::find<Template>("HeroListCard")->object(), grid);
		// The card takes the hero's id as its name, so that a path such as mage_common/Card leads
		// to it.
		card->setName(hero.catID);
		card->find<StoneCatCard>()->setCatByType(CatTypeDatabase::instance().getCatType(hero.catID));
	}
	play.wait(1);
	play.picture("box-heroes");
	play.tap("mage_common/Card/Gifts/Trait");
	play.wait(0.5);
	play.picture("trait");
	EXPECT_NE(play.label("TooltipManager/Edges/Bubble"), "");
}
