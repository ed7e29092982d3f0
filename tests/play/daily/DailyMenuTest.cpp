/*
 * Plays the daily menu with its quests, their final box, the owl, the offer with its chest, and
 * the weekly reset. Most tests start ten minutes before midnight, so a skip of one hour leads into
 * the next day. Since prizes vary, gains are measured as the difference of belongings() before and
 * after. Two tests continue from an earlier one, whose claimed box or taken cards they expect to
 * find after a restart.
 */
#include "core/ZevUtil.h"
#include "goals/daily/DailyOffer.h"
#include "rewards/RewardChestPopup.h"
#include "shop/ads/AdsController.h"
#include "tests/play/EnterHall.h"
#include "tests/play/WatchAd.h"
#include "tests/play/daily/DailyGoal.h"

#include <gtest/gtest.h>

namespace {
// Ten minutes before midnight: the countdown reads 9m after a little play, and one hour later it
// is 00:50 on 5 March.
const DateTime lateEvening(2026, 3, 4, 23, 50);

DailyQuestManager& today() { return Player::instance().dailyqManager; }
GarrsionData& purse() { return Player::instance().garrison; }

// A number that grows with every gain, of whatever kind.
int belongings() {
	int sum = 0;
	for (int kind = 0; kind < static_cast<int>(RewardEnum::SIZE); ++kind) {
		// Kinds that aren't counted as amounts are left out. Spending lowers the sum as well, so
		// compare it just around a gain.
		if (GarrsionData::counts(static_cast<RewardEnum>(kind))) sum += purse().amount(static_cast<RewardEnum>(kind));
	}
	return sum;
}

void openDailyTab(Play& play, const std::string& tab) {
	// The clock has to be right before the hall is entered, or the day's quests would belong to
	// another date. The ads are set up before the menu opens.
	play.setDate(lateEvening);
	enterHallAfterLessons(play);
	AdsController::Init();
	play.tap("Goals/Daily");
	play.wait(1.1);
	play.tap("Tabs/" + tab);
	play.wait(0.8);
}

void finishDailyQuest(int index) {
	const DailyQuest& quest = today().ongoingQuests.at(index)->quest;
	// The whole amount is reported whatever has been done before, so a quest that stands at 2/5 is
	// finished too.
	today().RegisterDailyQuestChange(quest.questType, quest.amount);
}

void openFinalBox(Play& play) {
	// Two finished quests are what the final box asks for. The menu then gets a little over a
	// second to notice before the claim is tapped.
	finishDailyQuest(0);
	finishDailyQuest(1);
	play.wait(1.1);
	play.tap("Final/Claim");
	play.wait(0.9);
}
} // namespace

PLAY(ClaimsDailyQuestsAndTheirBox) {
	openDailyTab(play, "Quests");
	// A fixed quest in place of the day's own makes the progress label and the 1500 gold
	// predictable.
	today().ongoingQuests[0]->quest = {DailyQuestType::CompleteQuests, 5, "menu_dq_quests", {1500, RewardEnum::Gold}};
	today().RegisterDailyQuestChange(DailyQuestType::CompleteQuests, 2);
	play.wait(1.1);
	EXPECT_EQ(play.label("DailyQuestBar1/Progress"), "2/5");
	EXPECT_FALSE(play.sees("Tabs/Quests/New"));
	EXPECT_TRUE(play.label("Tabs/Quests/Lines/Time").starts_with("New in 9m"));

	openFinalBox(play);
	play.picture("daily-box");
	play.press(Key::Escape);
	play.wait(0.2);
	EXPECT_TRUE(today().lastDailyQuest->isClaimable()) << "the box can be put off";
	const int gold = purse().Gold();
	play.tap("DailyQuestBar1/Claim");
	play.wait(0.3);
	play.picture("daily-quests");
	EXPECT_EQ(purse().Gold(), gold + 1500);
	EXPECT_EQ(play.label("DailyQuestBar1/Progress"), "Claimed");

	const int before = belongings();
	play.tap("Final/Claim");
	play.wait(0.8);
	play.tap("DailyRoulette/Around");
	play.wait(0.6);
	play.picture("daily-box-filling");
	play.tap("DailyRoulette/Around"); // too early
	play.wait(2);
	play.tap("DailyRoulette/Around");
	play.wait(1.1);
	play.picture("daily-box-prize");
	// The prize is read while it is still on show, because the press below takes it away.
	const std::string prize = play.label("Prizes/Prize/Amount");
	play.moveTo("Prizes/Prize"); // or anywhere else
	Input::pressPointer();
	play.letGo();
	play.wait(0.3);
	// The gain goes through displayNumber as well, so that both sides are written in the same way.
	EXPECT_EQ(ZevUtil::displayNumber(belongings() - before), prize);
	EXPECT_TRUE(play.sees("Final/Claimed"));
	EXPECT_EQ(Player::instance().stats().misc.dailyMissionBoxOpened, 1);

	play.tap("DailyEventsMenu/Bag");
	play.wait(0.5);
	play.picture("daily-stores");
	EXPECT_TRUE(play.sees("Panel/Box/Stores"));
}

