/*
 * Plays through each event of a year with one player, day by day, to see whether modest daily play
 * is enough to finish it. Each day brings quests, one story chapter if there is one, an egg for
 * the kettle and a step on the pass. On the last day the totals are checked, then badge rewards
 * are claimed and the fair is visited, and finally the event must vanish on time. Stocks and
 * statistics carry over from one event to the next.
 */
#include "core/rewards/RewardManager.h"
#include "events/ZevrinEventManager.h"
#include "events/checklist/EventBadges.h"
#include "events/pass/PassTrack.h"
#include "events/roulette/RoulettePrize.h"
#include "events/story/QuestCalendar.h"
#include "hall/alchemy/AlchemySettings.h"
#include "hall/alchemy/Kettle.h"
#include "heroes/IceboxLimit.h"
#include "quests/results/QuestClaim.h"
#include "shop/Purchaser.h"
#include "tests/play/EnterHall.h"
#include "tests/play/GoOn.h"
#include "tests/play/exclusive/Buying.h"
#include "tests/play/year/Wishes.h"
#include "tests/quests/StartChapter.h"

namespace {
using Season = ZevrinEventManager::CurrentEvent;

// What half an hour a day comes to, for a player in the middle of the game.
constexpr int questsADay = 20, questLevel = 5, goldAQuest = 300, garrisonLevel = 20;

// Twenty quests bring 6000 gold a day besides the extras that are rolled. The assertion leaves
// only this helper, so a chapter that can't start is reported and the day goes on.
void doTheDaysQuests() {
	for (int quest = 0; quest < questsADay; ++quest) {
		RewardManager::giveReward({goldAQuest, RewardEnum::Gold});
		for (const Reward& reward : RewardManager::rollExtraRewards(questLevel)) RewardManager::giveReward(reward);
	}
	if (const Ref<EventStoryQuestType> chapter = QuestCalendar::currentQuest()) {
		const Ref<Quest> quest = startChapter(*chapter);
		ASSERT_TRUE(quest) << chapter->getID();
		QuestClaim::claim(*quest, false);
	}
}

// Yesterday's egg hatches, and the next one that can be paid for goes into the kettle.
void tendTheEggs() {
	// Claimed first, so that the kettle is free for the next egg. An egg that can't be started is
	// passed over for the next one, and one start ends the day's work.
	if (Kettle::isReady()) Kettle::claim();
	for (const AlchemyFormula* egg : AlchemySettings::instance().eggsOfSeason()) {
		if (!Player::instance().cats.isCatCollected(egg->m_catType) && Kettle::start(*egg)) return;
	}
}

void putAllAway(Play& play) {
	play.wait(0.1);
	ScreenStack::instance().closeAll();
	goOnUntil(play, "Main");
	play.wait(0.3);
}

// The season's materials are really gathered. What other areas count for the pass is taken as done, a step a day.
void workOnThePass(Play& play) {
	// There is no step left once the pass is finished. The track is made anew for each question,
	// so each answer fits the current state.
	if (!PassTrack().step()) return;
	for (const TutorialMission& mission : PassTrack().step()->missions) {
		if (!ZevrinEventManager::isEventReward(mission.m_CurrencyMissionRewardType))
			Player::instance().specialMissionManager.setMissionAmount(mission.m_id, mission.m_amount, {});
	}
	if (!PassTrack().canClaim()) return;
	putAllAway(play);
	for (const char* button : {"Season/Events", "Tabs/Pass", "PassPage/Claim"}) play.tap(button);
	if (PassTrack().canClaim()) play.tap("PassPage/Claim"); // though the stores are full
}

void claimAllBadgeRewards(Play& play) {
	const EventBadges badges = EventBadges::ofCurrentEvent();
	// One reward is claimed per round, and the page is opened again each time because everything
	// is put away in between.
	for (const auto& tier : badges.list().rewardTiers) {
		for (const char* button : {"Season/Events", "Tabs/Badges", "Rewards/Claim"}) play.tap(button);
		if (badges.canClaim()) play.tap("Rewards/Claim"); // though the stores are full
		EXPECT_GE(badges.getBadgesTotalCompletedInEvent(), tier.badgesRequired);
		putAllAway(play);
	}
	EXPECT_EQ(badges.claimedTiers(), std::ssize(badges.list().rewardTiers));
}

void spinForFreeAndBuyMaterials(Play& play, const Season& season) {
	Player& player = Player::instance();
	const int spins = player.stats().boxOpens.eventRoulette;
	tapInTurn(play, {"Season/Fair", "Tabs/Wheel", "Side/Turn", "Table/Anywhere"});
	// Limited to two more taps, so a prize that never goes away can't hang the play.
	for (int taps = 0; taps < 2 && RoulettePrize::isWaiting(); ++taps)
		tapInTurn(play, {"Table/Anywhere"}); // though the stores are full
	play.wait(2);                            // the box opens by itself
	play.tap("Around");
	EXPECT_EQ(player.stats().boxOpens.eventRoulette, spins + 1);
	putAllAway(play);

	const int owned = player.garrison.amount(season.materials().at(0));
	tapInTurn(play, {"Season/Fair", "Tabs/Goods", "BigEventDisplayCase1", "Offer/Buy"});
	sayYesToTheStore(play);
	EXPECT_GT(player.garrison.amount(season.materials().at(0)), owned);
	putAllAway(play);
}

void playSeason(Play& play, const Season& season, int year) {
	Player& player = Player::instance();
	// The clock moves by the distance from now, so the events have to come in the order of the
	// calendar.
	play.skip(DateTime(year, season.m_startMonth, season.m_startDay, 18) - Clock::now());
	ASSERT_EQ(ZevrinEventManager::GetCurrentEvent(), &season);
	for (;; Clock::advance(TimeSpan::fromDays(1))) {
		player.QuestM.updateQuestTime();
		doTheDaysQuests();
		tendTheEggs();
		workOnThePass(play);
		// Stops while the event is still on, since the claims below need it. If it ended at
		// midnight after the 14th, the evening of the 13th would go on and that of the 14th would
		// be the last.
		if (Clock::now().addDays(1) > season.m_endTime()) break;
	}
	putAllAway(play);
	EXPECT_TRUE(player.garrison.hasCompletedStory(joined(season.kind(), "_", year)));
	EXPECT_GE(AlchemySettings::instance().eggsOfSeason().size(), 2u);
	for (const AlchemyFormula* egg : AlchemySettings::instance().eggsOfSeason())
		EXPECT_TRUE(player.cats.isCatCollected(egg->m_catType)) << egg->m_name;
	EXPECT_FALSE(PassTrack().step()) << "the pass isn't finished";
	for (const auto& [kind, price] : Wishes::goodsOfSeason()) {
		// Counts what was gained in all, including what has been spent since. With a price of 500,
		// anything from 500 to 1000 passes. This comes before the badge rewards and the purchase,
		// which would add to it.
		const int gained = player.stats().currency.getInfo(kind).gain;
		EXPECT_GE(gained, price) << enumText(kind);
		EXPECT_LE(gained, 2 * price) << enumText(kind);
	}
	claimAllBadgeRewards(play);
	spinForFreeAndBuyMaterials(play, season);

	// Lands exactly on the end, when the sign and both buttons must already be gone.
	play.skip(season.m_endTime() - Clock::now());
	putAllAway(play);
	for (const char* thing : {"Seasons/Sign", "Season/Events", "Season/Fair"}) EXPECT_FALSE(play.sees(thing));
}
} // namespace

PLAY(PlaysEveryEventFromItsFirstDayToItsLast) {
	play.setDate(DateTime(2027, 1, 20, 12));
	enterHallAfterLessons(play);
	Purchaser::instance();
	Player::instance().garrison.overwriteLevel(garrisonLevel);
	// Makes room for thirty more before the first egg hatches, as the cats of all events stay with
	// the same player.
	for (int beds = 0; beds < 30; ++beds) IceboxLimit().increaseIceboxLimitByOne();
	for (const Season& season : ZevrinEventManager::getSettings().m_events) {
		SCOPED_TRACE(season.kind());
		playSeason(play, season, 2027);
	}
}
