#pragma once

#include "app/survey/StartSurveyPopup.h"
#include "engine/interface/Button.h"

class PopupFlowManager;

// Offers the survey that is due: at the start of play, and behind a button of the hall until its reward is taken.
class InstantiatorSurveyPopup : public Component {
	void created() override;
	void TakeTurn();
	bool Offer();
	bool ShouldShow() const;
	void Withdraw();

	Ref<PopupFlowManager> m_popupFlowManager;
	Ref<Button> m_openButton;
	Lazy<StartSurveyPopup> m_prefab;
	const PlayerSurveySettings::PlayerSurvey* m_survey = nullptr; // the one to offer, if there is one

	FIELDS(InstantiatorSurveyPopup, m_popupFlowManager, m_openButton, m_prefab)
};