PLAY_AFTER(ClaimsDailyQuestsAndTheirBox, ADailyBoxThatIsOpenOverMidnightPaysForTheOldDay) {
	play.open("Game");
	play.tap("Goals/Daily");
	play.wait(0.3);
	EXPECT_TRUE(play.sees("Final/Claimed")) << "a restart brings no new day";
	play.skip(TimeSpan::fromHours(1));
	EXPECT_EQ(play.label("Final/Progress"), "0/2");

	openFinalBox(play);
	// Opening the box isn't yet counted. The tap below commits the player, and the day then
	// changes with the box under way.
	EXPECT_EQ(Player::instance().stats().mainhall.nightTimePlay, 0) << "the box can still be put off";
	play.tap("DailyRoulette/Around");
	play.skip(TimeSpan::fromDays(1));
	const int before = belongings();
	play.press(Key::Escape);
	EXPECT_EQ(belongings(), before) << "nobody has seen what is in the box";
	// The number of presses is limited, so a box that won't close fails the checks below instead
	// of keeping the test running for ever.
	for (int presses = 0; presses < 9 && play.sees("DailyRoulette"); ++presses) {
		play.wait(1);
		play.press(Key::Escape);
	}
	EXPECT_GT(belongings(), before);
	// The prize belongs to the day on which the box was started, so the new day's box must still
	// be unclaimed.
	EXPECT_FALSE(today().lastDailyQuest->rewardWasClaimed);
	EXPECT_EQ(Player::instance().stats().mainhall.nightTimePlay, 1);
}

PLAY(EnterFillsTheDailyBoxOpensItAndTakesThePrize) {
	openDailyTab(play, "Quests");
	openFinalBox(play);
	const int before = belongings();
	// The first Enter fills the box, the second opens it and the third takes the prize. The
	// belongings may change with the third alone.
	play.press(Key::Enter);
	play.wait(3);
	play.press(Key::Enter);
	play.wait(1.1);
	EXPECT_TRUE(play.sees("Prizes/Prize"));
	EXPECT_EQ(belongings(), before);
	play.press(Key::Enter);
	EXPECT_GT(belongings(), before);
}

PLAY(TheOwlComesOnceADay) {
	openDailyTab(play, "Owl");
	// The quest is kept by reference, so the count can be read after the ad has been watched.
	const OngoingDailyQuest& goal = setDailyGoal(DailyQuestType::WatchAds);
	play.picture("daily-owl");
	const auto accept = [&](TimeSpan adTakes) {
		const int before = belongings();
		const std::string gift = play.label("Here/Gift/Amount");
		play.tap("Invitation/Accept");
		// The clock is moved on after the gift is accepted and before the ad is seen, as if the ad
		// had taken that long. A default TimeSpan leaves the time as it is.
		play.setDate(ZevrinTimeWrapper::Now() + adTakes);
		watchAd(play);
		EXPECT_EQ(ZevUtil::displayNumber(belongings() - before), gift);
		play.wait(1.1);
	};
	accept({});
	EXPECT_EQ(goal.amountCompleted, 1);
	play.picture("daily-owl-gone");
	EXPECT_FALSE(play.sees("Invitation/Accept"));
	EXPECT_FALSE(play.sees("Tabs/Owl/New"));

	play.skip(TimeSpan::fromHours(1));
	play.wait(1.1);
	// The gift is accepted at about 00:50 on 5 March and the ad ends on the 6th. It must count for
	// the day of acceptance, or the owl would be gone on the new day.
	accept(TimeSpan::fromDays(1));
	EXPECT_TRUE(play.sees("Invitation/Accept")) << "an ad that runs past midnight leaves the new day's gift";
}

