/*
 * Drives the developers' tools the way a person would: the tools are installed, the hall is
 * entered, a panel is opened by name, and then buttons are tapped and numbers typed. What the
 * tools did is read back from the one shared Player, from the log or from the labels on the page.
 * The opening helpers build on each other, from the cheat panel's tabs up to the editors and
 * viewers that are reached through its Tools page. Installing has to come before the hall is
 * entered, and a play that follows another goes on from what the earlier one saved.
 */
#include "devtools/DevTools.h"
#include "avatar/PlayerCatSpriteDatabase.h"
#include "devtools/Cheats.h"
#include "devtools/editor/Unlockable.h"
#include "devtools/viewers/CharacterCheck.h"
#include "engine/application/Platform.h"
#include "engine/assets/Template.h"
#include "heroes/view/Cat.h"
#include "shop/Purchaser.h"
#include "story/replay/EventQuestGroup.h"
#include "tests/WebServer.h"
#include "tests/play/EnterHall.h"

#include <gtest/gtest.h>

namespace {
// Looked up anew at each call, so no test holds on to a reference while the player is cleared or
// replaced by a downloaded game.
GarrsionData& garrison() { return Player::instance().garrison; }

void openCheats(Play& play, const std::string& tab) {
	play.tap("InstantiatorDebugPanel");
	play.tap(tab + "Tab");
}

void develop(Play& play, const std::string& tab) {
	DevTools::install();
	enterHallAfterLessons(play);
	openCheats(play, tab);
}

// The button on the Tools page leads to another screen, so its tab has to be waited for, and given
// a moment to settle, before it can be tapped.
void openTool(Play& play, const std::string& button, const std::string& tab) {
	develop(play, "Tools");
	play.tap("Grid/" + button);
	play.waitFor(tab + "Tab");
	play.wait(0.4);
	play.tap(tab + "Tab");
}

// Replaces the whole text and submits it with Enter. Enter can also move the typing on to the next
// field, so the field is looked up by name on every call.
void enter(Play& play, const std::string& field, const std::string& text) {
	const Ref<TextField> input = play.find(field)->findBelow<TextField>();
	input->select();
	input->setText(text);
	play.press(Key::Enter);
}

std::string shown(Play& play, const std::string& field) { return play.find(field)->findBelow<TextField>()->text(); }

// Every field on the page gets each text that is no number.
void expectNonsenseToChangeNothing(Play& play, const std::string& page) {
	// Submits straight to each text field, without taps or keys. Comparing the whole save catches
	// a change anywhere in the game, not just in the number that the field stands for. A page
	// without fields fails at once, as the loop would otherwise pass without trying anything.
	const auto inputs = play.find(page)->findAllBelow<NumberField>();
	ASSERT_FALSE(inputs.empty());
	const std::string before = Player::instance().getSave();
	for (const Ref<NumberField>& field : inputs) {
		// The long number is 10 to the 20th, more than 64 bits can hold, and "3x" would pass for 3
		// with a parser that stops at the first letter.
		for (const char* text : {"abc", "", "-1", "100000000000000000000", "3x"})
			field->object()->findBelow<TextField>()->OnSubmit(text);
	}
	EXPECT_EQ(Player::instance().getSave(), before) << page;
}
} // namespace

// The counterpart to the other plays: without the install call neither the panel nor the templates
// of the tools may be there.
PLAY(ThePlayersGameHasNoTools) {
	enterHallAfterLessons(play);
	EXPECT_FALSE(play.sees("InstantiatorDebugPanel"));
	for (const char* name : {"DebugPanel", "scenes/SaveEditorScene", "scenes/ViewerScene"})
		EXPECT_FALSE(Assets::has<Template>(name)) << name;
}

PLAY(DevelopersNeedNoLessons) {
	DevTools::install();
	play.open("CreateCatTutorialScene");
	play.wait(1);
	play.picture("dev-past-lessons");
	play.tap("PastLessons/Go");
	play.waitFor("InstantiatorDebugPanel");
	EXPECT_FALSE(Player::instance().tutManager.m_isTutorial);
}

