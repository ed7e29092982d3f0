/*
 * Takes a turn in the popup flow: with a day to collect it opens the calendar's window and passes
 * the turn on through OnClosed, otherwise it passes it on at once. CalendarFeature answers the
 * daily menu from the same LoginCalendar rules.
 */
#include "goals/calendar/Calendarte.h"

#include "frame/popups/PopupFlowManager.h"
#include "goals/calendar/CalendarPopup.h"
#include "goals/calendar/LoginCalendar.h"

LISTED(Calendarte)
LISTED(CalendarFeature)

void Calendarte::created() {
	m_popupFlowManager->AddListener(this, &Calendarte::Show);
	LoginCalendar::scheduleNotification();
}

void Calendarte::Show() {
	if (!LoginCalendar::isNewDay()) return m_popupFlowManager->NextPopup(false);
	const Ref<CalendarPopup> popup = lazy<CalendarPopup>().get();
	popup->Show();
	popup->OnClosed.add(this, &Calendarte::popupClosed);
}

void Calendarte::popupClosed() { m_popupFlowManager->NextPopup(true); }

bool CalendarFeature::hasSomethingWaiting() const { return LoginCalendar::isNewDay(); }

std::optional<DateTime> CalendarFeature::renewal() const {
	// Empty while a day is waiting, as there is no renewal to count down to.
	if (LoginCalendar::isNewDay()) return {};
	return LoginCalendar::nextCollection();
}
