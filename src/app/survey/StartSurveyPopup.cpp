/*
 * Leads one survey from the invitation to its reward. Opening the page arms the popup, losing
 * focus sets the time from which a return counts, and regaining it either completes the survey or
 * drops the attempt. GiveReward then pays, saves, tells the caller and closes.
 */
#include "app/survey/StartSurveyPopup.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/rewards/RewardManager.h"
#include "engine/application/Platform.h"
#include "frame/display/SpriteManager.h"
#include "frame/widgets/SecondTap.h"
#include "rewards/FlyingReward.h"
#include "rewards/RewardHolder.h"

LISTED(StartSurveyPopup)

void StartSurveyPopup::Show(const Survey& survey, Action<> onRewarded) {
	Show();
	// Kept by address, so the survey must outlive its use here.
	m_survey = &survey;
	m_onRewarded = std::move(onRewarded);
	for (const Ref<RewardHolder>& rewards : m_rewardSlotParents) {
		for (const Reward& reward : survey.rewards) rewards->createRewardSlot(reward);
	}
	showPage();
}

void StartSurveyPopup::showPage() {
	m_startSurveyParent->setActive(!isAnswered(*m_survey));
	m_rewardParent->setActive(isAnswered(*m_survey));
}

void StartSurveyPopup::tryToHide() {
	if (m_secondTap->confirms()) Hide();
}

void StartSurveyPopup::StartSurvey() {
	m_hasStartedSurvey = true;
	m_surveyEndTime = DateTime::max(); // until the player has left
	Platform::openAddress(m_survey->surveyURL);
}

void StartSurveyPopup::focusChanged(bool focused) {
	if (!m_hasStartedSurvey) return;
	const DateTime now = ZevrinTimeWrapper::Now();
	if (!focused) {
		// With 2 minutes to complete, leaving at 12:00 gives 12:02: a return at 12:01 is too
		// early, one at 12:02 counts.
		m_surveyEndTime = now.addMinutes(m_survey->minutesToComplete);
		Log::info("Survey started, wait until: ", m_surveyEndTime.format("HH:mm"));
		return;
	}
	m_hasStartedSurvey = false; // who returns too early begins again
	if (now >= m_surveyEndTime) CompleteSurvey();
}

void StartSurveyPopup::CompleteSurvey() {
	// Must be set before showPage, which chooses the page by it.
	s_finishedSurvey = m_survey->surveyID;
	showPage();
}

void StartSurveyPopup::GiveReward() {
	// The window stays for another half second, in which a second tap would otherwise pay again.
	if (std::exchange(m_isRewarded, true)) return;
	// Show made the same slots on every page; only the last page's are paid, so each reward is
	// given once.
	for (const Ref<RewardSlot>& slot : m_rewardSlotParents.back()->getRewardSlots()) {
		const Reward& reward = slot->reward();
		const Ref<Sprite> sprite = SpriteManager::instance().getReward(reward.Type);
		copy(m_flyingReward, slot->object())->Show(sprite, static_cast<int>(reward.getFullAmount()));
		RewardManager::giveReward(reward);
	}
	Player::instance().AddFinishedSurvey(m_survey->surveyID);
	Player::Save(false);
	m_onRewarded();
	start(Leave());
}

Task StartSurveyPopup::Leave() {
	co_await seconds(0.5);
	Hide();
}
