#include "app/survey/InstantiatorSurveyPopup.h"

#include "core/Player.h"
#include "frame/popups/PopupFlowManager.h"

LISTED(InstantiatorSurveyPopup)

void InstantiatorSurveyPopup::created() {
	m_popupFlowManager->AddListener(this, &InstantiatorSurveyPopup::TakeTurn);
	m_survey = PlayerSurveySettings::instance().getCurrentSurvey();
	if (!ShouldShow()) return Withdraw();
	m_openButton->object()->setActive(true);
	m_openButton->OnClick.add(this, &InstantiatorSurveyPopup::Offer);
}

void InstantiatorSurveyPopup::TakeTurn() {
	if (!Offer()) return m_popupFlowManager->NextPopup(false);
	m_popupFlowManager->NextPopupInHall();
}

// A player who has answered gets the reward, even if the survey closed meanwhile.
bool InstantiatorSurveyPopup::Offer() {
	const bool isDue = m_survey && (ShouldShow() || StartSurveyPopup::isAnswered(*m_survey));
	if (isDue) {
		m_prefab->Show(*m_survey, {this, &InstantiatorSurveyPopup::Withdraw});
	} else {
		Withdraw();
	}
	return isDue;
}

// Not before the third time that the game is opened.
bool InstantiatorSurveyPopup::ShouldShow() const {
	const Player& player = Player::instance();
	return m_survey && m_survey->isOpen() && !player.tutManager.m_isTutorial && player.sessionCount > 2;
}

void InstantiatorSurveyPopup::Withdraw() {
	m_survey = nullptr;
	m_openButton->object()->setActive(false);
}
