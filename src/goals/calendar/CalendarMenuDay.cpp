/*
 * Fills one day's leaf from the resource that LoginCalendar gives for its number. Setup() stores
 * the number, and later calls compare it with LoginCalendar::nextDay() afresh, so a leaf can turn
 * from due to collected without being filled again. CalendarDayte lays its colours and glow over
 * the base's Setup().
 */
#include "goals/calendar/CalendarMenuDay.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "goals/calendar/LoginCalendar.h"
#include "hall/showcase/CatPortraitGenerator.h"
#include "rewards/FlyingReward.h"

LISTED(CalendarMenuDay)
LISTED(CalendarDayte)

void CalendarMenuDay::Setup(int dayNr) {
	m_dayNr = dayNr;
	const Ref<CalendarDayResource> day = LoginCalendar::dayOf(dayNr);
	m_dayText->setText(dayText());
	m_rewardText->setText(day->caption());
	m_rewardImage->setSprite(day->sprite);
	m_rewardImage->setEnabled(!day->bringsHero());
	m_portrait->object()->setActive(day->bringsHero());
	if (day->bringsHero()) {
		m_portrait->m_catID = day->shownHero();
		m_portrait->AssignPortrait();
	}
	UpdateHiglight();
}

void CalendarMenuDay::UpdateHiglight() {
	// Once day 5 is collected nextDay() is 6: leaf 5 gets its tick, while leaf 6 stays unlit until
	// isNewDay() holds again.
	m_checkMark->setActive(m_dayNr < LoginCalendar::nextDay());
	m_currentDayHighlights->setActive(m_dayNr == LoginCalendar::nextDay() && LoginCalendar::isNewDay());
}

void CalendarMenuDay::showRewardAnim() {
	const Ref<CalendarDayResource> day = LoginCalendar::dayOf(m_dayNr);
	// The count has already moved on when this runs, so the day just collected is nextDay() - 1.
	if (m_dayNr == LoginCalendar::nextDay() - 1 && day->box == CatBox::None)
		m_flyingReward->Show(day->sprite, static_cast<int>(day->reward.amount));
}

std::string CalendarMenuDay::dayText() const {
	return filled(ReadXML::getString(ReadXML::Game, "menu_calendar_day"), m_dayNr);
}

void CalendarDayte::Setup(int dayNr) {
	constexpr Color yellow{1, 0.8235f, 0.36078f};
	// Comes first because it stores m_dayNr and writes the plain caption, which a hero's day
	// replaces below. Its call to dayText() is virtual and lands in the override.
	CalendarMenuDay::Setup(dayNr);
	const Ref<CalendarDayResource> day = LoginCalendar::dayOf(dayNr);
	for (const Ref<Label>& text : {m_dayText, m_rewardText})
		text->setColor(day->rank == CalendarRank::Small ? Color::white : yellow);
	if (day->bringsHero())
		m_rewardText->setText(joined(day->caption(), "\n<size=62%>",
		                             ReadXML::getString(ReadXML::Game, "menu_butterfly_rank"), "</size>"));
	Glow(*day);
}

void CalendarDayte::Glow(const CalendarDayResource& day) {
	m_glowMedium->setActive(day.rank == CalendarRank::Medium);
	m_glowLarge->object()->setActive(day.rank == CalendarRank::Large);
	m_glowLarge->setSprite(day.sprite);
	if (day.bringsHero()) m_glowLarge->find<CatPortraitGenerator>()->AssignPortrait(day.shownHero());
}

std::string CalendarDayte::dayText() const {
	const int daysAhead = m_dayNr - LoginCalendar::nextDay();
	// With day 10 next, day 12 is two ahead and keeps its plain text, while 10 and 11 get today
	// and tomorrow.
	if (daysAhead > 1) return CalendarMenuDay::dayText();
	return joined("<size=80%>(", CalendarMenuDay::dayText(), ")</size>\n",
	              ReadXML::getString(ReadXML::Game, daysAhead == 0 ? "menu_calendar_today" : "menu_calendar_tomorrow"));
}
