#include "events/SeasonRecords.h"

#include "core/Player.h"
#include "core/save/OneSave.h"
#include "core/save/SaveDocument.h"
#include "events/LeftPrizes.h"
#include "events/ZevrinEventManager.h"
#include "events/checklist/EventBadges.h"
#include "events/hall/SnowmanBuilder.h"
#include "events/pass/PassTrack.h"
#include "events/story/QuestCalendar.h"

namespace {
Player& player() { return Player::instance(); }
SpecialMissionManager& runningPass() { return player().specialMissionManager; }

// The one of a season in which the player may not take part leaves nothing, so that this is asked anew.
SeasonRecord::Pass recordOf(const SpecialMissionManager& pass) {
	if (pass.m_completedEvent) return {};
	SeasonRecord::Pass record{.m_missions = {},
	                          .m_currentMaxIndex = pass.m_currentMaxIndex,
	                          .m_collectedCurrencyRest = pass.m_collectedCurrencyRest,
	                          .m_claimedPremiumIndex = pass.m_claimedPremiumIndex,
	                          .m_unclaimedPremiumReward = pass.m_unclaimedPremiumReward};
	for (const auto& mission : pass.m_currentMissions) record.m_missions[mission->m_id] = mission->m_currentAmount;
	return record;
}

void takeUpPass(const std::string& season, const SeasonRecord::Pass& record) {
	SpecialMissionManager& pass = runningPass();
	pass.currentMissionGroup = season;
	pass.m_currentMissions.clear();
	for (const auto& [id, amount] : record.m_missions)
		pass.m_currentMissions.emplace_back(std::make_unique<Mission>(id))->m_currentAmount = amount;
	pass.m_currentMaxIndex = record.m_currentMaxIndex;
	pass.m_collectedCurrencyRest = record.m_collectedCurrencyRest;
	pass.m_claimedPremiumIndex = record.m_claimedPremiumIndex;
	pass.m_unclaimedPremiumReward = record.m_unclaimedPremiumReward;

	const auto* group = SpecialMissionSettings::instance().GetCurrentEventGroup(season);
	pass.m_completedEvent = group && !record.hasBegun() && !group->isAvailable(season);
	if (pass.m_completedEvent) pass.SetCurrentMaxIndex(group->stepCount());
	pass.setActivePremium(!pass.m_completedEvent);
}

int& snowman() { return player().checkStats().events.snowmanProgress; }

void putAside(const Player& player, std::map<std::string, SeasonRecord>& seasons) {
	if (const std::string told = QuestCalendar::toldEvent(player); !told.empty()) {
		SeasonRecord& record = seasons[told];
		record.m_currentEventStoryIndex = std::max(0, player.QuestM.m_currentEventStoryIndex);
		record.snowmanProgress = player.checkStats().events.snowmanProgress;
		record.eventShopClosedTime = player.eventShopClosedTime;
	}
	// Older versions of the game turned to a season's pass and to its story one after the other.
	const SpecialMissionManager& pass = player.specialMissionManager;
	if (!pass.currentMissionGroup.empty()) seasons[pass.currentMissionGroup].m_pass = recordOf(pass);
}

void turnTo(const std::string& season) {
	putAside(player(), player().m_seasons);
	const SeasonRecord& record = player().m_seasons[season];
	takeUpPass(season, record.m_pass);
	QuestCalendar::setToldEvent(season, record.m_currentEventStoryIndex);
	player().eventShopClosedTime = record.eventShopClosedTime;
	if (snowman() < SnowmanBuilder::forHead) snowman() = record.snowmanProgress;
}

bool isTakenUp(const std::string& season) {
	return player().m_seasons.contains(season) && runningPass().currentMissionGroup == season &&
	       QuestCalendar::toldEvent() == season;
}

// A clock that has leapt over a season's end since the last time is only believed when the next start finds it there,
// too. A party that is still on its way brings home one more chapter.
bool isOver(const std::string& season) {
	constexpr int longAbsence = 7;
	const DateTime now = ZevrinTimeWrapper::Now(), end = ZevrinEventManager::endOf(season);
	const DateTime opened = player().m_openedAt, savedBefore = player().m_savedBefore, begun = player().m_startTime;
	const bool hasLeapt = savedBefore < end && end < opened && savedBefore.addDays(longAbsence) < opened;
	const bool isOlderThanTheGame = end < begun && begun < now;
	return end < now && !hasLeapt && !isOlderThanTheGame && !QuestCalendar::isChapterUnderWay(season);
}

void note(std::vector<SeasonPrize>& paid, const SeasonPrize& prize) {
	for (const Reward& reward : prize.rewards) {
		const auto same = std::ranges::find_if(paid, [&](const SeasonPrize& one) {
			return !one.rewards.empty() && one.rewards.front().Type == reward.Type;
		});
		same == paid.end() ? paid.push_back({{reward}}) : void(same->rewards.front().amount += reward.amount);
	}
	if (prize.rewards.empty() && !prize.isNothing()) paid.push_back(prize);
}

// The pass goes first: a part of the avatar that it gives may earn a badge.
void payAllOf(const std::string& season, LeftPrizes& paid) {
	const EventBadges badges(season);
	if (PassTrack().canClaim() || badges.canClaim()) paid.seasons.push_back(season);
	while (PassTrack().canClaim()) {
		const PassTrack::Claim claimed = PassTrack().claim(true);
		note(paid.prizes, claimed.free);
		note(paid.prizes, claimed.premium);
	}
	while (badges.canClaim()) note(paid.prizes, badges.claim(true));
}
} // namespace

std::map<std::string, SeasonRecord> SeasonRecords::pastOf(const Player& player) {
	std::map<std::string, SeasonRecord> seasons = player.m_seasons;
	putAside(player, seasons);
	std::erase_if(seasons, [now = ZevrinTimeWrapper::Now()](const auto& entry) {
		return ZevrinEventManager::endOf(entry.first) > now;
	});
	return seasons;
}

void SeasonRecords::followCalendar() {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	const std::string season = event ? event->name() : runningPass().currentMissionGroup;
	if (!season.empty() && !isTakenUp(season)) {
		turnTo(season);
		Player::Save(false);
	}
	if (!event) return;
	player().m_seasons[season].m_isPaidOut = false;
	QuestCalendar::payInFull();
}

LeftPrizes SeasonRecords::payWhatWasLeft() {
	auto& seasons = player().m_seasons;
	const auto isDue = [](const auto& entry) { return !entry.second.m_isPaidOut && isOver(entry.first); };
	if (std::ranges::none_of(seasons, isDue)) return {};

	Player::SaveNow(); // counts what the player has done until now
	const OneSave together;
	const std::string present = QuestCalendar::toldEvent();
	LeftPrizes paid;
	for (auto& entry : seasons) {
		if (!isDue(entry)) continue;
		turnTo(entry.first);
		payAllOf(entry.first, paid);
		entry.second.m_isPaidOut = true;
	}
	turnTo(present);
	// No deed of the player's: the same garrison on another computer is paid there by itself.
	player().m_history.open(SaveDocument::write(player()));
	return paid;
}
