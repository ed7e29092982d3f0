/*
 * Checks the dates of the surveys and chooses which one to offer. The list is searched from the
 * front, so of two open surveys that the player hasn't finished, the earlier entry wins.
 */
#include "app/survey/PlayerSurveySettings.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"
#include "engine/assets/Rules.h"

LISTED(PlayerSurveySettings)

namespace {
const Rule<PlayerSurveySettings::PlayerSurvey> s_surveyRule([](const PlayerSurveySettings::PlayerSurvey& survey) {
	// Day 0 means that no date is set, so month and year aren't checked.
	if (survey.startDay) Rules::demandDay(survey.startDay, survey.startMonth, survey.startYear);
	if (survey.endDay) Rules::demandDay(survey.endDay, survey.endMonth, survey.endYear);
});
} // namespace

bool PlayerSurveySettings::PlayerSurvey::isOpen() const {
	if (surveyURL.empty() || startDay == 0 || endDay == 0) return false;
	const DateTime now = ZevrinTimeWrapper::Now();
	// With a start on the 3rd and an end on the 10th, it is open from the 3rd through the 9th.
	return DateTime(startYear, startMonth, startDay) < now && now < DateTime(endYear, endMonth, endDay);
}

const PlayerSurveySettings::PlayerSurvey* PlayerSurveySettings::getCurrentSurvey() const {
	const auto found = std::ranges::find_if(surveys, [](const PlayerSurvey& survey) {
		return survey.isOpen() && !Player::instance().HasFinishedSurvey(survey.surveyID);
	});
	return found == surveys.end() ? nullptr : &*found;
}
