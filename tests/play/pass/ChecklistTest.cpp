/*
 * Plays through a season's event window: the pass and its rewards, the badges, the boost of the
 * materials and what happens when the event ends. The date is set before the hall opens, so that
 * the wanted event is running, except in the PLAY_AFTER test, which goes on from the state its
 * forerunner left. Steps are completed by writing their amounts straight into the saved pass, and
 * then claimed through the screen. PassTrack is made anew for each question. The checks compare
 * what the garrison holds before and after.
 */
#include "core/texts/ReadXML.h"
#include "events/pass/InstantiatorSpecialMissionPopup.h"
#include "events/pass/PassTrack.h"
#include "events/pass/SpecialMissionManagerIngame.h"
#include "frame/screens/ScreenStack.h"
#include "minigames/memory/MemoryGameManager.h"
#include "shop/ShopDatabase.h"
#include "shop/purchase/PopupDisplayCase.h"
#include "tests/play/EnterHall.h"
#include "tests/play/PressOn.h"

#include <gtest/gtest.h>

namespace {
SpecialMissionManager& savedPass() { return Player::instance().specialMissionManager; }

void completePassStep() {
	// Needs a step that is still open, since the pass has none after its last. Every mission is
	// set to the full amount it asks for.
	for (const TutorialMission& mission : PassTrack().step()->missions)
		savedPass().setMissionAmount(mission.m_id, mission.m_amount, {});
}

void openPass(Play& play) {
	play.tap("Season/Events");
	play.tap("Tabs/Pass");
}

void buyPremiumPass(Play& play) {
	play.tap("Premium/Buy");
	play.wait(0.3);
	play.tap("Offer/Buy");
	play.tap("Offer/Buy");
	play.wait(0.3);
	// The purchase may leave several windows over the checklist, so they are closed one by one
	// until it is on top. The limit of five keeps a window that won't close from hanging the test.
	for (int tries = 0; tries < 5 && ScreenStack::instance().top()->object()->name() != "EventChecklistPopup";
	     ++tries) {
		play.press(Key::Escape);
		play.wait(0.5);
	}
}
} // namespace

PLAY(ThePassPaysBothRows) {
	play.setDate(DateTime(2026, 12, 1, 12));
	enterHallAfterLessons(play);
	GarrsionData& garrison = Player::instance().garrison;
	garrison.setGems(250);
	EXPECT_FALSE(play.sees("Season/Events/New"));
	MemoryGameManager::OnMemoryOver(MissionBase::ActionStrings::Minigame);
	openPass(play);
	EXPECT_EQ(play.label("SpecialMissionDisplay2/Bar"), "1/2");
	play.picture("pass");
	play.tap("Track/Info");
	play.wait(0.3);
	play.picture("pass-info");
	// The second game is counted while the info window covers the page, so the bar has to have
	// caught up once that is closed.
	MemoryGameManager::OnMemoryOver(MissionBase::ActionStrings::Minigame);
	play.press(Key::Escape);
	EXPECT_EQ(play.label("SpecialMissionDisplay2/Bar"), "2/2") << "counted while another window was open over the page";
	play.press(Key::Escape);

	completePassStep();
	// More than a second goes by before the hall's marks are read, here and further down; sooner
	// they might still show the earlier state.
	play.wait(1.1);
	EXPECT_TRUE(play.sees("Season/Events/New"));
	play.picture("pass-hall");
	openPass(play);
	const int gold = garrison.Gold();
	play.tap("PassPage/Claim");
	// The second tap must neither pay again nor skip ahead: the gold rises by 2000 once.
	play.tap("PassPage/Claim");
	EXPECT_EQ(garrison.Gold(), gold + 2000);
	EXPECT_EQ(play.label("PassPage/Step"), "It smells of baking");

	buyPremiumPass(play);
	EXPECT_FALSE(play.sees("Premium/Buy"));
	play.tap("PassPage/Claim");
	// Of the 250 gems from the start, this is what the price leaves together with the premium
	// reward for the first step, whose free reward was claimed before the purchase.
	EXPECT_EQ(garrison.Gems(), 30) << "for the step that was done before";
	completePassStep();
	// The step was completed behind the open page; changing tabs brings the page up anew.
	play.tap("Tabs/Badges");
	play.tap("Tabs/Pass");
	play.tap("PassPage/Claim");
	play.wait(0.15);
	play.picture("pass-premium"); // the game ends before the premium reward has flown
}

