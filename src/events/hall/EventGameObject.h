#pragma once

#include "events/hall/SeasonalThing.h"

// Shows things while an event, or a later phase of one, is live.
class EventGameObject : public SeasonalThing {
	void EventCheck() override;

	std::string m_eventName;
	bool m_tutorialCheck = false; // hidden while the player is taught
	std::vector<Ref<Object>> m_objects;

	FIELDS(EventGameObject, m_eventName, m_tutorialCheck, m_objects)
};
