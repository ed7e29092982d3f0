/*
 * Plays through the season pass with a clock that is set by hand, mostly in the winter of 2026:
 * steps are completed and claimed, premium is bought, seasons change, and saves are loaded under
 * wrong dates or merged with others. The fixture sets the date before it runs the callback for a
 * loaded player, since the pass goes by that date. After a claim or a change of date the missions
 * have to be added again, which claim() and goTo() do. Some tests go through the game's own
 * settings to check that prizes exist and events can be finished.
 */
#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/ZevUtil.h"
#include "core/rewards/RewardManager.h"
#include "core/save/SaveDocument.h"
#include "events/LeftPrizes.h"
#include "events/SeasonRecords.h"
#include "events/checklist/EventBadges.h"
#include "events/checklist/buff/EventCatBuff.h"
#include "events/pass/PassTrack.h"
#include "events/pass/SeasonPrize.h"
#include "events/pass/SpecialMissionManagerIngame.h"
#include "hall/alchemy/AlchemySettings.h"
#include "online/support/SupportCase.h"
#include "tests/GameTest.h"

#include <ranges>

namespace {
class EventPassTest : public GameTest {
protected:
	void SetUp() override {
		GameTest::SetUp();
		Player::instance().tutManager.m_isTutorial = false;
		Clock::set(DateTime(2026, 12, 1, 12));
		SpecialMissionManagerIngame::instance().PlayerLoadedCallback();
	}

	SpecialMissionManager& pass() { return Player::instance().specialMissionManager; }
	void goTo(DateTime time) {
		Clock::set(time);
		SpecialMissionManagerIngame::instance().addMissions();
	}
	void completeStep() {
		// Needs a present step: step() is empty once the pass is finished.
		for (const TutorialMission& mission : PassTrack().step()->missions)
			pass().setMissionAmount(mission.m_id, mission.m_amount, {});
	}
	void claim() {
		PassTrack().claim();
		SpecialMissionManagerIngame::instance().addMissions();
	}
	void finishSteps(int steps) {
		// The comma keeps the order: a step has to be complete before it can be claimed.
		for (; steps > 0; --steps) completeStep(), claim();
	}
	void buyPremium() {
		// The item bears the name of the current group, so a pass must have been chosen before.
		garrison().addBoughtItem("PremiumEventPass" + pass().currentMissionGroup);
		pass().setActivePremium(true);
	}
};

// What half an hour brings, on the low side.
int dailyProgress(const MissionBase& mission) {
	switch (mission.m_type) {
	case MissionType::Quest:
		return 6;
	case MissionType::Enemy:
		return 2;
	case MissionType::Alchemy:
		return 1;
	case MissionType::Action:
		return 2;
	default:
		// An event's own currency comes at 4 a day, so a mission of 16 takes four days. For a
		// currency without an estimate, at() below throws, which fails the test instead of letting
		// it pass on a guess.
		if (ZevrinEventManager::isEventReward(mission.m_CurrencyMissionRewardType)) return 4;
		const std::map<RewardEnum, int> others{
		    {RewardEnum::Gold, 2000}, {RewardEnum::Wood, 100}, {RewardEnum::Metal, 100}, {RewardEnum::Cloth, 100}};
		return others.at(mission.m_CurrencyMissionRewardType);
	}
}
} // namespace

TEST_F(EventPassTest, SurplusFillsTheNextMissionOfItsKind) {
	finishSteps(1);
	// The second step takes 8 of these 31, the sixth takes 16 and the eighth gets the 7 that are
	// left.
	RewardManager::giveReward({8 + 16 + 7, RewardEnum::Winter_Gingerbread});
	EXPECT_EQ(pass().getMission(0)->m_currentAmount, 8);
	finishSteps(4);
	EXPECT_EQ(pass().getMission(0)->m_currentAmount, 16);
	finishSteps(2);
	EXPECT_EQ(pass().getMission(0)->m_currentAmount, 7);
}

TEST_F(EventPassTest, PremiumRewardsWaitForThePassOldestFirst) {
	finishSteps(2);
	const int gems = garrison().Gems();
	EXPECT_FALSE(PassTrack().canClaim());
	buyPremium();
	claim();
	EXPECT_EQ(garrison().Gems(), gems + 30);
	// The first of these two claims pays the second premium reward; the other finds nothing due.
	claim();
	claim();
	EXPECT_EQ(pass().m_claimedPremiumIndex, 2);
	EXPECT_EQ(pass().getCurrentMaxIndex(), 2) << "the present step isn't complete";
	const int mostSnowballs = garrison().capacity(RewardEnum::Winter_Snowball);
	// Filled to the brim, so that the 400 of the third premium reward have to go beyond the
	// capacity.
	garrison().setAmount(RewardEnum::Winter_Snowball, mostSnowballs);
	finishSteps(1);
	EXPECT_EQ(pass().m_claimedPremiumIndex, 3);
	EXPECT_EQ(garrison().amount(RewardEnum::Winter_Snowball), mostSnowballs + 400) << "the pass was paid for";
}