PLAY_AFTER(ThePassPaysBothRows, ThePassHasLostNothingAndEnds) {
	enterHallAfterLessons(play);
	// The last game ended while the reward was still flying. It must have been booked at the
	// claim, and the step must not be offered a second time.
	EXPECT_EQ(Player::instance().garrison.amount(RewardEnum::EventTicketBox), 2);
	EXPECT_FALSE(PassTrack().canClaim());
	while (PassTrack().step()) {
		completePassStep();
		openPass(play);
		play.tap("PassPage/Claim");
		// After the last step the window stays open, because the outfits appear over it and the
		// completed page is looked at afterwards. Both calls depend on the condition.
		if (PassTrack().step()) play.press(Key::Escape), play.wait(0.3);
	}
	for (const char* outfit : {"pass-outfit", "pass-premium-outfit"}) {
		play.waitFor("PlayerCatPopup");
		play.wait(0.4);
		play.picture(outfit);
		play.press(Key::Escape);
	}
	EXPECT_TRUE(play.sees("PassPage/Complete"));
	play.picture("pass-complete");
}

PLAY(OnlyWhoKnowsDiscardsAStepsReward) {
	play.setDate(DateTime(2027, 2, 10, 12));
	enterHallAfterLessons(play);
	constexpr int first = 4, second = 5;
	savedPass().SetCurrentMaxIndex(first);
	savedPass().m_currentMissions.clear();
	// All that the second asks for.
	savedPass().m_collectedCurrencyRest = {{RewardEnum::Valentine_Chocolate, 8}, {RewardEnum::Gold, 8000}};
	// Comes after the list is emptied and the rest is set, so the missions are made for the step
	// at index 4. What is left over then covers the following step as soon as it begins.
	SpecialMissionManagerIngame::instance().addMissions();
	completePassStep();
	GarrsionData& garrison = Player::instance().garrison;
	// With the store of letters full there is no room for more, so claiming them would throw them
	// away.
	garrison.setAmount(RewardEnum::Valentine_Letter, garrison.capacity(RewardEnum::Valentine_Letter));
	openPass(play);
	play.wait(2);
	play.pointAt("PassPage/Claim");
	// Hurried presses may claim the first step but must stop at the second. After two quiet
	// seconds, further presses count as meant and go past it.
	pressOn(play, 1, 6);
	EXPECT_EQ(savedPass().getCurrentMaxIndex(), second);
	play.wait(2);
	pressOn(play, 1, 2);
	EXPECT_GT(savedPass().getCurrentMaxIndex(), second);
}

PLAY(BadgesAddUpToRewards) {
	play.setDate(DateTime(2027, 10, 10, 12));
	enterHallAfterLessons(play);
	Player& player = Player::instance();
	// Three cats of two heroes: both of charlie's ranks count as one, which gives 2 of 3.
	for (const char* hero : {"charlie_common", "charlie_rare", "quinn_common"}) player.cats.GenerateNewCat(hero);
	play.tap("Season/Events");
	EXPECT_EQ(play.label("Alchemist/Bar/Text"), "2/3") << "each hero counts once";
	EXPECT_TRUE(play.sees("Tabs/Badges/New"));
	const int gems = player.garrison.Gems();
	// One tap more than there are rewards; the third must find nothing, so two are claimed and 15
	// gems come in all.
	for (int taps = 0; taps < 3; ++taps) play.tap("Rewards/Claim");
	EXPECT_EQ(player.garrison.Gems(), gems + 15);
	EXPECT_EQ(player.GetChecklistRewardsClaimedInEvent("Halloween_2027"), 2);
	play.wait(1.1);
	EXPECT_FALSE(play.sees("Tabs/Badges/New"));
	play.picture("badges");

	play.tap("Alchemist");
	EXPECT_EQ(play.label("EventBadgeProgress3/Name"), "Alchemist III");
	EXPECT_FALSE(play.sees("EventBadgeProgress3/Later"));
	play.picture("badge-tiers");
	play.press(Key::Escape);
	EXPECT_TRUE(play.sees("Overview/Alchemist")) << "back a step, not out of the window";
	play.tap("Rewards/List");
	play.wait(0.3);
	play.picture("badge-rewards");
	EXPECT_EQ(play.label("EventBadgeRewardInfo3/Amount"), "3 days");
	play.tap("EventBadgeRewardInfo4/Look");
	EXPECT_TRUE(play.sees("PlayerCatPopup"));
}

