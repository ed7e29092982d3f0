/*
 * Plays the trade-ups of the day, week and month, the friend codes, and the honor missions with
 * their shop. Several tests let a day, a week or a month end in the middle of an action, to see
 * that nothing is taken or paid for a period that is over. The helpers prepare heroes and codes
 * through Player, whose garrison and cats are then checked for what was spent. Giving up a hero
 * asks first, so the last confirmation in those steps is tapped twice.
 */
#include "core/ZevUtil.h"
#include "core/settings/GarrisonSettings.h"
#include "goals/challenges/TradeUp.h"
#include "goals/friends/FriendCode.h"
#include "goals/honor/HonorBatch.h"
#include "heroes/definitions/CatOutfit.h"
#include "tests/play/EnterHall.h"

#include <gtest/gtest.h>

namespace {
GarrsionData& treasury() { return Player::instance().garrison; }

void tapThenWait(Play& play, std::string_view name) {
	play.tap(name);
	play.wait(0.4);
}

void openDailyTab(Play& play, DateTime date, const std::string& tab) {
	play.setDate(date);
	enterHallAfterLessons(play);
	tapThenWait(play, "Goals/Daily");
	tapThenWait(play, "DailyEventsMenu/Tabs/" + tab);
}

int spareHero(const std::string& typeAndLevel) {
	CatCollection& cats = Player::instance().cats;
	const int id = cats.GenerateNewCat(typeAndLevel)->id;
	cats.CatAdded(id);
	// The test keeps the id to see later whether this hero was given up or spared.
	cats.removeFavorite(id);
	return id;
}

void chooseHeroes(Play& play, int count) {
	// The first cards of the open chooser are taken in order, so it must offer at least this many
	// heroes.
	for (int card = 1; card <= count; ++card) play.tap(joined("ChoiceCard", card));
	tapThenWait(play, "CatSelect_Popup/Panel/Confirm");
}

void openAndPutAway(Play& play, const std::string& box) {
	for (int tap = 0; tap < 2; ++tap) {
		play.wait(1.7);
		play.tap(box + "/Around");
	}
	play.wait(0.6);
}

// The code of a game which began so many days later.
std::string codeOfAFriend(int days) {
	const DateTime own = Player::instance().m_startTime;
	// A friend's code is made by moving the own start time for a moment. It has to be put back
	// before the code is entered, or the code would count as the player's own; for the same reason
	// days must not be 0.
	Player::instance().m_startTime = own.addDays(days);
	const std::string code = FriendCode::own();
	Player::instance().m_startTime = own;
	return code;
}

void addFriend(Play& play, const std::string& code) {
	tapThenWait(play, "Friends/Invite");
	play.type("InvitePopup/Panel/Theirs", code);
	tapThenWait(play, "InvitePopup/Panel/Add");
}
} // namespace

PLAY(TradeUpOfTheDayChangesAtMidnight) {
	openDailyTab(play, DateTime(2027, 3, 1, 20), "TradeUp");
	treasury().setAmount(RewardEnum::Metal, 600);
	tapThenWait(play, "Kinds/Day");
	EXPECT_EQ(play.label("Recipe/Name"), "A Better Alloy");
	play.picture("trade-up-day");
	play.tap("TradeUp/Craft");
	play.tap("TradeUp/Craft");
	play.skip(TimeSpan::fromHours(2));
	EXPECT_TRUE(play.sees("Tabs/TradeUp/New"));
	play.picture("trade-up-ready");
	play.tap("TradeUp/Craft");
	play.tap("TradeUp/Craft");
	// The 600 metal have become 3 RareMetal.
	EXPECT_EQ(std::pair(treasury().amount(RewardEnum::Metal), treasury().amount(RewardEnum::RareMetal)),
	          std::pair(0, 3));

	// Started at 20:00 and skipped twice by two hours, the clock has now reached midnight, and the
	// next day's recipe is up.
	play.skip(TimeSpan::fromHours(2));
	EXPECT_EQ(play.label("Recipe/Name"), "The Old Oak");
	EXPECT_EQ(play.label("TradeUp/Craft"), "Craft");
}

