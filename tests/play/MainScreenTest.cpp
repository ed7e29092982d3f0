/*
 * Checks what lies over the hall on the main screen: its buttons, the drawers, the rank, the
 * rewards for new levels and the backpack. Levels are gained through the garrison's experience and
 * wait in it as unclaimed until GarrisonLevelUp opens its window and a claim pays them. Several
 * tests close or reopen that window in between, to show that rewards are neither lost nor paid
 * twice. Formulas and the scale of time are shared by the whole game, so tests set them
 * explicitly.
 */
#include "core/Player.h"
#include "engine/draw/Camera.h"
#include "engine/interface/Button.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "hall/alchemy/AlchemySettings.h"
#include "hall/screen/Drawer.h"
#include "hall/screen/GarrisonLevelUp.h"
#include "hall/screen/GuildItemInventory.h"
#include "tests/play/EnterHall.h"

#include <gtest/gtest.h>

namespace {
// Reaching the required experience brings one level. The requirement is asked for again in each
// round, because it belongs to the level just reached.
void gainLevels(int levels) {
	GarrsionData& garrison = Player::instance().garrison;
	while (levels-- > 0) garrison.setExp(static_cast<int>(garrison.expRequired()));
}

// Corners 0 and 2 lie opposite each other, so their mean is the centre and their difference the
// size. From (1, 1) and (5, 3) come the centre (3, 2) and the size (4, 2).
Rect areaOf(const Object& object) {
	const auto corners = object.worldCorners();
	return Rect::around((corners[0] + corners[2]) * 0.5f, corners[2] - corners[0]);
}

// Adds a formula to the settings that the game itself reads, so the backpack lists it. The order
// of the calls is the order in the list.
void teachBoost(AlchemyCraftables kind, const char* picture) {
	AlchemyFormula formula;
	formula.m_newCraftableType = kind;
	formula.m_Inventory = AlchemyFormula::Inventory::GuildInventory;
	formula.m_rewardImage = Assets::find<Sprite>(picture);
	formula.m_name = "challenge_tonic";
	formula.m_description = "challenge_supplies";
	const_cast<AlchemySettings&>(AlchemySettings::instance()).m_formulas.push_back(formula);
}
} // namespace