PLAY(TheSeasonsHeroesBoostItsMaterials) {
	play.setDate(DateTime(2026, 12, 1, 12));
	enterHallAfterLessons(play);
	play.tap("Season/Events");
	play.tap("Tabs/Boost");
	EXPECT_EQ(play.label("BoostPage/Current"), "Your boost: None yet");
	EXPECT_TRUE(play.sees("EventCatBuffPortrait3/Secret"));
	EXPECT_TRUE(play.sees("EventCatBuffPortrait4/Portrait"));

	Player::instance().cats.GenerateNewCat("aila_common"); // as if from last year
	// Leaves the hall for another scene, so that it is built again with the new hero in the
	// collection.
	play.open("IceboxScene");
	enterHallAfterLessons(play);
	EXPECT_EQ(play.label("Goals/Season/Boost/Times"), "x2");
	lazy<PopupDisplayCase>()->Show(ShopDatabase::GetItemByID("sku.tw.bundle.anastasia"));
	play.wait(0.5);
	play.picture("boost-purchase");
	EXPECT_TRUE(play.label("Offer/Boost/About").ends_with("Triple goods"));
	play.press(Key::Escape);
	play.tap("Places/Quests");
	play.wait(0.5);
	play.picture("boost-board");
	// A reference, so each round changes the count beneath the open hall, which has to swap one
	// sign for the other without being entered again.
	int& seasonsHeroes = Player::instance().m_eventIAPCatBuffs["Winter_2026"];
	for (const int heroes : {0, 1}) {
		seasonsHeroes = heroes;
		play.wait(1.1);
		EXPECT_EQ(play.sees("Tools/Boost"), heroes == 0);
		EXPECT_EQ(play.sees("SeasonBoost"), heroes > 0);
	}
	play.tap("SeasonBoost");
	play.tap("Tabs/Boost");
	play.wait(0.6);
	play.picture("boost");
	EXPECT_EQ(play.label("BoostPage/Current"), "Your boost: Double goods");
	play.tap("BoostPage/Meet");
	play.wait(0.5);
	play.picture("boost-shop");
	EXPECT_TRUE(play.sees("MoreHeroes")) << "the heroes' tab of the event's shop";
	EXPECT_FALSE(play.sees("EventChecklistPopup"));
}

// Each event begins at midnight with the game running, and ends with another of its screens open.
PLAY(EveryChecklistBeginsAndEndsAtMidnight) {
	const std::vector<std::vector<std::string>> taps{
	    {"Tabs/Boost"}, {"Artisan"}, {"Rewards/List"}, {"Tabs/Pass"}, {"Tabs/Pass", "Premium/Buy"}};
	play.setDate(DateTime(2027, 1, 20, 12));
	enterHallAfterLessons(play);
	std::size_t turn = 0;
	for (const auto& event : ZevrinEventManager::getSettings().m_events) {
		SCOPED_TRACE(event.kind());
		EXPECT_FALSE(play.sees("Season/Events"));
		// Goes to one second past midnight on the first day. The difference has to be positive, so
		// the events must be listed in the order of their start within 2027.
		play.skip(DateTime(2027, event.m_startMonth, event.m_startDay, 0, 0, 1) - Clock::now());
		ScreenStack::instance().closeAll();
		play.wait(0.4);
		// The results aren't used; it is the looking up of each step's name and headline that
		// matters.
		for (const auto& step : SpecialMissionSettings::instance().currentGroup()->missionPools) {
			ReadXML::getString(ReadXML::Game, step.missionName);
			for (const TutorialMission& mission : step.missions) mission.headline();
		}
		completePassStep();
		play.tap("Season/Events");
		// The five ways are taken in turn, so a sixth event would begin again with the first. The
		// counter is raised here, which makes it 1 during the first event's end below.
		for (const std::string& name : taps[turn++ % taps.size()]) play.tap(name);

		const int gold = Player::instance().garrison.Gold();
		// The step was completed but not claimed, so the end of the event has to pay its 2000 gold
		// by itself and close whatever was open.
		play.skip(event.m_endTime() - Clock::now());
		EXPECT_FALSE(play.sees("EventChecklistPopup") || play.sees("PopupDisplayCase") ||
		             play.sees("EventBadgeRewardPopup"));
		play.waitFor("ClosedEventPopup");
		EXPECT_EQ(Player::instance().garrison.Gold(), gold + 2000) << "the step that was left unclaimed";
		EXPECT_EQ(play.label("ClosedEventGift1/Amount"), "2 000");
		EXPECT_EQ(play.label("ClosedEventPopup/Panel/Season"), ReadXML::getString(event.m_bannerText));
		play.wait(0.3);
		if (turn == 1) play.picture("season-over");
		ScreenStack::instance().closeAll();
	}
}

PLAY(ThePassOpensInAWindowOfItsOwn) {
	play.setDate(DateTime(2027, 7, 1, 12));
	enterHallAfterLessons(play);
	completePassStep();
	play.show("PromotionPass")->find<InstantiatorSpecialMissionPopup>()->Show({});
	play.wait(0.3);
	play.picture("pass-window");
	play.tap("PassPage/Claim");
	EXPECT_EQ(savedPass().getCurrentMaxIndex(), 1);
	// Forty days on, the event is over, and this window has to close with it just as the checklist
	// does.
	play.skip(TimeSpan::fromDays(40));
	EXPECT_FALSE(play.sees("SpecialMissionWindow"));
}
