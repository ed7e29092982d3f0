/*
 * Shows the leaves of LoginCalendar::outlook() and lets the player collect the first. The gift is
 * given by LoginCalendar, whose event brings control back to rewardGiven(), where the window
 * either closes or stays to show the leaf ticked off.
 */
#include "goals/calendar/CalendarPopup.h"

#include "frame/widgets/RowList.h"
#include "frame/widgets/WhileShown.h"
#include "goals/calendar/CalendarMenuDay.h"
#include "goals/calendar/Calendarte.h"
#include "goals/calendar/LoginCalendar.h"
#include "rewards/RoomQuestion.h"

LISTED(CalendarPopup)

void CalendarPopup::Show() {
	Window::Show();
	m_calendarDates->show<CalendarDayte>(LoginCalendar::outlook(), &CalendarDayte::Setup);
	WhileShown::listen(object(), Calendarte::onCalendarCollected, this, &CalendarPopup::rewardGiven);
}

void CalendarPopup::collectRewards() {
	if (isOnTop() && m_roomQuestion->mayTake(LoginCalendar::nextGift())) LoginCalendar::collect("calendar_popup");
}

void CalendarPopup::HidePopupWithoutCallback() {
	// The listeners go before Hide(), so that closing doesn't reach Calendarte::popupClosed() and
	// ask for the next popup.
	OnClosed.removeAll();
	Hide();
}

void CalendarPopup::rewardGiven() {
	const Ref<CalendarDayResource> day = LoginCalendar::dayOf(LoginCalendar::nextDay() - 1);
	if (day->bringsHero() || day->box == CatBox::OutfitBox) return HidePopupWithoutCallback();
	m_collectButton->setActive(false);
	m_leaveButton->setActive(true);
	// The front row is the day just collected, since outlook() starts with nextDay().
	const Ref<CalendarDayte> today = m_calendarDates->rows<CalendarDayte>().front();
	today->UpdateHiglight();
	today->showRewardAnim();
}
