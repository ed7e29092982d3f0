/*
 * Follows a player from stranger to VIP and then looks at the highest level, checking the patron
 * window and the hall beside it. Both plays also change the VIP manager directly, to reach states
 * that tapping alone would take long to reach, and expect the open screens to follow.
 */
#include "engine/interface/Image.h"
#include "frame/screens/ScreenStack.h"
#include "shop/vip/VIP_Settings.h"
#include "tests/play/EnterHall.h"
#include "tests/play/exclusive/Buying.h"

#include <gtest/gtest.h>

PLAY(AnybodyCanBecomeAVIP) {
	enterHallAfterLessons(play);
	VIP& vip = Player::instance().vipManager;
	Player::instance().garrison.setGems(60);
	EXPECT_FALSE(play.sees("Offers/Patron/New"));
	play.tap("Offers/Patron");
	play.wait(0.6);
	play.picture("vip-stranger");
	EXPECT_EQ(play.label("Cards/Quests/Amount"), "<b>+</b>100%");
	EXPECT_FALSE(play.sees("Cards/NoAds"));
	play.tap("Panel/Switch");
	EXPECT_TRUE(play.label("Reach/Text").find("500") != std::string::npos);
	play.press(Key::Right);
	EXPECT_FALSE(play.sees("Cards/Quests")) << "the keys leaf through the other page";

	play.tap("Way/Gift");
	EXPECT_EQ(vip.level(), 1);
	EXPECT_FALSE(play.sees("Way/Gift"));
	play.picture("vip-welcome");
	play.tap("Welcome/Claim");
	endTheCheer(play);
	EXPECT_FALSE(play.sees("Welcome"));
	play.tap("VIPTicket2");
	payInPopup(play);
	endTheCheer(play);
	play.picture("vip-tickets");
	// Moments after the purchase slightly less than ten days remain. The manager gives that as 10,
	// while the label leaves out the begun minute and reads 9d 23h 59m.
	EXPECT_EQ(vip.daysRemaining(), 10);
	EXPECT_EQ(play.label("Panel/Running"), "Active: 9d 23h 59m");

	play.skip(TimeSpan::fromDays(10));
	EXPECT_TRUE(play.sees("Panel/Resting"));
	play.tap("Way/More");
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Shop);
	play.press(Key::Escape);
	EXPECT_TRUE(ScreenStack::instance().isBaseOnTop());
	EXPECT_FALSE(play.sees("Patron/Active"));

	// Setting tokens can raise the level, so the level goes to its maximum first and back to 1
	// afterwards. That leaves level 1 with enough tokens for level 2, which loading must then put
	// right.
	vip.setLevel(VIP_Settings::instance().maxLevel());
	vip.setTokens(VIP_Settings::instance().levels.at(1).tokensNeeded);
	vip.setLevel(1);
	Player::SaveNow();
	Player::Load();
	EXPECT_EQ(Player::instance().vipManager.level(), 2) << "saved while the level was dearer";
}

PLAY(TheHighestVIPHasItAll) {
	play.setDate(DateTime(2026, 10, 12, 12));
	enterHallAfterLessons(play);
	VIP& vip = Player::instance().vipManager;
	const Ref<Image> ring = play.find("Rank/Level/Ring")->find<Image>();
	play.tap("Offers/Patron");
	EXPECT_TRUE(play.sees("Way/Gift"));
	vip.setTokens(100'000); // as a purchase made from the window does
	EXPECT_FALSE(play.sees("Way/Gift"));
	play.press(Key::Escape);
	EXPECT_TRUE(play.sees("Offers/Patron/New"));
	// The highest level alone doesn't light the ring; it takes running days, and addDays must show
	// in the hall at once.
	EXPECT_FALSE(ring->isEnabled());
	vip.addDays(30);
	EXPECT_TRUE(ring->isEnabled());
	EXPECT_EQ(ring->sprite(), VIP_Settings::instance().levels.back().guildLevelCoin);
	play.wait(0.2);
	play.picture("vip-hall");

	play.tap("Offers/Patron");
	play.wait(0.6);
	play.picture("vip-highest");
	EXPECT_EQ(play.label("Way/Bar"), "Max");
	EXPECT_FALSE(play.sees("Benefits/Higher"));
	play.tap("Outfits/Dragon");
	play.waitFor("PlayerCatPopup");
	play.press(Key::Escape);
	// Steps down one level a tap until level 4 is shown; from level 7 that would be three taps.
	for (int level = vip.level(); level > 4; --level) play.tap("Benefits/Lower");
	EXPECT_EQ(play.label("Cards/Tokens/Amount"), "<b>+</b>20%");
	EXPECT_FALSE(play.sees("Outfits/Dragon"));
	EXPECT_FALSE(play.sees("Benefits/Yours"));
	play.tap("Panel/Double");
	EXPECT_EQ(play.label("PopupDisplayCase/Panel/Title"), "Golden Week");
}
