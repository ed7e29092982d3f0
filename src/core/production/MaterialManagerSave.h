#pragma once

#include "engine/base/Clock.h"
#include "engine/data/Fields.h"

#include <array>

// When metal, wood and cloth were last collected. It has a place of its own beside the saved game, so that collecting
// writes little.
class MaterialManagerSave {
public:
	// Takes over what was saved, if anything was.
	void Init();
	void Save() const;
	void resetTime();

	std::array<DateTime, 3> m_startTimes{Clock::now(), Clock::now(), Clock::now()};

	FIELDS(MaterialManagerSave, m_startTimes)
};