PLAY(CheatsSetNumbersThatTheGameCanUse) {
	develop(play, "Numbers");
	play.picture("dev-numbers");
	expectNonsenseToChangeNothing(play, "Panel/Numbers");
	play.type("Grid/Gold/Input", "1234");
	play.press(Key::Enter);
	EXPECT_EQ(garrison().Gold(), 1234);

	// A level out of range has to be logged and leave the old one alone, so the board is still at
	// 0 after the 5.
	enter(play, "Grid/QuestBoard", "5");
	EXPECT_TRUE(play.logged("INCORRECT LEVEL. QuestBoard levels are between 1-4"));
	EXPECT_EQ(garrison().QuestBoardLevel(), 0);
	enter(play, "Grid/QuestBoard", "4");
	// Typed numbers here are the stored levels: 9 gives MetalLevel 9 and the item that ends in
	// level10. In the save editor the same station counts from one, so 4 gives MetalLevel 3.
	enter(play, "Grid/Metal station", "9");
	enter(play, "Grid/Fortress", "8");
	EXPECT_TRUE(play.logged("INCORRECT LEVEL. Fortress levels are between 1-7"));
	enter(play, "Grid/Fortress", "7");
	for (const char* item : {"upgrade.questboard.level5", "upgrade.metal.level10", "upgrade.sleephall.level7"})
		EXPECT_TRUE(garrison().hasBought(item)) << item;
	EXPECT_EQ(garrison().MetalLevel(), 9);

	play.tap("GiftsTab");
	// The unknown hero must add no place and the known one exactly one, which is why the limit is
	// read before both and compared after both.
	const int places = garrison().Fortress_Limit();
	enter(play, "Gifts/Type", "nobody_common");
	enter(play, "Gifts/Type", "maren_rare 5");
	EXPECT_EQ(garrison().Fortress_Limit(), places + 1);
	EXPECT_EQ(Player::instance().cats.getAllCats().back()->catTypeID, "maren_rare");
	play.wait(3); // until the message is gone
	play.picture("dev-gifts");
	play.tap("StoreTab");
	play.picture("dev-store");
	// The store is asked for first and then waited for, since the product's sheet is expected only
	// once the store is initialized.
	Purchaser::instance();
	play.waitUntil("the store", [] { return Purchaser::m_isInitialized; });
	play.tap("Grid/" + Cheats::products().front().name);
	play.waitFor("StoreSheet");
}

PLAY(EveryCheatRunsAndLeavesAWholeGame) {
	develop(play, "Timers");
	play.picture("dev-timers");
	play.expectError("find RewardEnum"); // of all kinds, some are no rewards
	// Runs the gifts and the timers directly instead of tapping them. Clearing the player is on
	// the Tools page and has its own play.
	for (const auto& page : {Cheats::gifts(), Cheats::timers()}) {
		for (const Cheats::Cheat& cheat : page) cheat.run();
	}
	play.wait(2);
	EXPECT_GT(Player::instance().cats.getAllCats().size(), 100u);
	// However much the cheats have piled up, the save they leave must still be readable.
	EXPECT_TRUE(Player::deserializePlayer(Player::instance().getSave()));
}

PLAY(CheatsLogTheOwlsYearAndClearThePlayer) {
	develop(play, "Tools");
	play.picture("dev-tools");
	play.tap("Grid/testOwlCourierRewards");
	// Looks for both ends of the logged year, the day 365 days back and today.
	for (const int daysAgo : {365, 0}) {
		const DateTime day = ZevrinTimeWrapper::Now().addDays(-daysAgo);
		EXPECT_TRUE(play.logged(joined(day.day(), "-", day.month(), "-", day.year(), ": ")));
	}
	// Raised first, so that the fall back to level 1 shows that the player was really cleared.
	garrison().overwriteLevel(9);
	play.tap("Grid/ClearPlayer");
	play.wait(1.5);
	EXPECT_EQ(garrison().Level(), 1);
}

PLAY(OnlyAWholeDownloadedGameReplacesThePlayers) {
	develop(play, "Tools");
	// Gold tells the two games apart: the save for download is taken while there is 777, and the
	// running game then goes on with 5.
	garrison().setGold(777);
	const std::string prepared = Player::instance().getSave();
	garrison().setGold(5);
	// Both answers come with 200 OK, so the tool has to judge by the content whether it got a
	// saved game. The handler refers to the prepared save, which therefore has to be declared
	// before the server and outlive it.
	const WebServer server([&prepared](const std::string& request, int visitor) {
		WebServer::answer(visitor, "200 OK", request.find("/whole") == request.npos ? "<html>Moved</html>" : prepared);
	});
	const auto fetch = [&](const char* path) {
		play.find("Tools/Address")->find<TextField>()->setText(server / path);
		play.tap("LoadDebugSave");
	};
	// The errors of the refused page are announced before it is fetched, and both belong to the
	// first download only.
	play.expectError("Player Exception");
	play.expectError("no whole saved game");
	fetch("page");
	play.waitUntil(
	    "the answer", [&] { return play.logged("That is no whole saved game."); }, 120);
	EXPECT_EQ(garrison().Gold(), 5);
	fetch("whole");
	// Being loaded is checked first, so the gold isn't read while the player is being exchanged.
	play.waitUntil(
	    "the other game", [] { return Player::isLoaded && garrison().Gold() == 777; }, 120);
}