PLAY(AllButtonsOfTheMainScreenFitTogether) {
	play.open("Game");
	gainLevels(4);
	Player::instance().garrison.setGold(123'450);
	Player::instance().garrison.setAmount(RewardEnum::Wood, 20);
	play.wait(1);
	std::vector<Ref<Button>> buttons = play.find("Main")->findAllBelow<Button>();
	// The tutorial's banner lies on buttons that only appear after the tutorial.
	std::erase_if(buttons, [](const Ref<Button>& button) {
		return button->object()->name() == "Lesson" || button->object()->findAbove<Drawer>();
	});
	for (const Ref<Button>& button : buttons) button->object()->setActive(true);
	Time::setScale(0); // or the next tick hides those that have nothing to offer
	play.wait(0.1);
	play.picture("main-screen-crowded");
	for (const Ref<Button>& button : buttons) {
		const Rect area = areaOf(*button->object());
		EXPECT_TRUE(Camera::main()->sight().contains(area.centre())) << button->described();
		// Each pair is tried both ways round. If a small button lies wholly within a large one,
		// only the small one's corners are inside the other.
		for (const Ref<Button>& other : buttons) {
			if (other == button) continue;
			for (const Vec2 corner : other->object()->worldCorners())
				EXPECT_FALSE(area.contains(corner)) << button->described() << " touches " << other->described();
		}
	}
	// Time has to run again, or nothing would move during the wait that follows.
	Time::setScale(1);
	play.wait(5);
	play.picture("main-screen");
}

PLAY(ADrawersHandleSpeaksForWhatLiesInIt) {
	play.setDate(DateTime(2026, 11, 4, 22)); // the season has two days left
	enterHallAfterLessons(play);
	const Ref<Drawer> drawer = play.find("Left/Season")->find<Drawer>();
	EXPECT_EQ(play.label("Goals/Season/Text"), "Season");
	EXPECT_FALSE(play.sees("Goals/Season/New"));
	Player::instance().garrison.setGold(1'000'000); // enough to turn the fair's wheel
	play.skip(TimeSpan::fromHours(3));
	play.wait(1.1);
	EXPECT_TRUE(play.sees("Goals/Season/New"));
	// Three hours after 22:00 it is 1:00 on the fifth. The season ends at the next midnight, 23
	// hours later, and the second that has passed since brings it just below that.
	EXPECT_EQ(play.label("Goals/Season/LastHours"), "22h 59m");

	play.tap("Goals/Season/LastHours"); // the words belong to the button
	play.wait(0.7);
	EXPECT_TRUE(drawer->isOpen());
	play.tap("Goals/Season/LastHours");
	EXPECT_FALSE(drawer->isOpen());
	play.tap("Goals/Season");
	play.wait(0.3);
	play.picture("drawer-season");
	play.press(Key::Escape);
	// Escape closes the drawer and must go no further, or the same key would also ask whether to
	// leave the game.
	EXPECT_FALSE(drawer->isOpen() || play.sees("ExitPopup"));
	play.tap("Goals/Season");
	play.tap("Sky/Sun");
	EXPECT_FALSE(drawer->isOpen());
	play.tap("Goods/Offers");
	play.wait(0.3);
	play.picture("drawer-offers");
	play.tap("Season/Fair");
	EXPECT_TRUE(play.sees("EventShopPanel"));
	EXPECT_FALSE(drawer->isOpen());

	play.press(Key::Escape);
	// Now it is past 1:00 on the sixth, so the season is over.
	play.skip(TimeSpan::fromDays(1));
	EXPECT_FALSE(play.sees("Goals/Season")) << "nothing is left in it";
}

PLAY(TheRankShowsANewLevelThoughMoreExperienceFollows) {
	play.open("Game");
	gainLevels(1);
	// This follows at once, before the screen has had time to show the level. The rank must not
	// miss the level because a later change of experience has none.
	Player::instance().garrison.setExp(1);
	play.wait(1);
	EXPECT_EQ(play.label("Rank/Level"), "2");
}

PLAY(AGatedButtonOpensWithTheLevel) {
	play.open("Game");
	const Ref<Button> button = play.show("GatedButton")->find<Button>();
	play.wait(0.1);
	play.tap("GatedButton/Locked");
	EXPECT_TRUE(play.label("GlobalErrorTooltipManager/Message/Bubble").ends_with(" 2"));
	EXPECT_FALSE(button->isInteractable());
	// No wait follows, so the button has to hear of the level itself and not look for it at some
	// later tick.
	gainLevels(1);
	EXPECT_TRUE(button->isInteractable());
	EXPECT_FALSE(play.sees("GatedButton/Locked"));
}

PLAY(ALevelsRewardsAreNotPaidToAnotherPlayer) {
	play.open("Game");
	gainLevels(1);
	GarrisonLevelUp::OnLevelUp();
	play.wait(1);
	// The window is still open, but what it offers no longer belongs to this player. The claim has
	// to look at the garrison again and pay nothing.
	Player::instance().garrison.unclaimedLevels = 0; // as in a save that is restored meanwhile
	play.tap("Panel/Claim");
	EXPECT_FALSE(play.sees("GarrisonLevelUp"));
	EXPECT_EQ(Player::instance().garrison.Gold(), 0);
}

PLAY(CollectsALevelsRewardsOnce) {
	play.open("Game");
	const GarrsionData& garrison = Player::instance().garrison;
	// Nothing is unclaimed yet, so there is nothing to open.
	GarrisonLevelUp::OnLevelUp();
	EXPECT_FALSE(play.sees("GarrisonLevelUp"));
	gainLevels(1);
	play.wait(1);
	EXPECT_FALSE(play.sees("GarrisonLevelUp")) << "it waits until it is asked for";

	GarrisonLevelUp::OnLevelUp();
	play.wait(1);
	play.picture("level-up");
	const Ref<Button> claim = play.find("Panel/Claim")->find<Button>();
	play.tap("Panel/Claim");
	// Presses the button once more through the kept reference, although its window has just
	// closed. The reward must still be paid only once.
	claim->press();
	GarrisonLevelUp::OnLevelUp();
	EXPECT_FALSE(play.sees("GarrisonLevelUp"));
	EXPECT_EQ(garrison.Gold(), 1000);
	EXPECT_EQ(garrison.Gems(), 2);

	play.expectError("already added"); // the same level brings the same avatar parts
	GarrisonLevelUp::DebugLevelUp();
	play.wait(0.5);
	play.tap("Panel/Claim");
	EXPECT_EQ(garrison.Gold(), 2000) << "a claim leaves the table as it is";

	// The game ends while the window for three more is open.
	gainLevels(3);
	// Left open on purpose: the next test goes on from this save and finds three levels unclaimed.
	GarrisonLevelUp::OnLevelUp();
	play.wait(1);
}

PLAY_AFTER(CollectsALevelsRewardsOnce, UnclaimedLevelsWaitForTheNextVisit) {
	play.open("Game");
	play.wait(0.5);
	play.tap("Player/LevelUp");
	play.wait(1);
	play.picture("level-up-thrice");
	EXPECT_EQ(play.label("Levels/Before") + " " + play.label("Levels/Now"), "2 5");
	play.press(Key::Escape);
	// Escape claims as well when there is room. The 2000 from before are joined by the rewards for
	// levels 3, 4 and 5, which makes 8000.
	EXPECT_EQ(Player::instance().garrison.Gold(), 2000 + 1500 + 2000 + 2500);
	EXPECT_FALSE(play.sees("Player/LevelUp"));
}

PLAY(ALevelWaitsForRoomInTheStores) {
	play.open("Game");
	GarrsionData& garrison = Player::instance().garrison;
	// Leaves room for 30, so 70 of the 100 metal won't fit.
	garrison.setAmount(RewardEnum::Metal, garrison.capacity(RewardEnum::Metal) - 30);
	gainLevels(3); // the last of which brings 100 metal
	GarrisonLevelUp::OnLevelUp();
	play.wait(1);
	const int full = garrison.amount(RewardEnum::Metal);
	// The first click only warns that there is no room. The second comes too fast to count as an
	// answer to that warning, so nothing may be paid.
	play.doubleClick("Panel/Claim");
	play.wait(0.3);
	play.picture("level-up-no-room");
	EXPECT_EQ(garrison.Gold(), 0);
	play.press(Key::Escape);
	EXPECT_FALSE(play.sees("GarrisonLevelUp"));
	EXPECT_EQ(garrison.Gold(), 0) << "it waits";
	play.wait(0.5);
	play.picture("level-up-waits");
	play.open("Game");
	// After loading the scene again the window no longer comes by itself; only the button beside
	// the player opens it.
	GarrisonLevelUp::OnLevelUp();
	EXPECT_FALSE(play.sees("GarrisonLevelUp")) << "until the player asks for it";

	play.wait(0.5);
	play.tap("Player/LevelUp");
	play.wait(1);
	play.tap("Panel/Claim");
	play.wait(0.5);
	// After a pause the second tap confirms. All the gold is paid, 1000 + 1500 + 2000, while the
	// metal just fills the last 30.
	play.tap("Panel/Claim");
	EXPECT_EQ(garrison.Gold(), 4500) << "the rest is wanted all the same";
	EXPECT_EQ(garrison.amount(RewardEnum::Metal), full + 30);
	EXPECT_FALSE(play.sees("Player/LevelUp"));
}

PLAY(SwitchesBoostsInTheBackpack) {
	play.open("Game");
	// Leaves only the two boosts taught below, so that the speed potion comes first and is the one
	// shown on opening.
	const_cast<AlchemySettings&>(AlchemySettings::instance()).m_formulas.clear();
	teachBoost(AlchemyCraftables::Speed_Potion, "SpeedPotion_Icon");
	teachBoost(AlchemyCraftables::Gold_Shovel, "GoldShovel_Icon");
	BuffManager& buffs = Player::instance().m_buffManager;
	// Gives the player one shovel but no potion, so one boost can be switched and the other can't.
	buffs.createBuff(*buffs.getBuff("GoldShovel"));
	GuildItemInventory::promptBackpack();
	const Ref<Object> button = play.show("BackpackButton");
	EXPECT_TRUE(play.sees("BackpackButton/New"));
	play.tap("BackpackButton");
	button->setActive(false);
	play.wait(0.5);
	const Ref<Button> toggle = play.find("Details/Switch")->find<Button>();
	EXPECT_FALSE(toggle->isInteractable()) << "there is no speed potion";

	play.tap("Gold_Shovel");
	// Remembered beforehand, so the test holds whichever way the boost was switched at first.
	const bool wasOn = buffs.getAvailableBuff("GoldShovel")->activated;
	play.tap("Details/Switch");
	EXPECT_NE(buffs.getAvailableBuff("GoldShovel")->activated, wasOn);
	play.picture("backpack");

	// The boost is used up while its details are still shown. The tap must cope with that, switch
	// nothing and bring the button and the amount up to date.
	buffs.removeBuff(*buffs.getAvailableBuff("GoldShovel"));
	play.tap("Details/Switch");
	EXPECT_FALSE(toggle->isInteractable());
	EXPECT_EQ(play.label("Gold_Shovel/Amount"), "0/10");
}
