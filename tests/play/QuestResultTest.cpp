/*
 * Plays through the end of a quest: a party comes back, its result is opened from the board, the
 * chest is emptied, and the popup then claims, retries or triples the reward. The helpers chain in
 * the order returnWithAds, bringAPartyBack, openTheResult, emptyTheChest, since each one leaves
 * the screen that the next one taps. The tests share the Player singleton, where the running quest
 * is looked up afresh, and the screen stack, which has to be closed before another round.
 * PLAY_AFTER scenarios go on from what the named scenario left behind, so those chains check what
 * outlasts a visit.
 */
#include "core/Player.h"
#include "core/save/SavedGame.h"
#include "engine/interface/Button.h"
#include "engine/interface/Focus.h"
#include "engine/interface/Raycaster.h"
#include "frame/display/ColorManager.h"
#include "frame/screens/ScreenStack.h"
#include "quests/QuestType.h"
#include "quests/party/QuestPlan.h"
#include "quests/tasks/Quest.h"
#include "quests/widgets/QuestPlace.h"
#include "rewards/RewardHolder.h"
#include "services/ads/AdService.h"
#include "shop/ads/AdsController.h"
#include "story/dialog/DialogControl.h"
#include "tests/play/Play.h"
#include "tests/play/WatchAd.h"
#include "tests/play/daily/DailyGoal.h"

#include <gtest/gtest.h>

namespace {
// The purchase flag has to be set before the ads controller starts. Escape is then pressed until
// the base screen is on top, so that the taps that follow reach the yard and not some popup.
void returnWithAds(Play& play) {
	play.open("Game");
	Player::instance().garrison.hasMadeAnyPurchase = true; // no ads but those asked for
	AdsController::Init();
	play.wait(1.2);
	while (!ScreenStack::instance().isBaseOnTop()) play.press(Key::Escape); // news and gifts at a second visit
}

// Looks at the front task alone, so a test keeps one quest out at a time. An empty Ref means that
// no task is left, which is how the tests see that a claim went through.
Ref<Quest> theRunningQuest() {
	const auto tasks = Player::instance().tasks.getTasks();
	return tasks.empty() ? Ref<Quest>() : tasks.front().as<Quest>();
}

// Sends the first heroes out for 100 gold, 8 experience and 3 gems, and lets them come back.
Ref<Quest> bringAPartyBack(Play& play, bool hasWon) {
	Player& player = Player::instance();
	const auto& slots = player.QuestM.getQuestBoardInfo()->getQuestSlots();
	// Story quests are passed over. The iterator is dereferenced at once, so the board must hold
	// at least one other slot.
	QuestSlot& slot = **std::ranges::find(slots, false, [](const auto& one) { return one->isStory; });
	QuestPlan plan(slot);
	// Seat 0 gets hero 0, seat 1 hero 1 and so on, so the player must own as many heroes as the
	// quest type has slots.
	for (int seat = 0; seat < slot.type()->slots; ++seat) plan.place(seat, player.cats.getCat(seat));
	const Ref<Quest> quest = plan.start();
	// The outcome is set by hand after the start, so neither chance nor the slot's own rewards
	// decide what a test sees. The bonus roll stays off unless a test turns it on again.
	quest->hasWon = hasWon;
	quest->m_isBonusRoll = false;
	quest->m_rewards = {{100, RewardEnum::Gold}, {8, RewardEnum::Experience}, {3, RewardEnum::Gem}};
	// back() is the gem entry, so gems must stay last in the list. A lost quest thereby brings
	// none of its 3 gems, while its gold and experience remain in the chest.
	quest->m_rewards.back().available = hasWon;
	// Saved with the outcome already set, before the clock moves on.
	Player::Save(false);
	// The hour has to outlast the quest, or the board would have no Finish button to tap.
	play.skip(TimeSpan::fromHours(1));
	play.wait(1);
	return quest;
}

// Works from the yard as well as from an open board. The Finish button is looked up by the running
// quest's type id, so there must be an unclaimed quest when this is called.
void openTheResult(Play& play) {
	if (!play.sees("QuestBoard")) play.tap("Places/Quests");
	play.wait(0.5);
	play.tap(theRunningQuest()->questTypeID + "/Finish");
	play.wait(1);
}

// Taps until the count of what is left disappears, however many tiles the chest holds. The final
// wait matters to callers, which tap Claim or Retry right after this.
void emptyTheChest(Play& play) {
	while (play.sees("Loot/Left")) {
		play.tap("Loot/Chest");
		play.wait(0.4);
	}
	play.waitFor("RewardPopup/Claim");
}

// Needs a lost quest whose chest is empty and whose retry hasn't been used. It returns once the ad
// is through, so callers wait a second before they look at the new result.
void retryForAnAd(Play& play) {
	play.tap("RewardPopup/Retry");
	play.wait(0.5);
	play.picture("result-retry");
	play.tap("Panel/Watch");
	watchAd(play);
}
} // namespace

