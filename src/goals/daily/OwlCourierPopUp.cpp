/*
 * Shows the gift of the day and pays it once an ad has been watched. The gift is worked out from
 * the date each time and never stored, so dailyDouble fixes both the gift and the end of its day
 * before the ad begins, and OwlAdCallback compares that end with the current one. The claimed flag
 * in the player's daily data decides what the page and its tab show.
 */
#include "goals/daily/OwlCourierPopUp.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "engine/base/Random.h"
#include "frame/display/SpriteManager.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/LevelupRewardImage.h"
#include "frame/widgets/WhileShown.h"
#include "rewards/FlyingReward.h"
#include "rewards/RoomQuestion.h"
#include "shop/ads/AdsController.h"

LISTED(OwlCourierPopUp)
LISTED(OwlCourierFeature)

void OwlCourierPopUp::Show() {
	Menu::Show();
	WhileShown::listen(page(), ExternalTimer::OnTimerTick, this, &OwlCourierPopUp::refresh);
	WhileShown::listen(page(), DailyQuestManager::onDailyQuestReset, this, &OwlCourierPopUp::refresh);
	refresh();
}

void OwlCourierPopUp::refresh() {
	const DailyQuestManager& day = Player::instance().dailyqManager;
	m_owl->setActive(!day.owlCourierClaimed);
	m_gone->setActive(day.owlCourierClaimed);
	m_rewardImage->show(GetTodaysReward());
	m_acceptButton->setInteractable(AdsController::IsAvailable());
	m_resetText->countTo(day.nextResetTime);
}

Reward OwlCourierPopUp::GetTodaysReward() const { return GetRewardOn(ZevrinTimeWrapper::Now()); }

Reward OwlCourierPopUp::GetRewardOn(DateTime day) const {
	// The day of the year is the seed, so that every call on one day draws the same entry. A
	// change to the length or order of m_rewards can change the gift of any day.
	SubtractiveRandom chance(day.dayOfYear());
	const RewardInfo& gift = m_rewards.at(chance.range(0, static_cast<int>(m_rewards.size())));
	return {static_cast<float>(gift.amount), gift.m_enum};
}

void OwlCourierPopUp::dailyDouble() {
	const DailyQuestManager& day = Player::instance().dailyqManager;
	if (day.owlCourierClaimed || !m_roomQuestion->mayTake(GetTodaysReward())) return;
	// Gift and end are captured by value, because the day may change before the callback runs.
	const auto pay = [this, gift = GetTodaysReward(), end = day.nextResetTime] { OwlAdCallback(gift, end); };
	AdsController::WatchFor("OwlCourier", {this, pay});
}

// An ad that runs past midnight pays the gift for which it was begun, and leaves the new day's owl waiting.
void OwlCourierPopUp::OwlAdCallback(const Reward& gift, DateTime endOfItsDay) {
	DailyQuestManager& day = Player::instance().dailyqManager;
	// The comparison has to come first, since the exchange sets the flag, which must stay clear on
	// a new day. Within the same day the exchange returns the old value, so a second callback pays
	// nothing.
	if (day.nextResetTime == endOfItsDay && std::exchange(day.owlCourierClaimed, true)) return;
	RewardManager::giveReward(gift);
	Player::Save(false);
	// The gift is paid and saved by now. The routine only shows it, and is left out if the page is
	// gone.
	if (isLive()) start(rewardRoutine(gift));
}

Task OwlCourierPopUp::rewardRoutine(Reward gift) {
	co_await seconds(0.2);
	refresh();
	co_await seconds(0.3);
	m_flyingReward->Show(SpriteManager::instance().getReward(gift.Type), static_cast<int>(gift.amount));
}

bool OwlCourierFeature::hasSomethingWaiting() const { return !Player::instance().dailyqManager.owlCourierClaimed; }

std::optional<DateTime> OwlCourierFeature::renewal() const {
	if (hasSomethingWaiting()) return {};
	return Player::instance().dailyqManager.nextResetTime;
}
