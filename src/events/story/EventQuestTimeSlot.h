#pragma once

#include "engine/interface/Image.h"

class CountdownLabel;

// Keeps a place on the quest board for the event's next chapter, and counts down to its day.
class EventQuestTimeSlot : public Component {
	void enabled() override;
	void CheckQuest();

	Ref<Object> m_timerHolder; // shown while a chapter waits
	Ref<Image> m_eventIcon;
	Ref<CountdownLabel> m_timeLeftText;

	FIELDS(EventQuestTimeSlot, m_timerHolder, m_eventIcon, m_timeLeftText)
};
