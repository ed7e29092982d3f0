#pragma once

#include "frame/screens/Window.h"

class RowList;
class RoomQuestion;

// Today's gift, and three to look forward to.
class CalendarPopup : public Window {
public:
	void Show() override;
	void collectRewards();

private:
	void rewardGiven();
	// What it has given has the stage now, and nobody waits for this window any more.
	void HidePopupWithoutCallback();

	Ref<RowList> m_calendarDates;
	Ref<Object> m_collectButton, m_leaveButton; // the second takes the place of the first
	Ref<RoomQuestion> m_roomQuestion;

	FIELDS(CalendarPopup, m_calendarDates, m_collectButton, m_leaveButton, m_roomQuestion)
	OPERATIONS(CalendarPopup, collectRewards)
};
