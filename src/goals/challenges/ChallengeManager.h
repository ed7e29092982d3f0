#pragma once

#include "engine/base/DateTime.h"
#include "engine/data/Fields.h"
#include "engine/data/Mend.h"

#include <string>

// The state of the daily, the weekly or the monthly challenge.
class ChallengeGroup : public Referent {
public:
	bool isCurrentlyCrafting = false; // stays set once it is claimed
	std::string currentId;
	DateTime finishTime;
	int daysToNextChallengeAfterFinishTime = 0;
	bool hasBeenCrafted = false; // and claimed

private:
	void mend() {
		// No challenge lasts longer than a month.
		Mend::within(daysToNextChallengeAfterFinishTime, -31, 31);
	}

	FIELDS(ChallengeGroup, isCurrentlyCrafting, currentId, finishTime, daysToNextChallengeAfterFinishTime,
	       hasBeenCrafted)
};

// The trade-up challenges: recipes that the calendar offers, each once.
class ChallengeManager {
public:
	ChallengeGroup dailyChallengeGroup, weeklyChallengeGroup, monthlyChallengeGroup;

	FIELDS(ChallengeManager, dailyChallengeGroup, weeklyChallengeGroup, monthlyChallengeGroup)
};
