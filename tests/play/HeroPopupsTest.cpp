/*
 * Checks the preview of a single hero and the picker in which heroes are chosen to be given up.
 * The picker's test builds a roster in which some heroes have several faults at once, then taps
 * cards and reads the refusals. Confirmed choices are gathered in answers through the callback,
 * which shows both what was chosen and that a cancelled picker reports nothing.
 */
#include "core/Player.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/popups/CatPopup.h"
#include "heroes/popups/CatSelect_Popup.h"
#include "heroes/popups/LookDisplay.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

PLAY(PreviewsAHero) {
	play.open("Game");
	lazy<CatPopup>()->ShowFromCatTypeId("of_a_later_version", false);
	EXPECT_FALSE(play.sees("CatPopup/Panel"));

	// The two calls follow each other without a wait. The second must replace the figure of the
	// first, which is why exactly one Cat may stand in the niche.
	lazy<CatPopup>()->ShowFromCatTypeId("nyx_epic", true);
	lazy<CatPopup>()->ShowFromPackID(CatTypeDatabase::instance().getCatType("mage_common"), "mage_pumpkin", false);
	play.wait(1);
	play.picture("preview");
	const Ref<Object> niche = play.find("CatPopup/Panel/Look");
	EXPECT_EQ(niche->findAllBelow<Cat>().size(), 1u);
	EXPECT_FALSE(niche->find<LookDisplay>()->m_cat->m_catMaterial);
	EXPECT_EQ(play.label("CatPopup/Panel/Title"), "Isolde");
	EXPECT_EQ(play.label("Look/Caption"), "Look");
	EXPECT_TRUE(play.sees("Caption/Season"));

	play.press(Key::Escape);
	play.wait(0.1);
	EXPECT_TRUE(niche->findAllBelow<Cat>().empty());
}

PLAY(PicksHeroesToGiveUp) {
	play.open("Game");
	CatCollection& roster = Player::instance().cats;
	// Eleven recruits join the three heroes of a new game, so the IDs run from 0 to 13.
	for (const char* hero : {"poppy", "pim", "barley", "maren", "wick", "mags", "nyx", "ken", "lyra", "fendo", "dante"})
		roster.GenerateNewCat(joined(hero, "_common 3"));
	for (const int id : roster.getFavoriteCatIDs()) roster.removeFavorite(id);
	// Each has all the faults of those after it.
	for (const int id : {2, 3}) roster.addFavorite(id);
	// Hero 2 is a first hero, a favourite, busy and too low in level, while hero 5 only lacks the
	// level. The loop of refusals below thus checks which reason is named first.
	for (const int id : {2, 3, 4}) roster.getCat(id)->taskId = 99;
	for (const int id : {2, 3, 4, 5}) roster.getCat(id)->setLevel(2);
	std::vector<Ref<CatData>> heroes;
	for (int id = 0; id < 14; ++id) heroes.push_back(roster.getCat(id));
	std::vector<std::vector<int>> answers;
	const auto ask = [&] {
		lazy<CatSelect_Popup>()->Show(heroes, 2, 3, [&](std::vector<int> ids) { answers.push_back(ids); });
		play.wait(1);
	};
	// A page has twelve cards, numbered from 1. Hero 13 is on card 13 % 12 + 1 = 2 of the second
	// page, the same card that shows hero 1 on the first.
	const auto card = [](int id) { return joined("Cards/ChoiceCard", id % 12 + 1); };

	ask();
	for (const auto& [id, reason] : {std::pair{2, "first heroes"}, {3, "favourite"}, {4, "busy"}, {5, "needs level"}}) {
		play.tap(card(id));
		play.wait(0.4);
		EXPECT_NE(play.label("CatSelect_Popup/Panel/Message").find(reason), std::string::npos) << reason;
	}
	play.picture("picker-refusal");
	EXPECT_EQ(play.label("Panel/Chosen"), "0 of 2 chosen");

	// Only two are wanted, so the third tap chooses nobody and hero 8 is dimmed until the others
	// are given back.
	for (const int id : {6, 7, 8}) play.tap(card(id));
	play.wait(0.5);
	play.picture("picker-full");
	EXPECT_TRUE(play.sees(card(8) + "/Front/Busy/Dim"));
	for (const int id : {6, 7}) play.tap(card(id));
	EXPECT_FALSE(play.sees(card(8) + "/Front/Busy/Dim"));
	play.tap("Panel/Pager/Right");
	play.tap(card(13));
	play.press(Key::Left);
	EXPECT_FALSE(play.sees(card(1) + "/Front/Chosen")) << "the mark belongs to the hero, not to the card";
	play.tap(card(6));
	play.tap("Panel/Confirm");
	// The answer keeps the order of choosing, not that of the IDs.
	EXPECT_EQ(answers, (std::vector<std::vector<int>>{{13, 6}}));

	ask();
	EXPECT_EQ(play.label("Panel/Chosen"), "0 of 2 chosen");
	play.tap(card(6));
	play.press(Key::Escape);
	EXPECT_EQ(answers.size(), 1u);
}
