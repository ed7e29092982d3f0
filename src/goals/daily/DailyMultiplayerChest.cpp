/*
 * Lets the player open one chest per calendar day, judged by the saved day of the last opening.
 * Each timer tick derives the chest's look, the invitation and the countdown from that day, and
 * OpenChest() checks it again before it pays.
 */
#include "goals/daily/DailyMultiplayerChest.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/WhileShown.h"
#include "rewards/RewardChestPopup.h"
#include "rewards/WeeklyRewardChest.h"

LISTED(DailyMultiplayerChest)

bool DailyMultiplayerChest::isAvailable() { return ZevrinTimeWrapper::Now() >= nextOpening(); }

DateTime DailyMultiplayerChest::nextOpening() {
	DateTime& last = Player::instance().lastCollectedMultiplayerChest;
	// The saved day is passed by reference, so a day ahead of the clock is corrected in the
	// player's data as well. A chest opened on the 5th is available again from the 6th.
	return ZevrinTimeWrapper::CutBack(last, ZevrinTimeWrapper::Today()).addDays(1);
}

void DailyMultiplayerChest::enabled() {
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &DailyMultiplayerChest::TimerTick);
	TimerTick();
}

void DailyMultiplayerChest::TimerTick() {
	m_invitation->setActive(isAvailable());
	isAvailable() ? m_rewardChest->SetCanOpen() : m_rewardChest->SetOpened();
	m_countdownText->countTo(nextOpening());
}

void DailyMultiplayerChest::OpenChest() {
	if (!isAvailable()) return;
	const Reward& reward = m_rewardChest->GetReward().reward;
	Player::instance().lastCollectedMultiplayerChest = ZevrinTimeWrapper::Today();
	RewardManager::giveReward(reward);
	Player::Save(false);
	m_rewardChest->m_rewardChestPopupPrefab.another()->ShowSeveralRewards({reward});
	TimerTick();
}
