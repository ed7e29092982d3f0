/*
 * Follows a single survey from its first offer to its reward. The settings are read from a text in
 * the test, openAgain() adds sessions until the survey is offered, and leaveFor() plays the time
 * spent in the browser by taking the focus away.
 */
#include "app/survey/PlayerSurveySettings.h"
#include "core/Player.h"
#include "core/settings/GarrisonSettings.h"
#include "engine/base/Clock.h"
#include "engine/scene/World.h"
#include "tests/play/offers/StartOfPlay.h"

#include <gtest/gtest.h>

namespace {
void openAgain(Play& play) {
	Player& player = Player::instance();
	// Everything else that could greet the player is marked as done, so that only the survey is
	// left to open a popup.
	player.m_lastShownNewsVersion = GarrisonSettings::instance().m_versionCode;
	player.m_shownStartPopups = false;
	beDoneWithTodaysVisitors();
	player.m_lastPurchaseAdShown = ZevrinTimeWrapper::Now();
	player.hasClaimedAdBox = true;
	++player.sessionCount;
	play.open("Game");
	play.wait(0.6);
}

void leaveFor(Play& play, int minutes) {
	World::setFocus(false);
	// The extra second carries the absence past the full minute: 1 becomes 61 seconds.
	play.wait(60 * minutes + 1);
	World::setFocus(true);
	play.wait(0.5);
}
} // namespace

PLAY(AnswersASurvey) {
	Assets::find<PlayerSurveySettings>("PlayerSurveySettings")->read(R"({"surveys": [{"surveyID": "first-impressions",
		"surveyURL": "https://example.org/survey", "rewards": [{"Type": "Gem", "amount": 25}, {"Type": "Gold", "amount": 500}],
		"startYear": 2026, "startMonth": 1, "startDay": 1, "endYear": 2032, "endMonth": 1, "endDay": 1}]})");
	play.open("Game");
	Player& player = Player::instance();
	player.hasClaimedFreeEmbers = true;
	openAgain(play);
	openAgain(play);
	EXPECT_FALSE(play.sees("StartSurveyPopup/Panel")) << "the player hardly knows the game";
	openAgain(play);
	play.picture("survey");
	play.tap("StartSurveyPopup/Panel/Close");
	play.wait(0.3);
	play.picture("survey-close");
	// Long enough for the first tap to be forgotten. The next tap counts as a first one again, and
	// only the one right after it closes the popup.
	play.wait(4.5);
	play.tap("StartSurveyPopup/Panel/Close");
	EXPECT_TRUE(play.sees("StartSurveyPopup/Panel")) << "two taps far apart are two mistakes";
	play.tap("StartSurveyPopup/Panel/Close");
	EXPECT_FALSE(play.sees("StartSurveyPopup/Panel"));

	play.tap("Talk/Survey");
	play.tap("StartSurveyPopup/Panel/Page/Take");
	leaveFor(play, 1);
	EXPECT_TRUE(play.sees("StartSurveyPopup/Panel/Page")) << "nobody answers that fast";
	// Five minutes would be enough, but Take was not tapped again after the first return, so this
	// absence does not count.
	leaveFor(play, 5);
	EXPECT_TRUE(play.sees("StartSurveyPopup/Panel/Page")) << "where to, this time?";
	play.tap("StartSurveyPopup/Panel/Page/Take");
	World::setFocus(false);
	// One day after the end of the survey; whoever set out in time must still be thanked.
	Clock::set(DateTime(2032, 1, 2)); // the survey closes while the player answers
	World::setFocus(true);
	play.wait(0.5);
	play.picture("survey-thanks");
	const int gems = player.garrison.Gems();
	play.tap("StartSurveyPopup/Panel/Thanks/Take");
	play.wait(0.2);
	play.picture("survey-reward");
	play.wait(1);
	EXPECT_GT(player.garrison.Gems(), gems);
	EXPECT_FALSE(play.sees("Survey"));
	openAgain(play);
	EXPECT_FALSE(play.sees("StartSurveyPopup/Panel")) << "one answer is enough";
}
