/*
 * Opens the missions window and claims, skips and discards missions by pointer and keyboard, then
 * checks the slots, the prizes and the daily skip. beginMission empties the slots and fills them
 * again from a chosen mission, so it has to come before the amounts that are to complete that
 * mission. Two tests go through many rhythms of repeated pressing, because a button under the
 * pointer or focus can change its meaning between two presses.
 */
#include "core/Player.h"
#include "engine/interface/Control.h"
#include "engine/interface/Focus.h"
#include "engine/scene/Scenes.h"
#include "frame/screens/ScreenStack.h"
#include "tests/play/PressOn.h"
#include "tests/play/missions/BeginMission.h"

#include <gtest/gtest.h>

PLAY(ClaimsAMission) {
	play.open("Game");
	beginMission("gold");
	EXPECT_FALSE(play.sees("Missions/New"));
	GarrsionData& garrison = Player::instance().garrison;
	// The mission asks for 2 000, so 2 400 also shows that the bar stops at its goal instead of
	// counting on.
	garrison.setGold(2400);
	garrison.setAmount(RewardEnum::Wood, 10);
	play.wait(0.2);
	EXPECT_TRUE(play.sees("Missions/New"));
	play.tap("Goals/Missions");
	play.wait(0.5);
	play.picture("missions");
	EXPECT_EQ(play.label("Slots/One/Headline"), "Earn 2 000 gold");
	EXPECT_EQ(play.label("Slots/One/Bar"), "2 000/2 000");
	play.tap("Slots/One/Claim");
	EXPECT_EQ(garrison.amount(RewardEnum::SoulRed), 2);
	// The claimed mission has left the first slot and the others have moved up, which brings a new
	// one into the third.
	EXPECT_EQ(play.label("Slots/Three/Headline"), "Gather 150 wood");
	play.wait(0.2);
	EXPECT_GT(play.find("Goals/Missions")->localScale().x, 1) << "its button pulses";
	EXPECT_FALSE(play.sees("Claim"));
	// The key that opens the window in the other tests closes it here.
	play.press(Key::M);
	EXPECT_FALSE(play.sees("MissionsMenu") || play.sees("Missions/New"));
}

PLAY(AMissionIsClaimedFromAnOpenWindowWithFullStores) {
	play.open("Game");
	beginMission("gold");
	GarrsionData& garrison = Player::instance().garrison;
	// With this store full, the prize of the first mission has no room.
	garrison.setAmount(RewardEnum::SoulRed, garrison.capacity(RewardEnum::SoulRed));
	play.press(Key::M);
	play.wait(0.5);
	EXPECT_FALSE(play.sees("Claim"));
	// The mission is completed while the window is open, so the claim button has to appear without
	// opening it again.
	garrison.setGold(2400);
	const std::string first = play.label("Slots/One/Headline"), second = play.label("Slots/Two/Headline");
	play.tap("Slots/One/Claim");
	play.wait(0.3);
	play.picture("missions-no-room");
	// The first tap on a claim without room changes nothing but warns; the second one gives the
	// prize up and brings the next mission into the slot.
	EXPECT_EQ(play.label("Slots/One/Headline"), first) << "its embers would be lost";
	play.tap("Slots/One/Claim");
	EXPECT_EQ(play.label("Slots/One/Headline"), second);
	for (int taps = 0; taps < 2; ++taps) play.tap("Slots/One/Skip");
	EXPECT_EQ(play.label("Slots/One/Headline"), second) << "those taps were still meant for the claim";
}

PLAY(WhoeverGoesOnClaimingSkipsNoMission) {
	play.open("Game");
	GarrsionData& garrison = Player::instance().garrison;
	// Key::None stands for the pointer here, Enter for the keyboard with Tab to reach the button.
	for (const Key key : {Key::None, Key::Enter}) {
		for (const double pause : {0.4, 0.7, 1.0, 1.4, 1.8}) {
			SCOPED_TRACE(joined(key, " each ", pause, " s"));
			beginMission("gold");
			// Adds to the gold at hand, since setting 2400 again in a later round could bring no
			// gain for the new mission to count.
			garrison.setGold(garrison.Gold() + 2400);
			garrison.setAmount(RewardEnum::SoulRed, 0);
			play.press(Key::M);
			play.wait(0.7);
			key == Key::None ? play.pointAt("Slots/One/Claim") : play.press(Key::Tab);
			pressOn(play, pause, 8, key);
			// Eight presses may claim the one finished mission and no more: 2 embers are its prize
			// alone, and a skip still at hand shows that no press went into skipping the mission
			// that moved up.
			EXPECT_EQ(garrison.amount(RewardEnum::SoulRed), 2);
			EXPECT_TRUE(Player::instance().missionManager.canSkip());
			ScreenStack::instance().closeAll();
		}
	}
}

