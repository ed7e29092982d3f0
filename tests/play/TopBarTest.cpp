/*
 * Looks at the bar above the hall: the purses that count up and down, the shelf that turns its
 * pages, the garrison's level and the boosters, and the rewards that fly over the screen. The
 * tests change the garrison directly and then read the labels, so the waits between the two are
 * part of what is tested. Numbers and bars lag behind the real values while they move.
 */
#include "core/Player.h"
#include "engine/draw/Camera.h"
#include "engine/interface/Focus.h"
#include "engine/interface/Slider.h"
#include "frame/display/SpriteManager.h"
#include "frame/menus/HideInTutorialHolder.h"
#include "rewards/CurrencyDisplay.h"
#include "rewards/FlyingReward.h"
#include "tests/play/EnterHall.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

PLAY(CountsWhatThePlayerGains) {
	play.setDate(DateTime(2027, 2, 10, 12)); // in a season
	play.open("Game");
	GarrsionData& garrison = Player::instance().garrison;
	garrison.setGold(1'234'500);
	garrison.setGems(100);
	play.wait(1);
	EXPECT_EQ(play.label("Gold"), "1 234 500");

	garrison.setGems(130);
	// The count does not start at once: after 0.09 seconds the old 100 still stands, after 0.25 it
	// is somewhere between 100 and 130.
	play.wait(0.09);
	EXPECT_EQ(play.label("Gems"), "100");
	play.wait(0.16);
	const int halfway = std::stoi(play.label("Gems"));
	EXPECT_TRUE(halfway > 100 && halfway < 130) << halfway;
	// The new amount arrives before 130 is reached, so the count has to turn round and end at 90.
	garrison.setGems(90); // on the way
	play.wait(0.5);
	EXPECT_EQ(play.label("Gems"), "90");
	play.picture("top-bar");

	garrison.setAmount(RewardEnum::Metal, garrison.capacity(RewardEnum::Metal));
	play.wait(0.5);
	// A store filled to its capacity is shown in a colour other than the default one.
	EXPECT_NE(play.find("Shelf/Board/View/Pages/Materials/One/Amount")->find<Label>()->color(), Color()) << "full";
	play.tap("Shelf/Board");
	play.wait(0.6);
	play.picture("top-bar-embers");
	play.tap("Shelf/Board");
	play.wait(0.6);
	play.picture("top-bar-season");
	// Left alone, the shelf slides out of sight.
	play.wait(5);
	const Ref<Object> shelf = play.find("Shelf/Board");
	EXPECT_FALSE(Camera::main()->sight().contains(shelf->position().xy()));
	Focus::set(shelf->find<Control>(), true);
	// Longer than the 5 seconds after which it left before, so the focus must also keep it there.
	play.wait(6);
	EXPECT_TRUE(Camera::main()->sight().contains(shelf->position().xy())) << "keys fetch it";
	play.picture("top-bar-keys");
}

PLAY(APurseLeadsToTheShop) {
	enterHallDuringLessons(play);
	EXPECT_FALSE(play.sees("Gems/More")) << "not during the first lessons";
	// Brings out by hand what the lessons keep hidden, without having to end them.
	play.find("Purses/Bar")->find<HideInTutorialHolder>()->ShowHiddenObjects();
	std::string told;
	// Notes each wish for the shop in order, so that one string shows both the tabs and how often
	// they were asked for.
	CurrencyDisplay::OnShopWanted.add([&](TabType tab, bool) { told += joined(enumText(tab), " "); });
	play.wait(0.5);
	play.picture("purses");
	play.tap("Gems/More");
	play.tap("Gold/More");
	EXPECT_EQ(told, "Gems Gold ");
	play.press(Key::Escape);
	play.wait(0.5);

	play.tap("System");
	EXPECT_FALSE(play.sees("Purses/Bar")) << "it goes with the main screen";
	play.press(Key::Escape);
	const Ref<Object> stall = play.show("SheetStall");
	play.picture("purses-over-a-screen");
	play.tap("Gems/More");
	EXPECT_FALSE(stall->shown()) << "it would be in the shop's way";
	EXPECT_EQ(told, "Gems Gold Gems ");
}

PLAY(ShowsTheGarrisonsLevel) {
	play.open("Game");
	GarrsionData& garrison = Player::instance().garrison;
	const auto bar = [&] { return play.find("Rank/Plate/Bar")->find<Slider>()->value(); };
	garrison.setExp(static_cast<int>(garrison.expRequired()) / 2);
	play.wait(0.4);
	EXPECT_FLOAT_EQ(bar(), garrison.ExpProgression());
	garrison.setExp(static_cast<int>(garrison.expRequired()));
	// The level has already been reached, but the label waits for the bar, which then starts again
	// from 0.
	EXPECT_EQ(play.label("Rank/Level"), "1") << "until the bar is full";
	play.wait(0.4);
	EXPECT_EQ(play.label("Rank/Level"), "2");
	EXPECT_FLOAT_EQ(bar(), 0);
}

PLAY(ShowsTheLevelBoosters) {
	play.open("Game");
	EXPECT_EQ(play.label("Top/Boosters"), "0");
	play.tap("System");
	// Changed while another screen covers the bar, so the number has to be brought up to date on
	// the return.
	Player::instance().garrison.setLevelBooster(999);
	play.press(Key::Escape);
	play.wait(0.5);
	EXPECT_EQ(play.label("Top/Boosters"), "999");
	play.tap("Top/Boosters");
	play.wait(0.3);
	play.picture("top-bar-boosters");
}

PLAY(SeesWhatWasJustGiven) {
	play.open("Game");
	play.show("FlyingReward")->find<FlyingReward>()->Show(SpriteManager::instance().getReward("Gem"), 5);
	play.wait(0.2);
	play.picture("flying-reward");
	EXPECT_EQ(play.label("FlyingReward"), "<b>+</b>5");
	// Together with the wait before, the flight is over after 0.45 seconds.
	play.wait(0.25);
	EXPECT_FALSE(play.sees("FlyingReward"));
}

PLAY(NoRewardHangsOverAScreenThatWasHidden) {
	play.open("Game");
	const Ref<FlyingReward> reward = play.show("FlyingReward")->find<FlyingReward>();
	const Ref<Object> screen = reward->object()->parent();
	// Two orders are tried: first the reward is given while its screen is hidden, then the screen
	// is hidden during the flight. Neither may leave the reward standing when the screen returns.
	screen->setActive(false);
	reward->Show(5);
	screen->setActive(true);
	EXPECT_FALSE(reward->object()->shown()) << "given while the screen was hidden";
	reward->Show(5);
	screen->setActive(false);
	screen->setActive(true);
	EXPECT_FALSE(reward->object()->shown()) << "hidden in its flight";
}
