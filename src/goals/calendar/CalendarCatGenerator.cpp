#include "goals/calendar/CalendarCatGenerator.h"

#include "frame/widgets/CountdownLabel.h"
#include "goals/calendar/Calendarte.h"
#include "goals/calendar/LoginCalendar.h"
#include "goals/daily/DailyEventsMenu.h"

LISTED(CalendarCatGenerator)

void CalendarCatGenerator::started() {
	Calendarte::onCalendarCollected.add(this, &CalendarCatGenerator::RefreshCalendarCats);
	RefreshCalendarCats();
}

void CalendarCatGenerator::RefreshCalendarCats() {
	RemoveCalendarCat();
	const Ref<CalendarDayResource> day = LoginCalendar::dayOf(LoginCalendar::nextDay());
	if (!day->bringsHero()) return;
	catType = day->shownHero();
	createCat();
	m_timerText->countTo(LoginCalendar::nextCollection());
}

void CalendarCatGenerator::createCat() {
	m_calendarCatButton->setActive(true);
	CatBoxCatGenerator::createCat();
	if (m_cat) m_cat->setDepth(-1); // behind all who walk
}

void CalendarCatGenerator::RemoveCalendarCat() {
	destroyCurrent();
	m_calendarCatButton->setActive(false);
}

void CalendarCatGenerator::VisitorClicked() { lazy<DailyEventsMenu>()->Show(DailyTab::Calendar); }
