#pragma once

#include "engine/interface/Button.h"
#include "frame/menus/Menu.h"

class CountdownLabel;
class RowList;
class RoomQuestion;

// The calendar's tab of the daily menu: the page that holds the next day, and the heroes who are still to come.
class CalendarMenu : public Menu {
public:
	void Show() override;
	void CollectDay();

private:
	void Setup();
	void UpdateUI();
	void rewardGiven();

	Ref<RowList> m_menuDays, m_nextCatCalendarDays;
	int m_daysOnPage = 7, m_heroesShown = 3;
	Ref<Object> m_rankNote, m_noHeroesText; // with heroes, and without
	Ref<Button> m_collectButton;
	Ref<CountdownLabel> m_timerText;
	Ref<RoomQuestion> m_roomQuestion;

	FIELDS(CalendarMenu, m_menuDays, m_nextCatCalendarDays, m_daysOnPage, m_heroesShown, m_rankNote, m_noHeroesText,
	       m_collectButton, m_timerText, m_roomQuestion)
	OPERATIONS(CalendarMenu, CollectDay)
};