PLAY(TheSaveEditorSetsLevels) {
	openTool(play, "SaveEditor", "Levels");
	play.picture("dev-levels");
	expectNonsenseToChangeNothing(play, "Panel/Levels");
	// The rows run in order on the same game and show what becomes of a number out of range. Wood
	// 15 is cut to 10, Fortress stays at 2 when 0 is typed, and a VIP level of 500 shows 0.
	const struct {
		const char *field, *typed, *shown;
	} entries[] = {{"Wood station", "15", "10"},   {"Wood station", "5", "5"},   {"Fortress", "2", "2"},
	               {"Fortress", "0", "2"},         {"Garrison level", "0", "1"}, {"VIP level", "500", "0"},
	               {"Story chapter", "9999", "1"}, {"Reputation", "70", "50"},   {"QuestBoard", "3", "3"}};
	for (const auto& entry : entries) {
		enter(play, joined("Grid/", entry.field), entry.typed);
		EXPECT_EQ(shown(play, joined("Grid/", entry.field)), entry.shown) << entry.field << " " << entry.typed;
	}
	EXPECT_TRUE(play.find("Grid/Hero capacity/Input")->find<TextField>()->isTyping()) << "Enter leads on";
	EXPECT_EQ(Player::instance().battleEnergy, 150);
	// Wood went up to 10 and then down to 5, so the items for 6 to 10 must have been taken back.
	// Levels 0 and 1 have no item to own, which leaves 2 to 5.
	for (int level = 0; level <= 10; ++level)
		EXPECT_EQ(garrison().hasBought(joined("upgrade.wood.level", level)), level >= 2 && level <= 5) << level;

	// Pairs are split by semicolons, and capitals and extra blanks don't matter. An entry without
	// a number is named in the log while the good ones still count. The metal station's 4 is
	// stored as 3.
	enter(play, "Levels/Import", "Guild Level,12;metal station level, 4;calendar day,x;gold,9;quest completed");
	EXPECT_EQ(garrison().Level(), 12);
	EXPECT_EQ(garrison().MetalLevel(), 3);
	EXPECT_TRUE(play.logged("No number for main story progress, calendar day"));

	// The clipboard has one pair a line, with a semicolon between name and number and Windows line
	// ends, unlike the typed list above.
	Platform::setClipboard("Calendar Day;6\r\nCloth station level;3\r\n");
	play.tap("Levels/Paste");
	EXPECT_EQ(Player::instance().m_currCalDay, 6);
	EXPECT_EQ(garrison().ClothLevel(), 2);
	play.wait(0.2);
}

// Reads the levels in a new run: 12 came from the import, and the wood station's 5 is stored as 4.
PLAY_AFTER(TheSaveEditorSetsLevels, WhatTheSaveEditorSetIsSaved) {
	enterHallAfterLessons(play);
	EXPECT_EQ(garrison().Level(), 12);
	EXPECT_EQ(garrison().WoodLevel(), 4);
}

PLAY(TheSaveEditorSetsMaterialsAndItems) {
	openTool(play, "SaveEditor", "Materials");
	expectNonsenseToChangeNothing(play, "Panel/Materials");
	enter(play, "Grid/Common goods", "250");
	EXPECT_EQ(garrison().amount(RewardEnum::Cloth), 250);
	garrison().setAmount(RewardEnum::Valentine_Rose, 10);
	garrison().setAmount(RewardEnum::Valentine_Letter, 10);
	garrison().setAmount(RewardEnum::Valentine_Chocolate, 30);
	play.wait(0.1);
	// One row stands for several Valentine materials, so the test works with the difference
	// instead of a fixed amount. If the row showed 10, typing 7 would be a change of -3 and leave
	// 27 of the 30 chocolates.
	const int change = 7 - std::stoi(shown(play, "Grid/Valentine"));
	enter(play, "Grid/Valentine", "7");
	EXPECT_EQ(garrison().amount(RewardEnum::Valentine_Chocolate), 30 + change);
	play.picture("dev-materials");

	play.tap("ItemsTab");
	expectNonsenseToChangeNothing(play, "Panel/Items");
	enter(play, "Counters/Lance", "3");
	EXPECT_EQ(garrison().instantDamageBattle(), 3);
	// The same button switches the buff on and off again, from 10 to 0.
	play.tap("Buffs/Gold shovel");
	EXPECT_EQ(play.label("Buffs/Gold shovel"), "Gold shovel: 10");
	play.picture("dev-items");
	play.tap("Buffs/Gold shovel");
	EXPECT_EQ(play.label("Buffs/Gold shovel"), "Gold shovel: 0");
}