PLAY(NoTradeUpSellsAShardThatWouldOpenNothing) {
	openDailyTab(play, DateTime(2027, 3, 29, 12), "TradeUp");
	treasury().setAmount(RewardEnum::RareCloth, 12);
	treasury().setGold(6000);
	tapThenWait(play, "Kinds/Week");
	// The goods are enough for a trade at this point, so the refusal further down can only come
	// from the unlocked outfits.
	EXPECT_EQ(play.label("TradeUp/Craft"), "Craft");
	for (const auto& outfit : GarrisonSettings::instance().m_boxOutfits) treasury().addUnlockedBoxOutfit(outfit.id);
	play.wait(1.1);
	play.picture("trade-up-shard");
	EXPECT_EQ(play.label("TradeUp/Craft"), "Yours already");
	// Two taps would ask and then start a trade that is allowed; here the gold has to stay
	// untouched.
	for (int taps = 0; taps < 2; ++taps) play.tap("TradeUp/Craft");
	EXPECT_EQ(treasury().Gold(), 6000);
}

PLAY(TradeUpOfTheMonthBringsALook) {
	openDailyTab(play, DateTime(2027, 4, 30, 23, 50), "TradeUp");
	const int fendo = spareHero("fendo_common");
	spareHero("fendo_common");
	treasury().setAmount(RewardEnum::RareMetal, 20);
	play.wait(1);
	play.picture("trade-up-month");
	// Both heroes go in through the first card, and the popup then waits for confirm. Keeping the
	// two steps apart lets a test change the date between them.
	const auto offerHeroes = [&] {
		tapThenWait(play, "TradeUp/Craft");
		tapThenWait(play, "AlchemyCatSelectPopupCard1");
		chooseHeroes(play, 2);
	};
	const auto confirm = [&] {
		play.tap("AlchemyCatSelectPopup/Panel/Craft");
		tapThenWait(play, "AlchemyCatSelectPopup/Panel/Craft");
	};

	// The month ends while the heroes are being chosen.
	offerHeroes();
	// It was 23:50 on 30 April and is now past midnight in May. The confirmation belongs to
	// April's recipe, so the hero and the 20 RareMetal must stay.
	play.skip(TimeSpan::fromMinutes(20));
	confirm();
	EXPECT_TRUE(Player::instance().cats.getCat(fendo));
	EXPECT_EQ(treasury().amount(RewardEnum::RareMetal), 20);
	play.picture("trade-up-hero");

	play.skip(TimeSpan::fromDays(100));
	// The same two heroes and the same metal are offered again, which works only because the late
	// confirmation took nothing.
	offerHeroes();
	confirm();
	EXPECT_FALSE(Player::instance().cats.getCat(fendo));
	// The gems pay for finishing at once: the next tap opens the hurry popup, and the one after
	// the purchase claims the look.
	treasury().setGems(100);
	tapThenWait(play, "TradeUp/Craft");
	tapThenWait(play, "InstantCrafting/Panel/Buy");
	tapThenWait(play, "TradeUp/Craft");
	play.picture("trade-up-look");
	const auto looks = ZevUtil::getUnlockedOutfits("knight_common", false, true);
	EXPECT_TRUE(std::ranges::any_of(looks, [](const auto& look) { return look->spritePackID == "knight_shiny"; }));
}

PLAY(FriendsBringAHeroAndThenChests) {
	openDailyTab(play, DateTime(2027, 3, 7, 23), "Friends");
	// The own code is refused and brings no token. The popup stays open after it, hence the Escape
	// below.
	addFriend(play, FriendCode::own());
	play.picture("friends-invite");
	play.press(Key::Escape);
	EXPECT_EQ(Player::instance().m_referredUserTokens, 0);

	for (int days : {1, 2}) addFriend(play, codeOfAFriend(days));
	play.picture("friends-hero");
	// The third friend completes the hero, which is collected as a SpecialCat material.
	addFriend(play, codeOfAFriend(3));
	play.tap("Friends/Collect");
	EXPECT_EQ(ZevUtil::getRewardMaterial(RewardEnum::SpecialCat, "mintybark"), 1);
	openAndPutAway(play, "NoviceBox");

	addFriend(play, codeOfAFriend(4));
	play.picture("friends-chests");
	const int gems = treasury().Gems();
	play.tap("Friends/Collect");
	// The chest's gems are paid with the tap on Collect and not when the chest is opened.
	EXPECT_EQ(treasury().Gems(), gems + 5) << "closing the game now would lose nothing";
	// It was 23:00 on a Sunday, so the week turns while the chest is still closed. Opening it must
	// not pay a second time, and the new week's count starts at 0.
	play.skip(TimeSpan::fromHours(2));
	openAndPutAway(play, "RewardChest");
	EXPECT_EQ(treasury().Gems(), gems + 5);
	EXPECT_TRUE(play.label("Chests/Claimed").starts_with("0/3")) << "it is Monday";
}