PLAY(TakesTheDailyOfferCardByCard) {
	openDailyTab(play, "Offer");
	// With 15 gems the second card, at 10, can be bought, while the 5 that remain are too few for
	// the third.
	purse().setGems(15);
	const int gold = purse().Gold();
	play.wait(1.1);
	play.picture("daily-offer");
	play.tap("First/Watch");
	watchAd(play);
	// Even a quick double click just asks; the separate tap after the wait is what pays.
	play.doubleClick("Second/Buy");
	play.wait(0.5);
	EXPECT_EQ(purse().Gems(), 15) << "gems take a second look";
	play.tap("Second/Buy");
	play.wait(0.2);
	play.tap("Third/Buy");
	play.wait(0.3);
	play.picture("daily-offer-gems");
	EXPECT_EQ(purse().Gems(), 5) << "too few for the third";
	EXPECT_EQ(purse().Gold(), gold + 20000);

	play.tap("Chest/Full/Open");
	play.wait(0.3);
	// The bound is the old gold with the 20'000 gained and the 5 gems left over.
	EXPECT_GT(belongings(), gold + 20005);
}

PLAY(AChestsGoldIsCountedOnceTheChestIsOpen) {
	openDailyTab(play, "Offer");
	const std::string before = play.label("Purses/Bar/Gold");
	// The gold is in the purse before the chest appears. The bar has to go on showing the old
	// number, or it would give away what the chest holds.
	purse().setGold(purse().Gold() + 700);
	play.show("RewardChest")->find<RewardChestPopup>()->ShowSeveralRewards({{700, RewardEnum::Gold}});
	play.wait(1);
	EXPECT_EQ(play.label("Purses/Bar/Gold"), before);
	play.tap("RewardChest/Around");
	play.wait(1);
	EXPECT_EQ(play.label("Purses/Bar/Gold"), ZevUtil::displayNumber(purse().Gold()));
}

PLAY_AFTER(TakesTheDailyOfferCardByCard, TheDailyOfferAndChestReturn) {
	// This sets the clock to the same evening again, so the cards taken in the earlier test are
	// still taken.
	openDailyTab(play, "Offer");
	play.picture("daily-offer-taken");
	EXPECT_FALSE(play.sees("Chest/Full")) << "the game was closed on the chest, which had paid";
	EXPECT_FALSE(play.sees("Tabs/Offer/New"));
	purse().setGems(20);
	const int gold = purse().Gold();
	play.tap("Third/Buy");
	// The first tap on a price in gems asks, and that notice has to be dealt with before the
	// second tap buys.
	play.takeNotice();
	play.tap("Third/Buy");
	play.wait(0.6);
	play.picture("daily-offer-bonus");
	EXPECT_EQ(purse().Gold(), gold + 30000);

	// After seven hours the chest is back but the first card isn't. At a little over eight hours
	// the card returns, so the two follow different times.
	play.skip(TimeSpan::fromHours(7));
	EXPECT_TRUE(play.sees("Chest/Full"));
	EXPECT_TRUE(play.sees("First/Taken"));
	play.skip(TimeSpan::fromHours(1.1));
	EXPECT_TRUE(play.sees("First/Watch"));

	DailyOffer::openWindow(); // as the main screen's free gold does
	play.tap("Tabs/Quests");
	play.tap("Tabs/Offer");
	EXPECT_FALSE(play.sees("Second/Lock"));
	play.press(Key::Escape);
	// The menu is closed while these hours pass, so the return of the cards can't depend on its
	// being open.
	play.skip(TimeSpan::fromHours(9));
	EXPECT_FALSE(DailyOffer::isTaken(0));
}

PLAY(TheWeeksTurnBringsBackTheOutfitBoxForGold) {
	enterHallAfterLessons(play);
	play.picture("daily-button");
	EXPECT_TRUE(play.sees("Goals/Daily/New"));
	purse().GoldOutfitBoxBought();
	play.skip(TimeSpan::fromDays(1));
	EXPECT_TRUE(purse().hasBoughtGoldOutfitBox());
	// Seven days contain one turn of the week from whatever day they start. The check after a
	// single day holds as long as the hall isn't entered on the last day of a week.
	play.skip(TimeSpan::fromDays(6));
	EXPECT_FALSE(purse().hasBoughtGoldOutfitBox());
}