// Holds the chest down until Claim shows and then lets go. The Ref turns false when its quest is
// gone, so it must still be true here: holding on may empty the chest but must not run on into the
// claim.
PLAY(AChestIsEmptiedByHoldingOn) {
	returnWithAds(play);
	const Ref<Quest> quest = bringAPartyBack(play, true);
	openTheResult(play);
	play.picture("result-hint");
	play.hold("Loot/Chest");
	play.waitFor("RewardPopup/Claim");
	play.letGo();
	EXPECT_TRUE(quest) << "only the button claims";
}

// Three keys at three paces make nine rounds. The loop stops as soon as the claim has removed the
// quest, and 60 presses bound it: even at 0.3 s that is 18 s of pressing, so a round that gets
// stuck fails instead of hanging.
PLAY(KeysComeToALostQuestsOfferBeforeTheyClaimIt) {
	returnWithAds(play);
	for (const Key key : {Key::Space, Key::Enter, Key::Escape}) {
		for (const double pause : {0.3, 0.8, 2.0}) {
			SCOPED_TRACE(joined(key, " each ", pause, " s"));
			const Ref<Quest> quest = bringAPartyBack(play, false);
			openTheResult(play);
			bool wasOffered = false;
			for (int presses = 0; presses < 60 && quest; ++presses) {
				Input::pressKey(key);
				Input::releaseKey(key);
				play.wait(pause);
				// Gathered over all presses, since the offer may be on screen after one press and
				// gone after the next.
				wasOffered |= play.sees("RetryQuestPopup");
			}
			EXPECT_TRUE(wasOffered);
			EXPECT_FALSE(quest) << "whoever goes on gets through";
			play.wait(1);
			ScreenStack::instance().closeAll();
		}
	}
}

// Played with keys alone wherever focus matters: Tab and Enter must reach the board from the yard,
// and another Tab must land on the chest. After the last tile the focus has to move to Claim by
// itself, and once all screens are closed it has to be back on the place it started from.
PLAY(KeysLeadFromTheChestToTheClaimAndBack) {
	play.open("Game");
	play.wait(1.2);
	bringAPartyBack(play, true);
	play.press(Key::Tab);
	play.press(Key::Enter);
	play.waitFor("QuestBoard");
	openTheResult(play);
	play.press(Key::Tab);
	while (play.sees("Loot/Left")) {
		play.press(Key::Enter);
		play.wait(0.4);
	}
	play.waitFor("RewardPopup/Claim");
	play.wait(0.8); // to see where the focus has gone
	ASSERT_TRUE(Focus::isShown());
	EXPECT_EQ(Focus::control()->object(), play.find("RewardPopup/Claim"));
	play.press(Key::Enter);
	play.wait(1);
	// The Enter above went to Claim, so the task must be gone.
	EXPECT_FALSE(theRunningQuest());
	while (!ScreenStack::instance().isBaseOnTop()) play.press(Key::Escape);
	play.wait(0.5);
	ASSERT_TRUE(Focus::isShown());
	EXPECT_EQ(Focus::control()->object(), play.find("Places/Quests")) << "where the keys have left the yard";
}

