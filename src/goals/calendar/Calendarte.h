#pragma once

#include "goals/daily/DailyFeature.h"

class PopupFlowManager;

// Brings the calendar forward at the start of play, when there is a day to collect.
class Calendarte : public Component {
public:
	// With the id of the action, for missions: a day was collected, wherever that was.
	static inline Event<std::string> onCalendarCollected;

private:
	void created() override;
	void Show();
	void popupClosed();

	Ref<PopupFlowManager> m_popupFlowManager;

	FIELDS(Calendarte, m_popupFlowManager)
};

// Speaks for the calendar's tab of the daily menu.
class CalendarFeature : public DailyFeature {
public:
	bool hasSomethingWaiting() const override;
	std::optional<DateTime> renewal() const override;

	FIELDS(CalendarFeature)
};
