#pragma once

#include "hall/showcase/CatBoxCatGenerator.h"

class CountdownLabel;

// The spot in the yard where the hero waits whom the calendar's next day brings, under a sign that says until when.
class CalendarCatGenerator : public CatBoxCatGenerator {
public:
	void createCat() override;
	void VisitorClicked();

private:
	void started() override;
	void RefreshCalendarCats();
	void RemoveCalendarCat();

	Ref<Object> m_calendarCatButton; // holds the figure and its sign
	Ref<CountdownLabel> m_timerText;

	FIELDS(CalendarCatGenerator, m_calendarCatButton, m_timerText)
	OPERATIONS(CalendarCatGenerator, VisitorClicked)
};