// Only the id changes between the calls. Nine ids must give nine different sprite names, as the
// set would be smaller if two of them shared a picture, and none may be the placeholder
// BattleBackground_RANDOM.
PLAY(WhoComesBackFromAnUnknownPlaceHasBeenSomewhere) {
	play.open("Game");
	const Ref<QuestPlace> picture = Object::make("Place")->add<QuestPlace>();
	Quest quest;
	quest.questTypeID = "thousand_doors";
	std::set<std::string> places;
	for (quest.id = 1; quest.id <= 9; ++quest.id) {
		picture->showWhereItLed(quest);
		ASSERT_TRUE(picture->sprite());
		places.insert(picture->sprite()->name());
	}
	EXPECT_EQ(places.size(), 9u);
	EXPECT_FALSE(places.contains("BattleBackground_RANDOM"));
}

// Stops short of the claim. Emptying the chest only shows the rewards, so gold is still 0 at the
// end, and the following scenario finds the quest waiting.
PLAY(LeavesWithAQuestsChestEmptiedButUnclaimed) {
	returnWithAds(play);
	bringAPartyBack(play, true);
	openTheResult(play);
	play.picture("result-closed");
	// Before the chest is emptied there must be no way to claim.
	EXPECT_FALSE(play.sees("RewardPopup/Claim"));
	emptyTheChest(play);
	play.picture("result-won");
	EXPECT_EQ(Player::instance().garrison.Gold(), 0);
}

// Finds the quest still unclaimed and gets through by Escape alone, at most 12 presses. Leaving
// the result this way must count as a claim: the quest is gone and the daily goal has moved from 0
// to 1.
PLAY_AFTER(LeavesWithAQuestsChestEmptiedButUnclaimed, ClaimsTheQuestAtTheNextVisit) {
	returnWithAds(play);
	// Set before the claim, which is what has to raise the count. The reference is read again
	// afterwards.
	const OngoingDailyQuest& goal = setDailyGoal(DailyQuestType::CompleteQuests);
	openTheResult(play);
	for (int presses = 0; presses < 12 && play.sees("RewardPopup"); ++presses) {
		play.press(Key::Escape);
		play.wait(0.4);
	}
	EXPECT_FALSE(theRunningQuest());
	EXPECT_EQ(goal.amountCompleted, 1);
	play.wait(0.5);
}

// The third visit must find exactly one payout: 100 gold, 3 gems and 8 experience for hero 0.
// Paying again on load would show here as 200 gold. The heroes must also be free for another
// quest.
PLAY_AFTER(ClaimsTheQuestAtTheNextVisit, HasTheQuestsRewardsOnce) {
	returnWithAds(play);
	Player& player = Player::instance();
	EXPECT_FALSE(theRunningQuest());
	EXPECT_TRUE(player.cats.getUnavilableCatIDs().empty());
	EXPECT_EQ(player.garrison.Gold(), 100);
	EXPECT_EQ(player.garrison.Gems(), 3);
	EXPECT_EQ(player.cats.getCat(0)->Exp(), 8);
}

// Covers both ends of a retry. With a rate of 0 it is lost again and pays a quarter of the gold,
// 100 / 4 = 25, and no gems. With 96 the test counts on a win, which adds the full 100 gold and 3
// gems: 25 + 100 = 125.
PLAY(TriesALostQuestOnceMore) {
	returnWithAds(play);
	Player& player = Player::instance();
	// The rate is set before the result is opened and decides the retry, not the loss that
	// bringAPartyBack has already fixed.
	bringAPartyBack(play, false)->succesRate = 0;
	openTheResult(play);
	emptyTheChest(play);
	play.picture("result-lost");
	retryForAnAd(play);
	play.wait(1);
	emptyTheChest(play);
	// One retry per quest: after the second loss only Claim is left.
	EXPECT_FALSE(play.sees("RewardPopup/Retry"));
	play.tap("RewardPopup/Claim");
	EXPECT_EQ(player.garrison.Gold(), 25);
	EXPECT_EQ(player.garrison.Gems(), 0);

	ScreenStack::instance().closeAll();
	bringAPartyBack(play, false)->succesRate = 96;
	openTheResult(play);
	emptyTheChest(play);
	retryForAnAd(play);
	play.wait(1);
	EXPECT_TRUE(play.sees("RewardPopup/Won"));
	emptyTheChest(play);
	play.tap("RewardPopup/Claim");
	EXPECT_EQ(player.garrison.Gold(), 125);
	EXPECT_EQ(player.garrison.Gems(), 3);
}

