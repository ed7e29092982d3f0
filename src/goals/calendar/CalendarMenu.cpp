/*
 * Fills the calendar's page with a run of days and a list of coming hero days, and keeps the
 * button and the countdown in step with LoginCalendar. Setup() chooses the days and ends in
 * UpdateUI(), which also runs alone after a collection. Collecting goes out to LoginCalendar and
 * comes back as onCalendarCollected.
 */
#include "goals/calendar/CalendarMenu.h"

#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/WhileShown.h"
#include "goals/calendar/CalendarMenuDay.h"
#include "goals/calendar/Calendarte.h"
#include "goals/calendar/LoginCalendar.h"
#include "goals/daily/DailyEventsMenu.h"
#include "rewards/RoomQuestion.h"

#include <numeric>

LISTED(CalendarMenu)

void CalendarMenu::Show() {
	Menu::Show();
	Setup();
	WhileShown::listen(page(), Calendarte::onCalendarCollected, this, &CalendarMenu::rewardGiven);
}

void CalendarMenu::CollectDay() {
	if (m_roomQuestion->mayTake(LoginCalendar::nextGift())) LoginCalendar::collect("calendar_menu");
}

void CalendarMenu::Setup() {
	std::vector<int> days(static_cast<std::size_t>(m_daysOnPage));
	// Integer division finds the page's first day: with 7 days on a page and day 10 next, 9 / 7 *
	// 7 + 1 gives 8, so the page runs from 8 to 14.
	std::iota(days.begin(), days.end(), (LoginCalendar::nextDay() - 1) / m_daysOnPage * m_daysOnPage + 1);
	m_menuDays->show<CalendarMenuDay>(days, &CalendarMenuDay::Setup);
	UpdateUI();
}

void CalendarMenu::UpdateUI() {
	const std::vector<int> heroDays = LoginCalendar::nextHeroDays(m_heroesShown);
	m_nextCatCalendarDays->show<CalendarMenuDay>(heroDays, &CalendarMenuDay::Setup);
	m_rankNote->setActive(!heroDays.empty());
	m_noHeroesText->setActive(heroDays.empty());
	m_collectButton->setInteractable(LoginCalendar::isNewDay());
	if (LoginCalendar::isNewDay()) return m_timerText->stop();
	// At midnight Setup() runs rather than UpdateUI(), as the next day may lie on a new page.
	m_timerText->countTo(LoginCalendar::nextCollection(), {this, &CalendarMenu::Setup});
}

// The page isn't turned yet, so that the player sees its last day ticked off as well.
void CalendarMenu::rewardGiven() {
	for (const Ref<CalendarMenuDay>& day : m_menuDays->rows<CalendarMenuDay>()) {
		day->UpdateHiglight();
		day->showRewardAnim();
	}
	UpdateUI();
	object()->findAbove<DailyEventsMenu>()->TimerTick();
}
