/*
 * Checks which survey is offered as the clock moves and as surveys are answered. Each expectation
 * sets the clock through currentAt and reads the id, or "none".
 */
#include "app/survey/PlayerSurveySettings.h"
#include "tests/GameTest.h"

class PlayerSurveySettingsTest : public GameTest {
protected:
	std::string currentAt(DateTime now) {
		Clock::set(now);
		const auto* survey = m_settings.getCurrentSurvey();
		return survey ? survey->surveyID : "none";
	}
	PlayerSurveySettings m_settings;
};

TEST_F(PlayerSurveySettingsTest, OffersTheFirstOpenOneThatIsNotAnswered) {
	// The first two lack dates or a page and are never offered. Of the others "a" is listed first,
	// so it wins while both are open.
	m_settings.read(R"({"surveys": [{"surveyID": "undated", "surveyURL": "page"},
		{"surveyID": "no page", "startYear": 2026, "startMonth": 1, "startDay": 1, "endYear": 2027, "endMonth": 1, "endDay": 1},
		{"surveyID": "a", "surveyURL": "page",
		 "startYear": 2026, "startMonth": 3, "startDay": 3, "endYear": 2026, "endMonth": 3, "endDay": 5},
		{"surveyID": "b", "surveyURL": "page",
		 "startYear": 2026, "startMonth": 3, "startDay": 2, "endYear": 2026, "endMonth": 3, "endDay": 6}]})");
	EXPECT_EQ(currentAt({2026, 3, 1, 23}), "none");
	EXPECT_EQ(currentAt({2026, 3, 2, 1}), "b");
	EXPECT_EQ(currentAt({2026, 3, 3, 1}), "a");
	EXPECT_EQ(currentAt({2026, 3, 5, 1}), "b") << "closed since midnight";
	Player::instance().AddFinishedSurvey("a");
	// Back on 4 March both are open by date, so only the answers given decide.
	EXPECT_EQ(currentAt({2026, 3, 4, 1}), "b");
	Player::instance().AddFinishedSurvey("b");
	EXPECT_EQ(currentAt({2026, 3, 4, 1}), "none");
}
