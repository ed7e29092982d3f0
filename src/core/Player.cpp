/*
 * Puts a player's record in place as the current one, repairs it after loading, and keeps the
 * small counters that belong to no area. A new record takes over in makeCurrent, which ends by
 * raising OnPlayerLoaded; what came through bind runs then, and also at once if a player is
 * already loaded. Weather and roulette have no timer of their own: they are brought up to date
 * when asked, by comparing the clock with a time stored in the record.
 */
#include "core/Player.h"

#include "core/ExternalTimer.h"
#include "core/save/SaveDocument.h"
#include "engine/base/CallStack.h"
#include "engine/base/Random.h"
#include "events/SeasonRecords.h"
#include "events/roulette/EventRouletteSettings.h"
#include "services/AnalyticsManager.h"
#include "services/GameAnalyticsManager.h"

Player& Player::instance() {
	if (!isLoaded) {
		GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Critical,
		                                    "Player  instance.get Trying to access before load  STACK TRACE: " +
		                                        callStack());
	}
	if (!s_instance) EmptyHandle::raise();
	return *s_instance;
}

void Player::bind(const Action<>& bindToRecord) {
	if (OnPlayerLoaded.has(bindToRecord)) return;
	OnPlayerLoaded.add(bindToRecord);
	if (isLoaded) bindToRecord();
}

void Player::makeCurrent(std::unique_ptr<Player> player) {
	// The record before is destroyed here. The event comes last, so that its listeners find
	// isLoaded true, the account current and the history open.
	s_instance = std::move(player);
	isLoaded = true;
	s_instance->storeAccount.makeCurrent();
	s_instance->m_history.open(SaveDocument::write(*s_instance));
	ExternalTimer::OnTimerTick.add(s_instance.get(), &Player::AddTotalSecondsInGame);
	OnPlayerLoaded();
}

void Player::takePlaceOf(const Player& other) {
	m_history.prefer(other.m_history);
	// The start time tells one garrison from another. It is compared in UTC, so that the same game
	// seen from two time zones doesn't look like two.
	const bool isSameGarrison = m_startTime.toUtc() == other.m_startTime.toUtc();
	// A new garrison that took over an older game's purse, since the one before was lost, only holds it for this one.
	const bool wasNeverPlayed = other.sessionCount == 0;
	if (isSameGarrison || wasNeverPlayed) storeAccount.takePlaceOf(other.storeAccount);
	// Prizes may wait there, and older games drop them. A season that still runs can be played on from where it stands.
	if (isSameGarrison) m_seasons.merge(SeasonRecords::pastOf(other));
}

void Player::mend() {
	Mend::counts(exchangeTime, m_exToAmount, m_exFromAmount, battleEnergy, refillAdsWatched, m_repQuestMultiChance,
	             sessionCount, _secondsInGame, m_gemMonthlyCardSmallDayAmount, m_tokenMonthlyCardDayAmount,
	             m_smartFlowOfferIndex, m_currCalDay, m_honorMissionsCompletedThisBatch, m_friendshipReward,
	             m_weeklyClaimedRewards, m_referredUserTokens, m_referredUserTotal, eventRouletteTimesRerolled,
	             eventRouletteFreeRerolled, m_eventChecklistRewardsClaimed, m_eventIAPCatBuffs);
	m_history.beginAt(m_saveTimeStamp);
	m_savedBefore = m_saveTimeStamp;
	m_savedOnBefore = m_savedOn;
	m_historyBefore = m_history;
	// This only moves forward: a save stamped 10:00 after one at 12:00 leaves 12:00 here.
	m_latestTime = std::max(m_latestTime, m_saveTimeStamp);
	// The chest of no guild would keep every guild's chest waiting for ever.
	if (m_rewardOpeningGuild == Guild::LENGTH) m_rewardOpeningGuild = Guild::NONE;
}

PlayerStats& Player::stats() {
	OnStatsRead();
	return _stats;
}

bool Player::WeatherForcast(int chance) {
	const DateTime tomorrow = ZevrinTimeWrapper::Today().addDays(1);
	// The draw and its date are both saved, so a restart doesn't draw again. Until the next draw,
	// a different chance changes nothing.
	if (ZevrinTimeWrapper::IsOver(m_nextWeatherCheck, tomorrow)) {
		m_playRandomWeather = Random::shared().range(0, 100) < chance;
		m_nextWeatherCheck = tomorrow;
	}
	return m_playRandomWeather;
}

void Player::AddCheckListRewardAsClaimedInEvent(const std::string& eventId) {
	const int amount = ++m_eventChecklistRewardsClaimed[eventId];
	AnalyticsManager::LogFirebaseEvent("event_checklist_rewardscollected", {{"amount", amount}});
}

int Player::GetChecklistRewardsClaimedInEvent(const std::string& eventId) const {
	const auto claimed = m_eventChecklistRewardsClaimed.find(eventId);
	return claimed == m_eventChecklistRewardsClaimed.end() ? 0 : claimed->second;
}

void Player::EventRouletteRerollReset() {
	const DateTime now = ZevrinTimeWrapper::Now();
	const int days = EventRouletteSettings::instance().automaticRerollDelay;
	// Counts calendar days: with a delay of 1, a reset at 15:00 allows the next one just after
	// midnight, not a full day later.
	if (now <= ZevrinTimeWrapper::CutBack(eventRouletteRerollTime).addDays(days).date()) return;
	eventRouletteRerollTime = now;
	eventRouletteTimesRerolled = 0;
	eventRouletteFreeRerolled = 0;
	eventRouletteHasNewPool = true;
}

void Player::EventRouletteGoldReset() {
	// Used twice: as the bound for the check and, once that passes, as the time to wait for next.
	const DateTime next = ZevrinTimeWrapper::Now().addDays(EventRouletteSettings::instance().goldCostDelay);
	if (!ZevrinTimeWrapper::IsOver(eventRouletteGoldReset, next)) return;
	eventRouletteHasBoughtGold = false;
	eventRouletteGoldReset = next;
}

void Player::AddTotalSecondsInGame() {
	constexpr int lastOfTheFirstLessons = 3;
	// Each tick counts as one second.
	if (tutManager.m_missionManager.hasCompletedMission(lastOfTheFirstLessons)) _secondsInGame += 1;
}
