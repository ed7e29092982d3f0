#pragma once

#include "engine/interface/Image.h"
#include "events/hall/SeasonalThing.h"

class CountdownLabel;

// A sign that says how long the live event lasts.
class EventTimer : public SeasonalThing {
	void EventCheck() override;

	Ref<Object> m_sign;
	Ref<Image> m_icon;
	Ref<CountdownLabel> m_text;

	FIELDS(EventTimer, m_sign, m_icon, m_text)
};
