#pragma once

#include "engine/data/Fields.h"
#include "engine/data/Mend.h"
#include "heroes/CatSettings.h"

#include <string>

// A request for one hero, who leaves for good and brings honor.
class HonorMission : public Referent {
public:
	void CompleteMission() { isCompleted = true; }
	// Any hero of the grade may go. That is also so where an older game named a legend, since legends stay; such a
	// mission keeps the higher honor that a name brings.
	bool isForAnyone() const;

	int missionID = 0;
	std::string catBaseType; // who is asked for by name; mostly nobody
	int minCatLevel = 1;
	CatSettings::Grade minCatGrade = CatSettings::Grade::Common;
	CatSettings::Rank minCatEvolution = CatSettings::Rank::Common;
	bool isCompleted = false;

private:
	void mend() { Mend::counts(minCatLevel); }

	FIELDS(HonorMission, missionID, catBaseType, minCatLevel, minCatGrade, minCatEvolution, isCompleted)
};
