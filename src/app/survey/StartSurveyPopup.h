#pragma once

#include "app/survey/PlayerSurveySettings.h"
#include "engine/interface/Button.h"
#include "frame/popups/HallPopup.h"

class FlyingReward;
class PopupFlowManager;
class RewardHolder;
class SecondTap;

// Invites the player to a survey in the browser. Who stays away long enough to answer it finds a reward on returning.
class StartSurveyPopup : public HallPopup {
public:
	void Show() override;
	void Hide() override;
	void StartSurvey();
	// Closes on the second tap, so that the reward isn't given up by mistake.
	void tryToHide();
	void GiveReward();

private:
	void created() override;
	void focusChanged(bool focused) override;
	bool ShouldShow() const;
	void Setup();
	void CompleteSurvey();
	void DestroyPopup();
	Task Leave();

	Ref<PopupFlowManager> m_popupFlowManager;
	Ref<Button> m_openButton;                           // in the main hall, while there is a survey
	Ref<Object> m_startSurveyParent, m_rewardParent;    // the invitation, and what the player returns to
	std::vector<Ref<RewardHolder>> m_rewardSlotParents; // on both of these, in this order
	Ref<FlyingReward> m_flyingReward;
	Ref<SecondTap> m_secondTap;

	const PlayerSurveySettings::PlayerSurvey* m_survey = nullptr; // the one to offer, if there is one
	bool m_hasStartedSurvey = false;
	bool m_destroying = false;
	DateTime m_surveyEndTime; // from when on an absence counts as an answer
	// Which one was answered since the game began, also from one visit to the hall to the next.
	static inline std::string s_finishedSurvey;

	FIELDS(StartSurveyPopup, m_popupFlowManager, m_openButton, m_startSurveyParent, m_rewardParent, m_rewardSlotParents,
	       m_flyingReward, m_secondTap)
	OPERATIONS(StartSurveyPopup, StartSurvey, tryToHide, GiveReward)
};