PLAY(HonorIsEarnedAndSpent) {
	play.setDate(DateTime(2027, 7, 1, 12));
	enterHallAfterLessons(play);
	play.drag("Fortress", {700, 0});
	play.wait(1);
	// Someone may walk in front of the statue and would catch the tap, so the test waits until
	// nothing covers it. That can happen again later, which is why it waits a second time.
	const auto isFree = [&play] { return !play.coverOf("Grounds/Honor"); };
	play.waitUntil("whoever stands before the statue", isFree, 60);
	tapThenWait(play, "Grounds/Honor");
	// At the level the hall is entered with, the statue opens no menu; level 30 below unlocks it.
	EXPECT_FALSE(play.sees("HonorMenu"));

	treasury().overwriteLevel(30);
	const int first = spareHero("poppy_common"), second = spareHero("poppy_common");
	play.wait(2.5);
	EXPECT_TRUE(play.sees("Grounds/Honor/New"));
	play.picture("honor-yard");
	play.waitUntil("whoever stands before the statue", isFree, 60);
	tapThenWait(play, "Grounds/Honor");
	tapThenWait(play, "HonorMissionDisplay10/Send");
	chooseHeroes(play, 1);
	EXPECT_TRUE(Player::instance().cats.getCat(first)) << "it asks first";
	play.picture("honor-farewell");
	tapThenWait(play, "CatSelect_Popup/Panel/Confirm");
	EXPECT_FALSE(Player::instance().cats.getCat(first));
	EXPECT_EQ(play.label("HonorMenu/Purse/Amount"), "15");
	play.wait(1.5);
	play.picture("honor-missions");

	// The week ends while a hero is being chosen.
	play.skip(TimeSpan::fromDays(7));
	tapThenWait(play, "HonorMissionDisplay10/Send");
	// The first seven days have renewed the missions. These seven pass with the chooser open, so
	// the confirmation comes too late: the second hero must stay and no mission may count as
	// completed.
	play.skip(TimeSpan::fromDays(7));
	chooseHeroes(play, 1);
	tapThenWait(play, "CatSelect_Popup/Panel/Confirm");
	EXPECT_TRUE(Player::instance().cats.getCat(second));
	EXPECT_EQ(HonorBatch::completedCount(), 0);
	play.wait(2.5);

	treasury().setAmount(RewardEnum::HonorToken, 450);
	const int gems = treasury().Gems();
	tapThenWait(play, "HonorMenu/Panel/Tabs/Second");
	play.picture("honor-shop");
	tapThenWait(play, "HonorDisplayCase2");
	play.picture("honor-buy");
	play.tap("Offer/Buy");
	tapThenWait(play, "Offer/Buy");
	// The item costs 400 of the 450 tokens and brings 40 gems. As elsewhere, the first tap asks
	// and the second pays.
	EXPECT_EQ(std::pair(treasury().Honor(), treasury().Gems()), std::pair(50, gems + 40));

	play.wait(3);
	play.tap("PopupPurchaseCompleteDefault/Around");
	tapThenWait(play, "HonorDisplayCase9");
	EXPECT_TRUE(play.sees("Offer/Buy"));
	// From 15 July this leads to 14 August, while the offer is open on the screen. It has to close
	// by itself, or goods of the past season could still be bought.
	play.skip(TimeSpan::fromDays(30));
	EXPECT_FALSE(play.sees("Offer/Buy")) << "a season's goods go with it";
}