TEST_F(EventPassTest, AYearsAbsencePaysWhatWasEarnedOnceAndBeginsAnew) {
	finishSteps(3);
	buyPremium();
	// Complete but not claimed, so its prize is still owed when the year is over.
	completeStep();
	garrison().addCompletedStory("Winter_2026");
	garrison().setAmount(RewardEnum::SoulBlue, garrison().capacity(RewardEnum::SoulBlue));
	const int gems = garrison().Gems();
	// Forward, back and forward again: the gems rise on the first visit only. Back in 2026 the
	// pass still has its premium, and the fourth step now counts as claimed.
	for (const DateTime time : {DateTime(2027, 12, 1, 12), DateTime(2026, 12, 2, 12), DateTime(2027, 12, 1, 12)}) {
		goTo(time);
		SeasonRecords::payWhatWasLeft();
		EXPECT_EQ(garrison().Gems(), gems + 30 + 10 + 15)
		    << "of the first premium reward, the fourth step and the badges";
		const bool isNewYear = time.year() == 2027;
		EXPECT_EQ(pass().ActivePremium(), !isNewYear);
		EXPECT_EQ(pass().getCurrentMaxIndex(), isNewYear ? 0 : 4);
	}
}

// Each start of the game finds another date.
TEST_F(EventPassTest, ASeasonIsTakenUpAsItStoodAfterAWrongClock) {
	const auto restartAt = [this](DateTime time) {
		// Saves under the old date and loads under the new one, as a start after a change of the
		// clock would.
		Player::instance().m_saveTimeStamp = Clock::now();
		const std::string saved = Player::instance().getSave();
		Clock::set(time);
		Player::Load(saved);
		SpecialMissionManagerIngame::instance().PlayerLoadedCallback();
	};
	const auto state = [this] {
		const Player& player = Player::instance();
		return joined(pass().getCurrentMaxIndex(), ' ', pass().getMission(0)->m_currentAmount, ' ',
		              pass().ActivePremium(), ' ', player.QuestM.m_currentEventStoryIndex, ' ',
		              Player::instance().checkStats().events.snowmanProgress, ' ', garrison().Gems());
	};
	finishSteps(1);
	buyPremium();
	completeStep();
	Player::instance().QuestM.m_currentEventStoryIndex = 4;
	Player::instance().checkStats().events.snowmanProgress = 60;
	const std::string before = state();
	for (const DateTime wrong : {DateTime(2009, 1, 1), DateTime(2026, 7, 10), DateTime(2027, 1, 20),
	                             DateTime(2027, 3, 20), DateTime(2027, 12, 1)}) {
		restartAt(wrong);
		EXPECT_TRUE(SeasonRecords::payWhatWasLeft().empty()) << wrong.text();
		EXPECT_FALSE(Player::instance().m_history.count(SaveDocument::write(Player::instance()))) << "no deed";
		// On 20 January the same winter still runs, so its progress stays. At the other dates it
		// reads 0, until the right date brings the 60 back.
		EXPECT_EQ(Player::instance().checkStats().events.snowmanProgress, wrong == DateTime(2027, 1, 20) ? 60 : 0);
		restartAt(DateTime(2026, 12, 1, 13));
		EXPECT_TRUE(SeasonRecords::payWhatWasLeft().empty()) << wrong.text();
		EXPECT_EQ(state(), before) << wrong.text();
	}
	// The first start in March pays nothing yet; the second loads a save that was itself stamped
	// in March, which confirms the date.
	restartAt(DateTime(2027, 3, 20));
	restartAt(DateTime(2027, 3, 21));
	EXPECT_FALSE(SeasonRecords::payWhatWasLeft().empty()) << "two starts agree that the winter is over";
	EXPECT_TRUE(SeasonRecords::payWhatWasLeft().empty());
}

TEST_F(EventPassTest, SupportResetsOnlyThePassThatItNames) {
	finishSteps(3);
	// The first case names another season and leaves the three steps alone; the second names the
	// running one and takes the pass back to 0.
	for (const auto& [season, steps] : {std::pair("Halloween_2026", 3), {"Winter_2026", 0}}) {
		EXPECT_TRUE(SupportCase::apply(SupportCase::Kind::PassReset, joined("passReset:", season)));
		goTo(DateTime(2026, 12, 1, 13));
		EXPECT_EQ(pass().getCurrentMaxIndex(), steps) << season;
	}
}

// An older game knows nothing of other seasons, and drops them when it saves.
TEST_F(EventPassTest, PrizesOutlastAnOlderGameWithTheSameAccount) {
	finishSteps(3);
	// Left unclaimed, so that a prize is owed at the end.
	completeStep();
	const std::string here = SaveDocument::write(Player::instance());
	goTo(DateTime(2027, 3, 20));
	// Strips the state down to what such a game would save: no seasons, no pass and no event.
	Player::instance().m_seasons.clear();
	Player::instance().specialMissionManager.ResetCurrentMissionGroup();
	Player::instance().QuestM.m_currentEventName.clear();
	Player::instance().m_saveTimeStamp = Clock::now();
	const auto older = SaveDocument::readWhole(SaveDocument::write(Player::instance()));
	// The fuller state has to be the current one when the older document takes its place, since
	// only there are the seasons still to be found.
	Player::Load(std::string(here));
	older->takePlaceOf(Player::instance());
	Player::Load(SaveDocument::write(*older));
	EXPECT_FALSE(SeasonRecords::payWhatWasLeft().empty());
}

