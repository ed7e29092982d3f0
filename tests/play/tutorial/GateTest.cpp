/*
 * Plays through the tutorial's gates, signs and guides in the running game, each time from a save
 * made to fit. The helpers write a save in which the first lessons are claimed, load it and open
 * the scene on it; a test then taps, drags or presses keys and looks at what is shown and what the
 * player's data say. Lessons count from 0, so after opening with n claimed, lesson n is the one at
 * hand. A test may open again with another count, which replaces the player.
 */
#include "frame/tooltips/AreaOf.h"
#include "goals/missions/MissionManagerIngame.h"
#include "shop/ShopDatabase.h"
#include "story/tutorial/TutorialMissionManagerIngame.h"
#include "story/tutorial/guides/TutorialMissionCallbackGuide.h"
#include "story/tutorial/guides/TutorialMissionGuideButton.h"
#include "story/tutorial/overlay/CutOutControl.h"
#include "story/tutorial/overlay/ObjectHolder.h"
#include "story/tutorial/overlay/PointedBoard.h"
#include "story/tutorial/overlay/TutorialType.h"
#include "tests/SetFields.h"
#include "tests/play/tutorial/Pupil.h"

namespace {
// A game whose first so many lessons are claimed, with all that is told after them.
void loadAfterLessons(int count) {
	// A count of 3 gives "0,1,2"; 0 gives an empty list.
	std::string claimed;
	for (int id = 0; id < count; ++id) claimed += joined(id > 0 ? "," : "", id);
	Player::Load(joined(R"({"tutManager": {"m_completedPopupTutorials": ["lesson_recruit", "lesson_party",
		"lesson_fortress", "lesson_battle", "lesson_evolve", "lesson_alchemy", "lesson_book"],
		"m_missionManager": {"m_completedMissions": [)",
	                    claimed, "]}}}"));
}

void openAfterLessons(Play& play, int count) {
	play.open("Game");
	loadAfterLessons(count);
	// Opened a second time, so that the scene is set up from the save just loaded and not from the
	// player before it.
	play.open("Game");
	play.wait(0.5);
}

// Works on the manager of the open scene, so it needs one. Adding comes after removing, so that
// the lessons which follow can take the place.
void claimLesson(int id) {
	MissionManagerIngame::instance().destroyMission(id, false);
	MissionManagerIngame::instance().addMissions();
}

// The guide gets an object of its own below the parent, so several can hang on one button. Its
// fields are set right after it is added.
template<class Guide> void placeGuide(Ref<Object> parent, std::string_view fields) {
	setFields(*Object::make("Guide", parent)->add<Guide>(), fields);
}
} // namespace

// Lessons 0 to 3 are claimed. The button, the key and the way to the fortress must all be held,
// while the missions stay within reach.
PLAY(AGateHoldsItsButtonAndItsKey) {
	openAfterLessons(play, 4);
	EXPECT_FALSE(play.sees("Places/Roster"));
	play.press(Key::C);
	play.wait(0.3);
	EXPECT_FALSE(play.sees("AlchemyStation"));
	EXPECT_EQ(play.label("Message"), "Finish your first missions to open this.");
	play.press(Key::M);
	play.wait(0.3);
	EXPECT_TRUE(play.sees("MissionsMenu")) << "as from the banner";
	play.press(Key::Escape);
	play.tap("Grounds/Fortress");
	play.wait(1);
	EXPECT_EQ(Scenes::activeName(), "Game");

	// Each claim has the gates look twice, and the button must keep what it does.
	Player::Load(Player::instance().getSave());
	// With 4 and 5 claimed too, lesson 6 is at hand, the one that the gate's press is noted for
	// below.
	for (const int id : {4, 5}) claimLesson(id);
	play.waitFor("DialogControl");
	// The dialog that the claims bring is ended first, so that the tap goes to the fortress.
	lazy<DialogControl>()->FinishDialog(false);
	EXPECT_TRUE(play.sees("Places/Roster"));
	play.tap("Grounds/Fortress");
	play.waitFor("Roster/Board");
	EXPECT_TRUE(Player::instance().tutManager.m_missionManager.hasPressedGateButton(6, 1));
}

// Lesson 3 is at hand, and the tap on the fortress must get through to where its sign stands.
PLAY(WhoeverIsToEnlargeTheFortressMayPressIt) {
	openAfterLessons(play, 3);
	play.tap("Grounds/Fortress");
	play.wait(0.5);
	EXPECT_EQ(play.label("Pointer/Sign"), "Room for five heroes.") << "the lesson goes on at the builders' shelf";
	play.tap("Tabs/Embers");
	play.tap("Shop/Purse");
	play.wait(0.3);
	play.picture("lesson-purse");
	EXPECT_TRUE(play.label("TooltipManager/Edges/Bubble").starts_with("This is pocket money"));
}