// In time, the ad's reward triples 100 gold to 300 and finishes the quest without a tap on Claim.
// When it is delayed, the player leaves the offer and claims the plain 100 first, and the reward
// that arrives afterwards must add nothing.
PLAY(TriplesAQuestsGoldUnlessTheAdsRewardComesTooLate) {
	returnWithAds(play);
	GarrsionData& garrison = Player::instance().garrison;
	for (const bool isLate : {false, true}) {
		SCOPED_TRACE(isLate);
		ScreenStack::instance().closeAll();
		// Back to 0, so that the second round's sum doesn't include the first round's 300.
		garrison.setGold(0);
		const Ref<Quest> quest = bringAPartyBack(play, true);
		quest->m_isBonusRoll = true;
		AdService::instance().troubles.rewardDelay = isLate ? 3 : 0;
		openTheResult(play);
		emptyTheChest(play);
		play.tap("RewardPopup/Bonus");
		play.wait(0.5);
		play.picture("result-bonus");
		EXPECT_EQ(play.label("BonusRollPopup/Panel/Amount"), "100 x3");
		play.tap("Panel/Watch");
		watchAd(play);
		if (isLate) {
			play.press(Key::Escape);
			play.tap("RewardPopup/Claim");
		}
		// Long enough for the delayed reward to come in, otherwise the check below would prove
		// nothing about it.
		play.wait(5);
		EXPECT_EQ(garrison.Gold(), isLate ? 100 : 300);
		EXPECT_FALSE(theRunningQuest());
	}
}

// A refresh costs 12 gems, so 13 pay for one and leave 1. The second attempt can't be paid and
// must leave that 1 untouched.
PLAY(BuysNewQuestsOfTheLevelsItChooses) {
	returnWithAds(play);
	Player& player = Player::instance();
	player.garrison.setGems(13);
	// The best hero's level caps the choice, so four taps on each arrow must stop at 3.
	player.cats.getCat(0)->setLevel(3);
	play.tap("Places/Quests");
	play.wait(0.5);
	play.picture("board-tools");
	play.tap("Tools/Levels");
	play.wait(0.5);
	for (const char* arrow : {"Max/Up", "Min/Up"}) {
		for (int taps = 0; taps < 4; ++taps) play.tap(arrow);
	}
	play.picture("board-levels");
	// The two labels are joined as text: "3" and "3" give "33".
	EXPECT_EQ(play.label("Min/Level") + play.label("Max/Level"), "33") << "the best hero is the limit";
	play.press(Key::Escape);

	play.tap("Tools/Refresh");
	play.wait(0.5);
	play.picture("board-refresh");
	play.tap("RefreshQuestsPopup/Panel/Buy");
	play.wait(1.2);
	EXPECT_EQ(player.garrison.Gems(), 1);
	// Story slots are exempt, because their level isn't drawn from the chosen range.
	for (const auto& slot : player.QuestM.getQuestBoardInfo()->getQuestSlots())
		EXPECT_TRUE(slot->isStory || slot->type()->level == 3) << slot->typeID;

	play.tap("Tools/Refresh");
	play.wait(0.5);
	play.tap("RefreshQuestsPopup/Panel/Buy");
	EXPECT_EQ(player.garrison.Gems(), 1);
}

// Listens to saves while Claim is pressed and notes the gold at each. Exactly one entry with the
// new sum is expected: an extra save, or one made before the gold was added, would change the
// list. Gold adds up over the rounds, so it is 100 and then 200.
PLAY(SavesAClaimWholeAndAtOnce) {
	returnWithAds(play);
	for (const bool isTaught : {false, true}) {
		SCOPED_TRACE(isTaught);
		ScreenStack::instance().closeAll();
		bringAPartyBack(play, true);
		openTheResult(play);
		emptyTheChest(play);
		Player::instance().tutManager.m_isTutorial = isTaught;
		// Declared inside the loop, so each round starts with an empty list.
		struct : Referent {
			std::vector<int> gold;
		} saves;
		SavedGame::OnSaved.add(
		    {&saves, [&](const std::string&) { saves.gold.push_back(Player::instance().garrison.Gold()); }});
		// Pressed on the button itself and checked with no wait in between, so the save has to
		// happen within the press.
		play.find("RewardPopup/Claim")->find<Button>()->press();
		EXPECT_EQ(saves.gold, std::vector{isTaught ? 200 : 100});
		play.wait(0.5);
	}
}

