#pragma once

#include "events/hall/SeasonalThing.h"

// Night and rockets over the yard, in the hours before and after the turn of the year.
class NewYearsFireWork : public SeasonalThing {
	void EventCheck() override;

	Ref<Object> m_fireworks;

	FIELDS(NewYearsFireWork, m_fireworks)
};