// Shows both sides of the step: with three lessons claimed none of these buttons is there, with
// four the offers open, but hold the gifts alone.
PLAY(OfAllOffersOnlyTheGiftsForTimePlayedComeDuringTheLessons) {
	openAfterLessons(play, 3);
	for (const char* later : {"Goods/Offers", "Goods/Bag", "Goods/Games", "Left/Goals", "Bottom/People"})
		EXPECT_FALSE(play.sees(later)) << later;
	openAfterLessons(play, 4);
	play.tap("Goods/Offers");
	play.wait(0.3);
	play.picture("lesson-gifts");
	EXPECT_TRUE(play.sees("Offers/Gifts"));
	EXPECT_FALSE(play.sees("Offers/FirstBuy"));
}

PLAY(TheGoalsComeWithTheGamesThatTheyAskFor) {
	// Set before the scene opens, as the season's goals depend on the date.
	play.setDate({2027, 7, 2, 12}); // in a season
	openAfterLessons(play, 9);
	// The last lesson. Claiming it ends the tutorial, and the scene isn't opened again, so the
	// buttons have to appear in the one that stands.
	claimLesson(9);
	play.wait(0.5);
	EXPECT_FALSE(Player::instance().tutManager.m_isTutorial);
	for (const char* arrival : {"Goals/Daily", "Goals/Season", "Goods/Games"})
		EXPECT_TRUE(play.sees(arrival)) << arrival << ", without a look at another scene";
}

PLAY(APartyThatCameHomeEarlyNeedNotGoAgain) {
	// The same steps both times; only the missing slot may make the difference.
	for (const bool isHome : {false, true}) {
		openAfterLessons(play, 4);
		// Taken away before the claim, so that mission 5 finds the party at home as soon as it
		// arrives.
		if (isHome) Player::instance().QuestM.getQuestBoardInfo()->removeUnstartedQuestSlot("lesson_cabbages");
		claimLesson(4);
		EXPECT_EQ(MissionManagerIngame::instance().manager->isMissionComplete(5), isHome);
	}
}

// The upgrade can be looked at but not bought: the level stays 0 and the 5000 gold stay whole.
PLAY(ALessonKeepsItsGoldForWhatItIsAbout) {
	openAfterLessons(play, 1);
	play.press(Key::S);
	play.wait(0.5);
	play.tap("Tabs/Upgrades");
	play.wait(0.5);
	play.picture("lesson-shelf");
	EXPECT_FALSE(play.find("DisplayCase1")->find<Button>()->isWithinReach());
	play.tap("DisplayCase1");
	play.wait(0.5);
	play.tap("Offer/Buy");
	play.wait(0.3);
	EXPECT_TRUE(play.sees("Offer/Message/Bubble")) << "it says why";
	// Pressing again after the refusal must not buy either.
	play.tap("Offer/Buy");
	EXPECT_EQ(Player::instance().garrison.SleepHallLevel(), 0);
	EXPECT_EQ(Player::instance().garrison.Gold(), 5000);
}

PLAY(GuidesExplainFirstAndHearOfPurchases) {
	// Lesson 1 is at hand. Two guides hang on the shop's button: one explains at the first tap,
	// the other waits for a purchase by its key.
	openAfterLessons(play, 1);
	placeGuide<TutorialMissionGuideButton>(play.find("Places/Shops"), R"({"m_guideId": "shop",
		"m_showPopupTutorial": true, "m_popupTutorialString": "PopupTutorial_Market"})");
	placeGuide<TutorialMissionCallbackGuide>(play.find("Places/Shops"), R"({"m_guideId": "buy",
		"m_callbackKey": "upgrade.sleephall.level1", "m_triggerOtherMissionsOnClick": true})");
	// Gives the guides just added a moment to start before the tap.
	play.wait(0.1);
	play.tap("Places/Shops");
	play.wait(0.5);
	EXPECT_TRUE(play.sees("PopupTutorial_Market"));
	// The first tap is spent on the explanation; only the later one, at the end, opens the shop.
	EXPECT_FALSE(play.sees("Shop"));
	play.press(Key::Escape);
	play.wait(0.5);

	// Redeemed directly, without going through the shop, so the guide can know of it only through
	// the callback.
	ShopDatabase::GetItemByID("upgrade.sleephall.level1")->Redeem();
	EXPECT_EQ(TutorialMissionManagerIngame::tutorialInstance()->currentGuideIndex(1), 4) << "however early";
	EXPECT_TRUE(Player::instance().tutManager.m_missionManager.hasTriggeredMission(1));
	ScreenStack::instance().closeAll();
	play.wait(0.5);
	play.tap("Places/Shops");
	play.waitFor("Tabs/Heroes");
}

