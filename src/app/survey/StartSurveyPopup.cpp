#include "app/survey/StartSurveyPopup.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/rewards/RewardManager.h"
#include "engine/application/Platform.h"
#include "frame/display/SpriteManager.h"
#include "frame/popups/PopupFlowManager.h"
#include "frame/widgets/SecondTap.h"
#include "rewards/FlyingReward.h"
#include "rewards/RewardHolder.h"

LISTED(StartSurveyPopup)

void StartSurveyPopup::created() {
	m_popupFlowManager->AddListener(this, &StartSurveyPopup::Show);
	m_survey = PlayerSurveySettings::instance().getCurrentSurvey();
	if (ShouldShow()) {
		Setup();
	} else {
		m_survey = nullptr;
	}
}

void StartSurveyPopup::Setup() {
	m_openButton->object()->setActive(true);
	m_openButton->OnClick.add(this, &StartSurveyPopup::Show);
	for (const Ref<RewardHolder>& rewards : m_rewardSlotParents) {
		for (const Reward& reward : m_survey->rewards) rewards->createRewardSlot(reward);
	}
}

// Not before the third time that the game is opened.
bool StartSurveyPopup::ShouldShow() const {
	const Player& player = Player::instance();
	return m_survey && m_survey->isOpen() && !player.tutManager.m_isTutorial && player.sessionCount > 2;
}

void StartSurveyPopup::Show() {
	if (m_destroying) return;
	// Whoever has answered gets the reward, even if the survey closed meanwhile.
	const bool isAnswered = m_survey && s_finishedSurvey == m_survey->surveyID;
	if (!isAnswered && !ShouldShow()) return DestroyPopup();
	m_startSurveyParent->setActive(!isAnswered);
	m_rewardParent->setActive(isAnswered);
	HallPopup::Show();
}

void StartSurveyPopup::Hide() {
	const bool wasShown = isOpen();
	HallPopup::Hide();
	m_hasStartedSurvey = false;
	m_popupFlowManager->NextPopup(wasShown);
}

void StartSurveyPopup::DestroyPopup() {
	m_destroying = true;
	destroy(m_openButton->object());
	destroy(object());
	Hide();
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
		m_surveyEndTime = now.addMinutes(m_survey->minutesToComplete);
		Log::info("Survey started, wait until: ", m_surveyEndTime.format("HH:mm"));
		return;
	}
	m_hasStartedSurvey = false; // who returns too early begins again
	if (now >= m_surveyEndTime) CompleteSurvey();
}

void StartSurveyPopup::CompleteSurvey() {
	s_finishedSurvey = m_survey->surveyID;
	Show();
}

void StartSurveyPopup::GiveReward() {
	if (std::exchange(m_destroying, true)) return;
	for (const Ref<RewardSlot>& slot : m_rewardSlotParents.back()->getRewardSlots()) {
		const Reward& reward = slot->reward();
		const Ref<Sprite> sprite = SpriteManager::instance().getReward(enumText(reward.Type));
		copy(m_flyingReward, slot->object())->Show(sprite, static_cast<int>(reward.getFullAmount()));
		RewardManager::giveReward(reward);
	}
	Player::instance().AddFinishedSurvey(m_survey->surveyID);
	Player::Save(false);
	start(Leave());
}

Task StartSurveyPopup::Leave() {
	co_await seconds(0.5);
	DestroyPopup();
}