// Ends as soon as the ad is through, with the retry neither shown nor claimed. What has been saved
// by then is all that the following scenario has to go on.
PLAY(IsKilledRightAfterARetry) {
	returnWithAds(play);
	bringAPartyBack(play, false)->succesRate = 0;
	openTheResult(play);
	emptyTheChest(play);
	retryForAnAd(play);
}

// The used retry must have been saved with the quest: no second offer appears, and the claim pays
// the quarter for a loss, 25 of 100 gold.
PLAY_AFTER(IsKilledRightAfterARetry, GetsNoSecondRetryByLeaving) {
	returnWithAds(play);
	openTheResult(play);
	emptyTheChest(play);
	EXPECT_FALSE(play.sees("RewardPopup/Retry"));
	play.tap("RewardPopup/Claim");
	EXPECT_EQ(Player::instance().garrison.Gold(), 25);
	EXPECT_TRUE(play.sees("QuestBoard"));
	EXPECT_FALSE(play.find("Garrison")->find<Raycaster>()->isEnabled()) << "the board is still open";
}

// Both amounts are 0, so there is nothing to take out and Claim has to appear without a tap on the
// chest. The claim must still free the heroes, or they would stay away for good.
PLAY(AnEmptyChestLetsItsPartyGo) {
	returnWithAds(play);
	bringAPartyBack(play, true)->m_rewards = {{0, RewardEnum::Gold}, {0, RewardEnum::Experience}};
	play.tap("Places/Quests");
	play.wait(0.5);
	play.picture("board-party-back");
	openTheResult(play);
	play.waitFor("RewardPopup/Claim");
	play.tap("RewardPopup/Claim");
	EXPECT_TRUE(Player::instance().cats.getUnavilableCatIDs().empty());
}

PLAY(ARewardWithoutRoomShowsItOnTheCardAndInTheChest) {
	returnWithAds(play);
	bringAPartyBack(play, true)->m_rewards = {{2, RewardEnum::SoulRedRare}, {100, RewardEnum::Gold}};
	GarrsionData& garrison = Player::instance().garrison;
	const int most = garrison.capacity(RewardEnum::SoulRedRare);
	// Collects the kinds of reward whose text has the colour for full stores. A set is enough, as
	// the checks ask which kinds stand out and not how many tiles.
	const auto standsOut = [&play](const std::string& place) {
		std::set<RewardEnum> kinds;
		for (const Ref<RewardSlot>& tile : play.find(place)->findBelow<RewardHolder>()->getRewardSlots())
			if (tile->text()->color() == ColorManager::instance().GetColor("text_full")) kinds.insert(tile->type());
		return kinds;
	};
	const std::set<RewardEnum> none, embers{RewardEnum::SoulRedRare};
	play.tap("Places/Quests");
	// The quest brings 2 embers, so with room for 0 or 1 something is lost and the tile stands
	// out, while room for 2 is just enough. The gold never stands out.
	for (const int room : {0, 1, 2}) {
		garrison.setAmount(RewardEnum::SoulRedRare, most - room);
		play.wait(0.5);
		if (room == 0) play.picture("result-no-room");
		EXPECT_EQ(standsOut("Cards/" + theRunningQuest()->questTypeID), room < 2 ? embers : none) << room;
	}
	// The loop ended with room for 2, so the store is filled again before the chest is opened.
	garrison.setAmount(RewardEnum::SoulRedRare, most);
	openTheResult(play);
	emptyTheChest(play);
	play.picture("result-no-room-chest");
	EXPECT_EQ(standsOut("RewardPopup"), embers);
	play.tap("Tile/NoRoom");
	EXPECT_EQ(play.label("TooltipManager/Edges/Bubble"), "Your stores have no room for more.");
	play.wait(0.3);
	play.picture("result-no-room-why");
}

