/*
 * Watches the buildings of the hall while the garrison's level, the buildings' levels and the
 * clock are changed under them. A station gathers goods by the time of Clock, which the plays move
 * by minutes or hours, while play.wait only lets animations and updates run. Collecting moves
 * goods into the garrison, and the amounts there are compared with the percentage and factor on
 * the station's bubble. Two plays go on from the 52 wood that CollectsWhatTheSawmillMade leaves
 * behind, so a change to its numbers changes theirs as well.
 */
#include "core/Player.h"
#include "engine/base/Clock.h"
#include "engine/interface/Image.h"
#include "engine/scene/Scenes.h"
#include "shop/previews/UpgradeDisplayCase.h"
#include "tests/play/Play.h"
#include "tests/play/daily/DailyGoal.h"

#include <gtest/gtest.h>

namespace {
// Gives just the experience that the next level asks for, again and again, until the level is
// reached. A garrison that is already as high is left alone.
void growTo(int level) {
	GarrsionData& garrison = Player::instance().garrison;
	while (garrison.Level() < level) garrison.setExp(static_cast<int>(garrison.expRequired()));
}

std::string lookOf(Play& play, std::string_view picture) { return play.find(picture)->find<Image>()->sprite()->name(); }
} // namespace

PLAY(StationsOpenWithTheGarrisonsLevel) {
	play.open("Game");
	growTo(3);
	EXPECT_TRUE(play.sees("Wood/Picture/Bubble"));
	EXPECT_FALSE(play.sees("Metal/Picture/Bubble"));
	play.drag("Sky/Sun", {-700, 0});
	play.wait(1);
	play.tap("Metal/Picture/Lock");
	play.wait(0.4);
	play.picture("station-locked");
	EXPECT_EQ(play.label("GlobalErrorTooltipManager"), "Unlocks at garrison level 4");
	growTo(4);
	EXPECT_TRUE(play.sees("Metal/Picture/Bubble"));
	EXPECT_FALSE(play.sees("Cloth/Picture/Bubble"));
}

PLAY(CollectsWhatTheSawmillMade) {
	play.open("Game");
	growTo(5);
	const OngoingDailyQuest& goal = setDailyGoal(DailyQuestType::CollectMaterials);
	const GarrsionData& garrison = Player::instance().garrison;
	// Nothing has been gathered yet, so this tap must bring nothing.
	play.tap("Wood/Picture/Bubble/Body");
	EXPECT_EQ(garrison.amount(RewardEnum::Wood), 0);

	// A station takes an hour to fill, so half an hour shows 50%. A full load is 105 wood, and
	// half of it, 52.5, is cut to 52.
	Clock::advance(TimeSpan::fromMinutes(30));
	play.drag("Sky/Sun", {-700, 0});
	play.wait(1.1);
	EXPECT_EQ(play.label("Wood/Picture/Bubble/Body/Percent"), "50%");
	play.picture("stations-half");
	play.tap("Wood/Picture/Bubble/Body");
	play.wait(0.2);
	play.picture("station-collected");
	play.tap("Wood/Picture");
	EXPECT_EQ(garrison.amount(RewardEnum::Wood), 52) << "a second tap finds nothing";
	EXPECT_EQ(goal.amountCompleted, 52);
	EXPECT_EQ(play.label("Wood/Picture/Bubble/Body/Percent"), "0%");
	play.wait(0.2); // the game isn't closed, it just ends
}

PLAY_AFTER(CollectsWhatTheSawmillMade, StationsFillWhileTheGameIsClosed) {
	play.setDate(DateTime(2027, 3, 1, 21)); // eight and a half hours later
	play.open("Game");
	const GarrsionData& garrison = Player::instance().garrison;
	EXPECT_EQ(garrison.amount(RewardEnum::Wood), 52);
	play.wait(0.5);
	EXPECT_EQ(play.label("Wood/Picture/Bubble/Body/Factor"), "x2");
	play.picture("station-overtime");
	play.tap("Wood/Picture/Bubble/Body");
	// The factor x2 stands for two full loads: 52 + 2 * 105 = 262.
	EXPECT_EQ(garrison.amount(RewardEnum::Wood), 52 + 2 * 105);
}