PLAY(OnlyWhoKnowsDiscardsWhatHasNoRoom) {
	play.open("Game");
	Player& player = Player::instance();
	GarrsionData& garrison = player.garrison;
	// What the player did with the first mission: gave up a prize without room, claimed one that
	// had room, or skipped it. Only the first of these teaches that pressing on discards a prize,
	// so only then may the same presses discard the second mission too.
	enum Before { Discarded, Claimed, Skipped };
	constexpr int first = 6, second = 7;
	for (const Before before : {Discarded, Claimed, Skipped}) {
		for (const Key key : {Key::None, Key::Enter}) {
			for (const double pause : {0.7, 1.0, 1.9}) {
				SCOPED_TRACE(joined("case ", int{before}, ", ", key, " each ", pause, " s"));
				beginMission(first);
				// Makes the daily skip available again, which an earlier round may have used.
				player.missionManager.m_skipTime = DateTime::min();
				if (before != Skipped) player.missionManager.setMissionAmount(first, 150, {});
				player.missionManager.setMissionAmount(second, 4, {});
				// Metal decides whether the first prize fits, and blue souls stay full so that the
				// second one does not.
				garrison.setAmount(RewardEnum::Metal, before == Claimed ? 0 : garrison.capacity(RewardEnum::Metal));
				garrison.setAmount(RewardEnum::SoulBlue, garrison.capacity(RewardEnum::SoulBlue));
				play.press(Key::M);
				play.wait(0.7);
				const char* button = before == Skipped ? "Slots/One/Skip" : "Slots/One/Claim";
				// The focus is set directly, because the button meant here differs by case.
				key == Key::None ? play.pointAt(button) : Focus::set(play.find(button)->find<Control>(), true);
				pressOn(play, pause, 8, key);
				EXPECT_FALSE(player.missionManager.getMission(first));
				EXPECT_EQ(bool(player.missionManager.getMission(second)), before != Discarded);
				ScreenStack::instance().closeAll();
			}
		}
	}
}

PLAY(AMissionBringsAHero) {
	play.open("Game");
	beginMission(22);
	Player& player = Player::instance();
	player.missionManager.setMissionAmount(22, 10, {});
	play.press(Key::M);
	play.wait(0.5);
	play.picture("missions-hero");
	EXPECT_EQ(play.label("Slots/One/Prize/Amount"), "Barley");
	play.tap("Slots/One/Claim");
	// The claim closes the window by itself when the prize is a hero.
	EXPECT_FALSE(play.sees("MissionsMenu"));
	EXPECT_EQ(player.cats.getAllCats().back()->catTypeID, "barley_common");
}

PLAY(SkipsOneMissionADay) {
	play.setDate(DateTime(2027, 3, 1, 23, 58));
	play.open("Game");
	play.press(Key::M);
	play.wait(0.5);
	const std::string first = play.label("Slots/One/Headline"), second = play.label("Slots/Two/Headline");
	play.tap("Slots/One/Skip");
	play.wait(0.4);
	play.picture("missions-skip");
	EXPECT_TRUE(play.sees("One/Skip/TapPaws/First"));
	// Long enough for the first tap to lapse. The hint stays but no longer shows it as done, so
	// the next tap counts as a first one again.
	play.wait(5.5);
	EXPECT_FALSE(play.sees("One/Skip/TapPaws/First"));
	EXPECT_TRUE(play.sees("One/Skip/TapPaws")) << "who looked away learns that it takes two taps";
	play.tap("Slots/One/Skip");
	EXPECT_EQ(play.label("Slots/One/Headline"), first) << "two taps far apart skip nothing";
	play.tap("Slots/One/Skip");
	EXPECT_EQ(play.label("Slots/One/Headline"), second);
	for (int taps = 0; taps < 2; ++taps) play.tap("Slots/One/Skip");
	EXPECT_EQ(play.label("Slots/One/Headline"), second);
	play.picture("missions-skipped");
	// The test began at 23:58 and some seconds have passed, so less than two minutes are left
	// until midnight.
	EXPECT_TRUE(play.label("NextSkip").starts_with("You may skip again in 1m"));

	// Crosses midnight, which brings the next skip.
	play.skip(TimeSpan::fromMinutes(2));
	for (int taps = 0; taps < 2; ++taps) play.tap("Slots/One/Skip");
	EXPECT_NE(play.label("Slots/One/Headline"), second);
}

PLAY(TheMissionsKeyWorksAwayFromTheHall) {
	play.open("IceboxScene");
	play.press(Key::M);
	play.waitUntil("the hall", [] { return Scenes::activeName() == "Game"; });
	play.wait(0.5);
	EXPECT_TRUE(play.sees("MissionsMenu"));
}
