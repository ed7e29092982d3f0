#pragma once

#include "app/survey/PlayerSurveySettings.h"
#include "frame/screens/Window.h"

class FlyingReward;
class RewardHolder;
class SecondTap;

// Invites the player to a survey in the browser. Who stays away long enough to answer it finds a reward on returning.
class StartSurveyPopup : public Window {
public:
	using Survey = PlayerSurveySettings::PlayerSurvey;
	static bool isAnswered(const Survey& survey) { return s_finishedSurvey == survey.surveyID; }

	using Window::Show;
	void Show(const Survey& survey, Action<> onRewarded);
	void StartSurvey();
	// Closes on the second tap, so that the reward isn't given up by mistake.
	void tryToHide();
	void GiveReward();

private:
	void focusChanged(bool focused) override;
	void showPage();
	void CompleteSurvey();
	Task Leave();

	Ref<Object> m_startSurveyParent, m_rewardParent;    // the invitation, and what the player returns to
	std::vector<Ref<RewardHolder>> m_rewardSlotParents; // on both of these, in this order
	Ref<FlyingReward> m_flyingReward;
	Ref<SecondTap> m_secondTap;

	const Survey* m_survey = nullptr;
	Action<> m_onRewarded;
	bool m_hasStartedSurvey = false;
	bool m_isRewarded = false;
	DateTime m_surveyEndTime; // from when on an absence counts as an answer
	// Which one was answered since the game began, also from one visit to the hall to the next.
	static inline std::string s_finishedSurvey;

	FIELDS(StartSurveyPopup, m_startSurveyParent, m_rewardParent, m_rewardSlotParents, m_flyingReward, m_secondTap)
	OPERATIONS(StartSurveyPopup, StartSurvey, tryToHide, GiveReward)
};
