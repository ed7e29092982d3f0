/*
 * Plays the story book: reading the main story, buying the stories of the seasons in their
 * bundles, and being given those that were earned. Each test sets the date or the player's
 * progress first, as these decide what is locked, offered or owned, and then checks the cards and
 * the player's purchases. After a longer skip in time the scene is opened again, so that it is
 * built for the new date.
 */
#include "engine/scene/Scenes.h"
#include "services/store/Purse.h"
#include "shop/Purchaser.h"
#include "story/dialog/DialogControl.h"
#include "story/replay/EventQuestGroup.h"
#include "tests/play/EnterHall.h"
#include "tests/play/exclusive/Buying.h"

#include <gtest/gtest.h>

namespace {
void openStoryBook(Play& play) {
	play.open("Game");
	play.open("CutsceneReplaySceneV2");
	// Called for its making alone, so that it is there before a test buys anything.
	Purchaser::instance();
	play.wait(0.3);
}

// The replay shows titles in single quotes. The index counts from 0, so 5 is the sixth chapter;
// one past the end throws.
std::string titleOfChapter(const char* story, int index) {
	return '\'' + Assets::find<EventQuestGroup>(story)->chapters().at(index)->title() + '\'';
}

// The confirmation is the control that settles the purchase after Offer/Buy: a second Offer/Buy
// when paying with gems, the store's own Yes when paying with money. The purse is filled
// beforehand for the latter.
void confirmBundle(Play& play, const std::string& bundle, const char* confirmation) {
	Purse::open().fill();
	play.tap("Bundles/" + bundle + "/Buy");
	play.wait(0.5);
	play.picture("storybook-bundle-" + bundle);
	play.tap("Offer/Buy");
	play.wait(0.4);
	play.tap(confirmation);
	play.wait(0.6);
	if (play.sees("PopupPurchaseCompleteDefault")) endTheCheer(play);
}
} // namespace

PLAY(ReadsTheMainStoryAsFarAsItWasPlayed) {
	enterHallAfterLessons(play);
	// Leaves eight chapters open to read: seven cards on the first page and one on the second,
	// followed by a locked one.
	Player::instance().QuestM.m_currentStoryIndex = 9;
	play.tap("Player/Profile");
	play.wait(0.5);
	play.tap("Ways/Story");
	play.waitFor("StoryCover3");
	play.wait(1.5);
	play.picture("storybook-shelves");
	play.tap("StoryCover1");
	EXPECT_FALSE(play.sees("Chapters/Left"));
	play.press(Key::Right);
	// Says 7 for the eighth chapter, as the seals count from 0.
	EXPECT_EQ(play.label("StoryChapterCard1/Seal"), "7");
	EXPECT_EQ(play.label("Chapters/Page"), "2 / 2") << "no page is all locked";
	EXPECT_FALSE(play.sees("Chapters/Right"));
	EXPECT_TRUE(play.sees("StoryChapterCard2/Lock"));
	play.picture("storybook-chapters");
	play.tap("StoryChapterCard2");
	EXPECT_FALSE(DialogControl::isRunning());

	play.tap("Chapters/Left");
	play.tap("StoryChapterCard7");
	EXPECT_EQ(play.label("Replay/Order"), "7 / 8");
	play.wait(2.5);
	play.picture("storybook-replay");
	// Starts at index 6, goes back to 5 and then skips forward twice to 7. That is the last open
	// chapter, so Skip has to vanish there.
	play.tap("Replay/Previous");
	EXPECT_EQ(play.label("Replay/Chapter"), titleOfChapter("story_main", 5));
	play.tap("Replay/Skip");
	play.tap("Replay/Skip");
	EXPECT_EQ(play.label("Replay/Chapter"), titleOfChapter("story_main", 7));
	EXPECT_FALSE(play.sees("Replay/Skip"));

	int completed = 0;
	lazy<DialogControl>()->onDialogComplete.add([&completed] { ++completed; });
	// The bound of 500 ends the loop if the dialog never closes.
	for (int presses = 0; play.sees("DialogControl") && presses < 500; ++presses) play.press(Key::Space);
	EXPECT_EQ(completed, 2) << "the chapter's first dialog and its last, and no chapter that is still ahead";

	play.tap("StoryChapterCard1");
	play.tap("Replay/Close");
	EXPECT_FALSE(play.sees("DialogControl"));
	play.tap("StoryChapterCard1");
	play.press(Key::Escape);
	EXPECT_FALSE(play.sees("DialogControl"));
	play.press(Key::Escape);
	EXPECT_TRUE(play.sees("StoryCover3"));
	// Far enough for a third page, which was not shown at all while everything on it was locked.
	Player::instance().QuestM.m_currentStoryIndex = 22;
	play.tap("StoryCover1");
	for (int i = 0; i < 2; ++i) play.tap("Chapters/Right");
	play.picture("storybook-end");
	EXPECT_EQ(play.label("Chapters/Page"), "3 / 3");
	EXPECT_FALSE(play.sees("StoryChapterCard7/Lock")) << "the last chapter fills the last page";
	play.press(Key::Escape);
	play.press(Key::Escape);
	play.waitUntil("the hall", [] { return Scenes::activeName() == "Game"; });
}

