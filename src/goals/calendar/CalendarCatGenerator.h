#pragma once

#include "hall/showcase/CatBoxCatGenerator.h"

class CountdownLabel;

// The spot in the yard where the hero waits whom the calendar's next day brings, under a sign that says until when.
// At Halloween a caller may stand there instead, who wants a treat.
class CalendarCatGenerator : public CatBoxCatGenerator {
public:
	void createCat() override;
	void VisitorClicked();

private:
	void started() override;
	void RefreshCalendarCats();
	void placeTrickOrTreater();
	void RemoveCalendarCat();

	Ref<Object> m_calendarCatButton; // holds the figure and its sign
	Ref<CountdownLabel> m_timerText;
	Ref<Object> m_trickOrTreatText; // in its place

	FIELDS(CalendarCatGenerator, m_calendarCatButton, m_timerText, m_trickOrTreatText)
	OPERATIONS(CalendarCatGenerator, VisitorClicked)
};