PLAY_AFTER(CollectsWhatTheSawmillMade, AStationAsksBeforeGoodsAreLost) {
	play.setDate(DateTime(2027, 3, 1, 21));
	play.open("Game");
	GarrsionData& garrison = Player::instance().garrison;
	// Leaves room for 69 wood while the station holds 210, so that collecting can't go through
	// without a question.
	garrison.add(RewardEnum::Wood, garrison.room(RewardEnum::Wood) - 69);
	play.drag("Sky/Sun", {-700, 0});
	play.wait(0.5);
	play.doubleClick("Wood/Picture/Bubble/Body");
	play.wait(0.4);
	play.picture("station-asks");
	EXPECT_EQ(play.label("StationQuestion/Question"), "Overflowing! Take anyway?");
	EXPECT_EQ(garrison.room(RewardEnum::Wood), 69) << "a double click is no answer";
	// The first Escape brings a window over the question and the second closes it. Neither is an
	// answer, so the station must keep its double load.
	play.press(Key::Escape);
	play.wait(0.4);
	play.picture("station-asks-below-a-window");
	play.press(Key::Escape);
	play.wait(3);
	EXPECT_EQ(play.label("Wood/Picture/Bubble/Body/Factor"), "x2");

	// The first tap asks again and the second agrees: 69 wood fills the store, the other 141 is
	// lost, and the station starts from 0%.
	for (int taps = 0; taps < 2; ++taps) play.tap("Wood/Picture/Bubble/Body");
	EXPECT_EQ(garrison.room(RewardEnum::Wood), 0);
	EXPECT_EQ(play.label("Wood/Picture/Bubble/Body/Percent"), "0%");

	play.skip(TimeSpan::fromHours(1));
	play.tap("Wood/Picture/Bubble/Body");
	play.picture("station-full");
	EXPECT_EQ(play.label("StationQuestion/Question"), "No room! Discard?");
}

PLAY(StationsSurviveAClockThatIsSetBack) {
	play.open("Game");
	growTo(5);
	Clock::advance(TimeSpan::fromMinutes(30));
	play.wait(1.5);
	// Half an hour forward and ten hours back leave the clock 570 minutes before the station began
	// to gather. The negative time must count as nothing gathered, not as a loss.
	play.setDate(Clock::now().addMinutes(-600));
	play.tap("Wood/Picture/Bubble/Body");
	EXPECT_FALSE(play.sees("Wood/Picture/Gain"));
	EXPECT_EQ(Player::instance().garrison.amount(RewardEnum::Wood), 0);

	// Loading the hall again must let the stations count from the clock as it is now; otherwise
	// they would stand still until it had caught up.
	Scenes::load("Game");
	play.wait(0.5);
	Clock::advance(TimeSpan::fromMinutes(30));
	play.wait(1.5);
	for (const char* station : {"Wood", "Metal", "Cloth"})
		EXPECT_EQ(play.label(joined(station, "/Picture/Bubble/Body/Percent")), "50%") << station;
}

PLAY(BuildingsGrowWithTheirLevels) {
	play.open("Game");
	growTo(5);
	GarrsionData& garrison = Player::instance().garrison;
	// The levels lie on both sides of each change: the second look begins at 4 and the third at 9.
	for (const auto& [level, look] : {std::pair{3, "wood-1"}, {4, "wood-2"}, {8, "wood-2"}, {9, "wood-3"}}) {
		garrison.setWoodLevel(level);
		EXPECT_EQ(lookOf(play, "Wood/Picture"), look) << level;
	}
	// A Ref turns false once its object is gone. The cottage must live through a change of the
	// quest board, whereas the walls below must be replaced at each level.
	const Ref<Object> cottage = play.find("Cottage");
	garrison.setQuestBoardLevel(4);
	play.wait(0.1);
	EXPECT_EQ(lookOf(play, "Board/Picture"), "quest-board-3");
	EXPECT_TRUE(cottage);

	for (int level = 1; level <= 7; ++level) {
		const Ref<Object> before = play.find("Walls");
		garrison.setSleepHallLevel(level);
		play.wait(0.1);
		EXPECT_FALSE(before) << level;
		if (level == 4) play.picture("fortress-grows");
		play.wait(1.2);
		play.picture(joined("fortress-", level));
	}
	garrison.setMetalLevel(9);
	garrison.setClothLevel(9);
	play.drag("Sky/Sun", {-900, 0});
	play.wait(6);
	play.picture("stations-grown");
}

PLAY(PreviewsTellWhatAnUpgradeBrings) {
	play.open("Game");
	play.show("Panel");
	const auto preview = [&](const char* name, int level) {
		const Ref<Object> shown = play.show(name);
		shown->find<UpgradeDisplayCase>()->initialize(level);
		play.picture(name);
		return shown;
	};
	const Ref<Object> mine = preview("MetalStationDisplayCase", 5);
	EXPECT_EQ(play.label("Headline"), "Mine, level 5");
	EXPECT_EQ(play.label("Rate/Now") + " " + play.label("Rate/Then"), "2.5 2.75");
	EXPECT_EQ(play.label("Rare/Then"), "80");
	// Hidden so that the mine doesn't stand in the fortress's picture.
	mine->setActive(false);
	preview("FortressDisplayCase", 8);
	EXPECT_EQ(play.label("Places/Now") + " " + play.label("Places/Then"), "15 18");
}