// Its player has none of the prizes that were claimed in the other one.
TEST_F(EventPassTest, AnEarlierStateOfTheGarrisonBeginsThePassThatRunsAnew) {
	Player::instance().m_seasons.clear();
	pass().ResetCurrentMissionGroup();
	// Written before the callback begins a pass, so it knows nothing of the three steps that
	// follow.
	const auto earlier = SaveDocument::readWhole(SaveDocument::write(Player::instance()));
	SpecialMissionManagerIngame::instance().PlayerLoadedCallback();
	finishSteps(3);
	earlier->takePlaceOf(Player::instance());
	Player::Load(SaveDocument::write(*earlier));
	SpecialMissionManagerIngame::instance().PlayerLoadedCallback();
	EXPECT_EQ(pass().getCurrentMaxIndex(), 0);
	EXPECT_TRUE(PassTrack().step());
}

TEST_F(EventPassTest, EveryPartAmongThePrizesCanBeWorn) {
	const auto check = [](const SeasonPrize& prize) {
		const std::string& id = prize.partUnlockId;
		if (id.empty()) return;
		const CustomizePart kind = PlayerCatSpriteDatabase::GetPartTypeFromId(id);
		EXPECT_TRUE(PlayerCatSpriteDatabase::instance().GetPlayerCatPartFromUnlockableId(id, kind)) << id;
	};
	for (const auto& group : SpecialMissionSettings::instance().missionGroups) {
		for (const auto& step : group.missionPools) {
			for (const TutorialMission& mission : step.missions) check(SeasonPrize::of(mission));
		}
		const EventBadges badges(group.groupName);
		for (const auto& tier : badges.list().rewardTiers) check(tier.prize());
	}
}

TEST_F(EventPassTest, APartFromAnEarlierYearIsPaidInGems) {
	finishSteps(8);
	EXPECT_TRUE(garrison().hasBought("playercat_outfit_Snowbound_Red"));
	EXPECT_TRUE(Player::instance().notifManager.getUnlockedParts().contains("Snowbound_Red"));
	goTo(DateTime(2027, 12, 1, 12));
	finishSteps(7);
	// The eighth step holds the part that was won the year before, so its prize is shown as 20
	// gems.
	EXPECT_EQ(SeasonPrize::of(PassTrack().step()->missions[0]).asItComes().amountText(), "20");
	const int gems = garrison().Gems();
	finishSteps(1);
	EXPECT_EQ(garrison().Gems(), gems + SeasonPrize::gemsForOwnedPart);
}

TEST_F(EventPassTest, EveryEventCanBeFinishedWithoutPaying) {
	for (const auto& event : ZevrinEventManager::getSettings().m_events) {
		SCOPED_TRACE(event.kind());
		const DateTime firstDay(2028, event.m_startMonth, event.m_startDay, 12);
		goTo(firstDay);
		ASSERT_TRUE(PassTrack().step());
		for (int day = 0; PassTrack().step(); ++day) {
			// At most one step is claimed a day, and each must still leave more than four days of
			// the event.
			ASSERT_LT(firstDay.addDays(day + 4), event.m_endTime()) << "with some days to spare";
			goTo(firstDay.addDays(day));
			for (const TutorialMission& mission : PassTrack().step()->missions)
				pass().updateMission(mission.m_id, dailyProgress(mission), {});
			claim();
		}

		const auto& list = *EventCheckListSettings::instance().getCheckList(event.kind());
		std::vector<std::string> eggs, forSale;
		// Both sides are cut to the start of their names before they are compared, and their order
		// doesn't matter.
		for (const Formula* egg : AlchemySettings::instance().eggsOfSeason())
			eggs.push_back(ZevUtil::getStartString(egg->m_catType));
		for (const std::string& hero : EventCatBuff::heroes()) forSale.push_back(ZevUtil::getStartString(hero));
		EXPECT_TRUE(std::ranges::is_permutation(list.alchemyHeroes, eggs));
		EXPECT_TRUE(std::ranges::is_permutation(list.premiumHeroes, forSale));

		// Two heroes from eggs and the finished story must be enough for each tier of the badges.
		// Premium is bought only after that, so it can't have helped.
		for (const std::string& hero : eggs | std::views::take(2))
			Player::instance().cats.GenerateNewCat(hero + "_common");
		garrison().addCompletedStory(event.name());
		const EventBadges badges(event.name());
		while (badges.canClaim()) badges.claim();
		EXPECT_EQ(badges.claimedTiers(), std::ssize(badges.list().rewardTiers));

		buyPremium();
		while (PassTrack().canClaim()) claim();
		EXPECT_EQ(list.amountCollectedPlayerCatParts(), 3);
	}
}