// Both chests pay 2 embers in the end, by different ways: 8 from a lost quest shrink to 8 / 4 = 2,
// and 1 plus 1 from a trait make 2. With room for 1 the notice must show, with room for 2 it must
// not. It therefore has to reckon with what is really paid, summed over tiles, since neither tile
// of the second chest alone would overflow.
PLAY(AChestTellsWhatItsClaimWillLose) {
	returnWithAds(play);
	GarrsionData& garrison = Player::instance().garrison;
	constexpr RewardEnum ember = RewardEnum::SoulRedRare;
	const int most = garrison.capacity(ember);
	const std::pair<bool, std::vector<Reward>> chests[] = {
	    {false, {{8, ember}}},                  // of which a lost quest pays a quarter
	    {true, {{1, ember}, {0, 1, 0, ember}}}, // what a trait adds has a tile of its own
	};
	for (const auto& [hasWon, rewards] : chests) {
		for (const int room : {1, 2}) {
			const Ref<Quest> quest = bringAPartyBack(play, hasWon);
			quest->m_rewards = rewards;
			quest->m_rewards.emplace_back(100.0f, RewardEnum::Gold);
			garrison.setAmount(ember, most - room);
			openTheResult(play);
			emptyTheChest(play);
			EXPECT_EQ(play.sees("Tile/NoRoom"), room < 2) << hasWon;
			play.tap("RewardPopup/Claim");
			play.wait(1);
			// Full in all four rounds: 2 embers fill room for 2 exactly, and with room for 1 the
			// surplus is dropped.
			EXPECT_EQ(garrison.amount(ember), most);
		}
	}
}

// The purchase flag isn't set here, so an ad can follow a claim. In the first round the experience
// is just enough for a new level, whose prize must come up instead of the ad; in the second the
// usual 8 experience bring no level and the ad shows.
PLAY(ANewLevelsPrizeComesBeforeAnyNotice) {
	play.open("Game");
	AdsController::Init();
	play.wait(1.2);
	for (const bool bringsLevel : {true, false}) {
		const Ref<Quest> quest = bringAPartyBack(play, true);
		// Entry 1 is the experience in the list that bringAPartyBack sets.
		if (bringsLevel) quest->m_rewards.at(1).amount = Player::instance().garrison.expRequired();
		openTheResult(play);
		emptyTheChest(play);
		play.tap("RewardPopup/Claim");
		play.wait(1);
		EXPECT_EQ(play.sees("AdScreen"), !bringsLevel);
		EXPECT_EQ(play.sees("GarrisonLevelUp"), bringsLevel);
		if (bringsLevel) play.tap("GarrisonLevelUp/Panel/Claim");
		play.wait(1);
	}
}

PLAY(AWonChapterLeadsToTheNext) {
	returnWithAds(play);
	Player& player = Player::instance();
	QuestPlan plan(
	    *player.QuestM.getQuestBoardInfo()->getQuestSlotWithTypeID(player.QuestM.getCurrentStoryQuest()->getID()));
	// Tries one hero after another in seat 0 until the plan reports no obstacle, then leaves the
	// rest out.
	for (const Ref<CatData>& hero : player.cats.getAllCats()) {
		if (plan.obstacle() != QuestPlan::Obstacle::None) plan.place(0, hero);
	}
	ASSERT_TRUE(plan.start());
	const auto tapThroughDialog = [&] {
		// Bounded, so that a dialog which doesn't end can't hang the test.
		for (int taps = 0; taps < 100 && DialogControl::isRunning(); ++taps) {
			play.press(Key::Space);
			play.wait(0.4);
		}
	};
	tapThroughDialog();
	play.skip(TimeSpan::fromHours(1));
	play.wait(1);
	openTheResult(play);
	emptyTheChest(play);
	play.tap("RewardPopup/Claim");
	tapThroughDialog();
	play.waitFor("NextStoryQuestPopup");
	play.wait(0.5);
	play.picture("next-chapter");
	// Clears levels still to be claimed, so that no prize for them can come between the popup and
	// the notice.
	player.garrison.unclaimedLevels = 0;
	play.press(Key::Escape);
	play.wait(1);
	play.picture("next-chapter-notice");
	EXPECT_EQ(play.label("NewChapter/Held"), player.QuestM.getCurrentStoryQuest()->title());
	EXPECT_EQ(player.QuestM.m_currentStoryIndex, 2);
	play.wait(2);
	// The notice goes by itself: two seconds later its holder has no children.
	EXPECT_EQ(play.find("NewChapter/Held")->childCount(), 0u);
}
