/*
 * Opens either the treat question or the calendar, depending on trickOrTreat, and carries out the
 * tricks. TrickORTreatPopup calls play for a trick, and sendVisitorAway after either answer.
 */
#include "events/hall/InstantiatorTrickOrTreatPopup.h"

#include "core/Player.h"
#include "engine/base/Random.h"
#include "events/hall/TrickORTreatPopup.h"
#include "goals/daily/DailyEventsMenu.h"
#include "hall/MainHall.h"
#include "heroes/life/CheckTouch.h"

LISTED(InstantiatorTrickOrTreatPopup)

void InstantiatorTrickOrTreatPopup::Show() {
	trickOrTreat ? m_prefab->Show() : lazy<DailyEventsMenu>()->Show(DailyTab::Calendar);
}

void InstantiatorTrickOrTreatPopup::play(Trick trick) {
	switch (trick) {
	case Trick::Fire:
		return m_alchemyCampfire->setActive(true);
	case Trick::Fog:
		m_catTouch->setEnabled(false);
		return m_guildhallFog->setActive(true);
	case Trick::Vines:
		return growVines();
	case Trick::Smoke:
		return m_fortressSmoke->setActive(true);
	// Giants ends up here, being the one trick without a case of its own.
	default:
		return MainHall::instance->OverSizeCats();
	}
}

void InstantiatorTrickOrTreatPopup::growVines() {
	constexpr float chance = 0.75f;
	for (std::size_t station = 0; station < m_stationVines.size(); ++station) {
		// Drawn for each station separately, so none, some or all three may be overgrown. The
		// index also picks the station's counter in blockedStation.
		if (Random::shared().value() >= chance) continue;
		m_stationVines[station]->setActive(true);
		++Player::instance().stats().events.blockedStation[station];
	}
}

void InstantiatorTrickOrTreatPopup::sendVisitorAway(int coolDownHours) {
	trickOrTreat = false;
	Player::instance().m_trickOrTreatCooldDown = ZevrinTimeWrapper::Now().addHours(coolDownHours);
	Player::Save(false);
	// Comes last, so that listeners find the flag and the cooldown already changed.
	OnVisitorLeft();
}