PLAY(TheSaveEditorClaimsAndWithdrawsWhatIsUnlocked) {
	openTool(play, "SaveEditor", "Unlocks");
	// The list is taken once, but ownership is asked afresh at each count. The counts below are
	// absolute, so nothing may be owned at the start.
	const std::vector<Unlockable> all = Unlockable::all();
	const auto owned = [&all] { return std::ranges::count_if(all, &Unlockable::isOwned); };
	ASSERT_EQ(owned(), 0);

	play.type("Unclaimed/Search", "ITEM alchemy");
	// The name is noted before the card is added, because the card then moves from the unclaimed
	// to the claimed side.
	const std::string pet = play.label("Unclaimed/Cards/ShopItemCard1");
	play.tap("Unclaimed/Cards/ShopItemCard1/Try");
	play.tap("Unclaimed/Cards/ShopItemCard1/Add");
	EXPECT_EQ(play.label("Claimed/Cards/ShopItemCard1"), pet);
	EXPECT_TRUE(PlayerCatSpriteDatabase::instance().getCatItemGear(pet).isOwned());
	play.wait(0.3);
	play.picture("dev-unlocks");
	// Taking the pet back also brings the count to 0 again, which the exact 3 below relies on.
	play.tap("Claimed/Cards/ShopItemCard1/Remove");
	EXPECT_FALSE(PlayerCatSpriteDatabase::instance().getCatItemGear(pet).isOwned());

	play.type("Unlocks/Amount", "3");
	play.tap("ClaimSome");
	EXPECT_EQ(owned(), 3);
	play.type("Unclaimed/Search", "catoutfit");
	play.tap("Unclaimed/Cards/ShopItemCard1/Try");
	play.wait(0.3);
	play.picture("dev-looks");
	play.tap("ClaimFound");
	// Holds as long as the search finds just the unlockables with an outfit and none of the three
	// claimed before is one of them.
	EXPECT_EQ(owned(), 3 + std::ranges::count_if(all, [](const Unlockable& item) { return bool(item.m_outfit); }));
	// The search text is still there, yet claiming all must go beyond what it finds.
	play.tap("ClaimAll");
	EXPECT_EQ(owned(), std::ssize(all));
	play.tap("RemoveAll");
	EXPECT_EQ(owned(), 0);
}

PLAY(TheSaveEditorClaimsAStoryAndCountsTheSeasonsHeroes) {
	// The season has to be set before the editor opens, as the buff's label below carries its name
	// and year.
	play.setDate(DateTime(2027, 5, 20, 12)); // Rezaroveze
	openTool(play, "SaveEditor", "Unlocks");
	play.type("Unclaimed/Search", "easter storybundle");
	// With a single card left, the first one is sure to be the bundle that is meant.
	EXPECT_FALSE(play.sees("Unclaimed/Cards/ShopItemCard2")) << "the larger bundles go by other words";
	play.tap("Unclaimed/Cards/ShopItemCard1/Add");
	EXPECT_TRUE(Assets::find<EventQuestGroup>("story_easter")->m_storyBundle->isBought());

	Player::instance().cats.GenerateNewCat("darcy_epic");
	play.tap("CountHeroes");
	EXPECT_EQ(play.label("Unlocks/Buff"), "Rezaroveze_2027 buff: 1/2");
}

PLAY(TheViewersPageRoundAndRound) {
	openTool(play, "Viewers", "Speakers");
	const std::string first = play.label("Speakers/Name");
	play.picture("dev-speakers");
	// Going back from the first speaker must lead to another one, and going on from there must
	// return to the first.
	play.tap("Speakers/Previous");
	EXPECT_NE(play.label("Speakers/Name"), first);
	play.tap("Speakers/Next");
	EXPECT_EQ(play.label("Speakers/Name"), first);

	play.tap("HeroesTab");
	play.tap("Heroes/Previous");
	EXPECT_EQ(play.label("Heroes/Index"), "4");
	// Run is tapped while the hero walks, to see that it ends the walking instead of adding to it.
	play.tap("Heroes/Walk");
	play.tap("Heroes/Run");
	const Ref<Animator> animator = play.find("Heroes/Floating")->findBelow<Cat>()->currentState->animator;
	EXPECT_TRUE(animator->getBool("Run") && !animator->getBool("Walking"));
	play.wait(0.3);
	play.picture("dev-heroes");

	play.tap("CharactersTab");
	play.picture("dev-characters");
	play.press(Key::Escape);
	play.waitFor("InstantiatorDebugPanel");
}

// Each character is listed once, in the order it first appears, without blanks or line breaks at
// the ends. An ignored one turns into a blank: the b in "abc" leaves "a c", which still counts 3,
// while ignoring everything leaves an empty text and 0. Umlauts count as one character, not as two
// bytes.
TEST(CharacterCheck, BlanksWhatIsToBeIgnored) {
	using Lines = std::vector<std::string>;
	EXPECT_EQ(CharacterCheck::report(" abcab\n", "b\n"), (Lines{"Before trim 3", "abc", "After trim 3", "a c"}));
	EXPECT_EQ(CharacterCheck::report("äöä", "öä"), (Lines{"Before trim 2", "äö", "After trim 0", ""}));
}