PLAY(TheArrowLeadsBackFromTheEditor) {
	openAfterLessons(play, 8);
	play.tap("Player/Profile");
	play.wait(0.5);
	play.tap("Ways/Showroom");
	play.wait(0.5);
	play.picture("profile-gated");
	// The tap on the showroom leads nowhere during the lessons, whereas the editor opens.
	EXPECT_EQ(Scenes::activeName(), "Game");
	play.tap("Panel/Customize");
	play.waitFor("Rows/Face");
	// The rest of the lessons is played on from within the editor, so the way back has to be found
	// there.
	Pupil(play).finishTutorial();
}

PLAY(TheSignPointsTheWayToABuildingThatWasScrolledAway) {
	openAfterLessons(play, 7);
	play.waitFor("Pointer/Sign");
	play.wait(3);
	const Object &sheet = *World::find<ObjectHolder>()->object(), &sign = *World::find<PointedBoard>()->object();
	// Both places are measured in the sheet's own coordinates, so they can be compared after the
	// yard has moved.
	const Rect beside = areaOf(sign, sheet);
	EXPECT_EQ(play.label("Pointer/Sign"), "The alchemists live here.");
	// Three drags of 600 pull the yard 1800 to the left in all, far enough for the house to leave
	// the screen.
	for (int drags = 0; drags < 3; ++drags) play.drag("Sky/Sun", {-600, 0});
	play.wait(0.5);
	play.picture("way-scrolled");
	const Rect away = areaOf(sign, sheet);
	// The sign's parent is the pointer, whose middle stands for the tip of the arrow.
	const float tip = areaOf(*sign.parent(), sheet).centre().x;
	EXPECT_LT(away.centre().y, beside.centre().y) << "not over the roof any more";
	EXPECT_FALSE(play.sees("Pointer/Sign/Text")) << "nor do they live at the fortress";
	EXPECT_LT(tip, away.x) << "the arrow points beyond the edge, where the alchemists are";
	EXPECT_GE(tip, sheet.rect().x);

	// Where the house stands tells how far the yard is scrolled; it is looked up anew at each
	// call.
	const auto yard = [&] { return play.find("Alchemy/House")->position().x; };
	const float scrolled = yard();
	play.drag("Pointer/Sign", {150, 0});
	play.wait(0.5);
	EXPECT_GT(yard(), scrolled + 1) << "whoever pulls the yard back grips it there";
	// Undoes the pull, so that the tap below starts with the house out of sight again.
	play.drag("Pointer/Sign", {-150, 0});
	play.wait(0.5);

	Pupil(play).tapAt(Pupil::screenPointOf(sign));
	play.wait(1.5);
	EXPECT_EQ(Scenes::activeName(), "Game") << "the fortress lies below the sign";
	// The tap must have scrolled the yard back until the house is on the screen.
	const Vec2 alchemists = Pupil::screenPointOf(*play.find("Alchemy/House"));
	EXPECT_TRUE(Screen::current()->area().contains(alchemists));
}

PLAY(AnInstalledGameBringsItsOwnMissions) {
	openAfterLessons(play, 2);
	EXPECT_EQ(play.label("Lesson/Headline"), "Send out a party of two");

	// Loaded into the open scene, without opening it again: the change from lessons to ordinary
	// missions has to work there too.
	Player::Load(R"({"tutManager": {"m_isTutorial": false}})");
	Player::instance().QuestM.questComplete({});
	// The finished quest counts for the ordinary mission 1, so those missions are already
	// listening.
	EXPECT_EQ(Player::instance().missionManager.getMission(1)->m_currentAmount, 1);
	EXPECT_FALSE(Player::instance().notifManager.AnyMissionFinished()) << "the tutorial's controller has gone";

	// All ten lessons are claimed, yet the save doesn't say that the tutorial is over. Loading
	// must draw that conclusion and bring the three ordinary missions.
	loadAfterLessons(10);
	Player::instance().tutManager.Load();
	EXPECT_EQ(MissionManagerIngame::instance().getCurrentMissions().size(), 3u) << "its last claim was saved too early";
}

PLAY(TheShadeLetsOnlyItsWindowBeTapped) {
	play.open("Game");
	TutorialType step;
	Player::instance().tutManager.m_currentTut = &step;
	lazy<ObjectHolder>()->m_cutOutCtrl->cutOutObject(play.find("Places/Quests"));
	play.picture("shade");
	Pupil pupil(play);
	// Taps go to points of the screen, so the shade can catch them: the shop lies under it, the
	// quests in its window.
	pupil.tapAt(Pupil::screenPointOf(*play.find("Places/Shops")));
	EXPECT_FALSE(play.sees("Shop"));
	pupil.tapAt(Pupil::screenPointOf(*play.find("Places/Quests")));
	EXPECT_TRUE(play.sees("QuestBoard"));
	// The tap that got through also takes the shade away.
	EXPECT_FALSE(play.sees("ObjectHolder/Shade"));
}
