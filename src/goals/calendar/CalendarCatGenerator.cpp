/*
 * Places a cat at the calendar's spot: the hero of the next calendar day or, if that day brings
 * none, perhaps a trick-or-treater. It refreshes when a day is collected, when a visitor has left
 * and through Player::bind. The popup's trickOrTreat flag is shared state: it holds off refreshes
 * while it is set, and chooses between the treat text and the countdown.
 */
#include "goals/calendar/CalendarCatGenerator.h"

#include "core/Player.h"
#include "engine/base/Random.h"
#include "events/ZevrinEventManager.h"
#include "events/hall/InstantiatorTrickOrTreatPopup.h"
#include "frame/widgets/CountdownLabel.h"
#include "goals/calendar/Calendarte.h"
#include "goals/calendar/LoginCalendar.h"

LISTED(CalendarCatGenerator)

void CalendarCatGenerator::started() {
	Calendarte::onCalendarCollected.add(this, &CalendarCatGenerator::RefreshCalendarCats);
	InstantiatorTrickOrTreatPopup::instance->OnVisitorLeft.add(this, &CalendarCatGenerator::RefreshCalendarCats);
	Player::bind(this, &CalendarCatGenerator::RefreshCalendarCats);
}

void CalendarCatGenerator::RefreshCalendarCats() {
	if (InstantiatorTrickOrTreatPopup::instance->trickOrTreat) return; // the spot is taken until that caller has gone
	// Comes before the choice, so the spot is empty if placeTrickOrTreater brings nobody.
	RemoveCalendarCat();
	const Ref<CalendarDayResource> day = LoginCalendar::dayOf(LoginCalendar::nextDay());
	if (!day->bringsHero()) return placeTrickOrTreater();
	catType = day->shownHero();
	createCat();
	m_timerText->follow([] { return LoginCalendar::nextCollection() - ZevrinTimeWrapper::Now(); });
}

void CalendarCatGenerator::placeTrickOrTreater() {
	constexpr int percentCalling = 35;
	Player& player = Player::instance();
	if (!ZevrinEventManager::isSeasonLive("Halloween") || player.tutManager.m_isTutorial) return;
	if (!ZevrinTimeWrapper::IsOver(player.m_trickOrTreatCooldDown, ZevrinTimeWrapper::Now().addDays(1))) return;
	// A draw of 0 to 34 brings a caller; 35 or more leaves the spot empty until another refresh
	// draws again.
	if (Random::shared().range(0, 100) >= percentCalling) return;
	catType = Random::shared().value() > 0.5f ? "charlie_epic" : "quinn_epic";
	// Set before createCat, which reads it to choose what stands beside the cat.
	InstantiatorTrickOrTreatPopup::instance->trickOrTreat = true;
	createCat();
}

void CalendarCatGenerator::createCat() {
	m_calendarCatButton->setActive(true);
	const bool wantsTreat = InstantiatorTrickOrTreatPopup::instance->trickOrTreat;
	m_trickOrTreatText->setActive(wantsTreat);
	m_timerText->object()->setActive(!wantsTreat);
	CatBoxCatGenerator::createCat();
	if (m_cat) m_cat->setDepth(-1); // behind all who walk
}

void CalendarCatGenerator::RemoveCalendarCat() {
	destroyCurrent();
	m_calendarCatButton->setActive(false);
}

void CalendarCatGenerator::VisitorClicked() { InstantiatorTrickOrTreatPopup::instance->Show(); }
