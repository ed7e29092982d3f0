#pragma once

#include "core/rewards/Reward.h"
#include "engine/assets/Assets.h"
#include "engine/base/DateTime.h"

// What the makers of the game ask its players, on web pages of their own.
class PlayerSurveySettings : public Asset {
public:
	struct PlayerSurvey {
		// For whoever writes the page and reads the answers; the game doesn't show it.
		struct SurveyQuestion {
			std::string xmlString;
			std::string analyticsId;
			bool uniqueAnswerOptions = false;
			int answerOptionCount = 5;
			bool isSegmenting = false;
			std::vector<std::string> answerStrings;

			FIELDS(SurveyQuestion, xmlString, analyticsId, uniqueAnswerOptions, answerOptionCount, isSegmenting,
			       answerStrings)
		};

		// From the midnight that begins the first day to the one that begins the last. Without dates or page, never.
		bool isOpen() const;

		std::string surveyID = "survey"; // by which the player's answer is remembered
		std::string surveyURL;
		float minutesToComplete = 2; // away from the game, to count as answered
		std::vector<Reward> rewards;
		int startYear = 0, startMonth = 0, startDay = 0;
		int endYear = 0, endMonth = 0, endDay = 0;
		std::vector<SurveyQuestion> questions;

		FIELDS(PlayerSurvey, surveyID, surveyURL, minutesToComplete, rewards, startYear, startMonth, startDay, endYear,
		       endMonth, endDay, questions)
	};

	static const PlayerSurveySettings& instance() { return Assets::settings<PlayerSurveySettings>(); }
	// The first open one that the player hasn't answered; null when there is none.
	const PlayerSurvey* getCurrentSurvey() const;

private:
	std::vector<PlayerSurvey> surveys;

	FIELDS(PlayerSurveySettings, surveys)
};