PLAY(BuysASeasonsStoryInEachOfItsBundles) {
	play.setDate(DateTime(2027, 5, 20, 12)); // Rezaroveze
	openStoryBook(play);
	Player& player = Player::instance();
	player.garrison.setGems(31);
	play.tap("StoryCover2");
	EXPECT_FALSE(play.sees("Stories/Before"));
	play.picture("storybook-first");
	EXPECT_FALSE(play.sees("Bundles/Heroes")) << "only in the anniversary's season";
	// With both parts of the costume owned, buying the story leaves nothing new in the outfit
	// bundle, which must then show as owned.
	for (const char* part : {"playercat_outfit_Cupid_White", "playercat_weapon_HeartWand_Red"})
		player.garrison.addBoughtItem(part);
	play.tap("Stories/Present");
	EXPECT_FALSE(play.sees("Chapters"));
	confirmBundle(play, "Story", "Offer/Buy");
	// The story costs 30 of the 31 gems.
	EXPECT_EQ(player.garrison.Gems(), 1);
	EXPECT_FALSE(play.sees("Present/Lock"));
	EXPECT_TRUE(play.sees("Bundles/Outfit/Owned")) << "it holds nothing new";

	play.tap("Stories/Next");
	EXPECT_FALSE(play.sees("Chapters")) << "a card at the side only comes to the middle";
	confirmBundle(play, "Outfit", "StoreSheet/Panel/Yes");
	EXPECT_TRUE(player.garrison.hasBought("playercat_outfit_Bunny_White"));
	EXPECT_TRUE(player.garrison.hasBought("replay.story.easter"));

	play.skip(DateTime(2027, 8, 25, 12) - Clock::now());
	play.open("CutsceneReplaySceneV2");
	play.wait(0.3);
	play.tap("StoryCover2");
	for (int i = 0; i < 2; ++i) play.press(Key::Right);
	play.wait(0.3);
	play.picture("storybook-carousel");
	// Owned as epic, while the check after the purchase asks for the common one: the bundle has to
	// recognise the hero in any rarity.
	player.cats.GenerateNewCat("darcy_epic");
	play.tap("Bundles/Heroes/Buy");
	play.wait(0.5);
	EXPECT_TRUE(play.sees("SecondOwned") && !play.sees("FirstOwned")) << "Darcy is there already";
	play.press(Key::Escape);
	confirmBundle(play, "Heroes", "StoreSheet/Panel/Yes");
	EXPECT_TRUE(player.cats.isCatCollected("khawlah_common") && player.cats.isCatCollected("darcy_common"));
	EXPECT_TRUE(player.garrison.hasBought("playercat_weapon_JadeFan_Green"));

	unpackBox(play);
	play.press(Key::Right);
	play.wait(0.3);
	play.tap("Bundles/Heroes/Buy");
	play.wait(0.5);
	// The offer is left open while its season ends, and has to close without a tap.
	EXPECT_TRUE(play.sees("Offer/Buy"));
	play.skip(DateTime(2028, 5, 20, 12) - Clock::now());
	play.wait(0.5);
	EXPECT_FALSE(play.sees("Offer/Buy") || play.sees("Bundles/Heroes")) << "the anniversary's season is over";
	play.open("CutsceneReplaySceneV2");
	play.wait(0.3);
	play.tap("StoryCover2");
	for (int i = 0; i < 2; ++i) play.tap("Next/Right");
	play.tap("Stories/Present");
	play.tap("StoryChapterCard1");
	EXPECT_EQ(play.label("Replay/Chapter"), titleOfChapter("story_rezaroveze", 0));
	EXPECT_EQ(player.checkStats().events.mythicStoryReading, 1);
}

PLAY(ASeasonsCostumeDoesNotBringItsStory) {
	play.setDate(DateTime(2027, 5, 20, 12));
	openStoryBook(play);
	GarrsionData& garrison = Player::instance().garrison;
	// The same two parts that the outfit bundle holds, but got without it. The bundle must stay on
	// sale, because its story is still missing.
	for (const char* piece : {"playercat_outfit_Bunny_White", "playercat_weapon_Carrot_Green"})
		garrison.addBoughtItem(piece);
	play.tap("StoryCover2");
	play.tap("Stories/Next");
	play.tap("Bundles/Outfit/Buy");
	play.wait(0.5);
	EXPECT_EQ(play.label("Offer/Buy/Amount"), "$2.99");
	EXPECT_FALSE(garrison.hasBought("replay.outfit.easter"));
}

PLAY(IsGivenTheStoriesThatWereEarnedOnceTheyHaveBegun) {
	play.setDate(DateTime(2026, 11, 1, 12));
	openStoryBook(play);
	Player& player = Player::instance();
	// Added after the scene has opened, so the stories have to be given at the latest when the
	// cover is tapped.
	player.garrison.addCompletedStory("Anniversary_2026");
	for (const char* hero : {"scraps_epic", "aila_common"}) player.cats.GenerateNewCat(hero);
	play.tap("StoryCover3");
	// Looks at the first two cards and moves on after each, which leaves the third in the middle
	// for the checks below.
	for (int earned = 0; earned < 2; ++earned) {
		EXPECT_TRUE(play.sees("Bundles/Story/Owned"));
		EXPECT_FALSE(play.sees("Present/Lock"));
		play.tap("Next/Right");
	}
	EXPECT_TRUE(play.sees("Present/Lock")) << "no winter has been yet";
	EXPECT_FALSE(play.sees("Bundles/Story"));
}
