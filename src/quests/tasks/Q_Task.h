#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Ref.h"
#include "engine/data/Fields.h"

#include <string>
#include <vector>

// Something that keeps a party of heroes busy.
class Q_Task : public Referent {
public:
	// Make the party busy, and free again. TaskManager calls both.
	void Begin();
	void Finish();

	int id = 0; // from 1 on: 0 on a hero means that it is free
	std::vector<int> catIds;
	DateTime startTime;
	std::string taskInfoString = "Brb";

	FIELDS(Q_Task, id, catIds, startTime, taskInfoString)
};
