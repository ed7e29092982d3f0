/*
 * Listens to the timer, the screen stack and the player, and keeps the day's state and the marks
 * on the menu's button up to date. A tick also opens the menu where a feature wishes it, while a
 * change of screens only renews the marks.
 */
#include "goals/daily/InstantiatorDailyEvents.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "frame/screens/ScreenStack.h"
#include "goals/daily/DailyEventsMenu.h"

LISTED(InstantiatorDailyEvents)

void InstantiatorDailyEvents::Show(int index) { m_prefab->Show(index); }

void InstantiatorDailyEvents::started() {
	ExternalTimer::OnTimerTick.add(this, &InstantiatorDailyEvents::tick);
	ScreenStack::instance().OnChanged.add(this, &InstantiatorDailyEvents::UpdateNotif);
	Player::bind(this, &InstantiatorDailyEvents::tick);
}

void InstantiatorDailyEvents::tick() {
	Player& player = Player::instance();
	// The day comes first, since the marks and wishes below are read from features whose answers
	// may depend on it.
	player.dailyqManager.updateTime();
	player.garrison.GoldOutfitBoxReset();
	UpdateNotif();
	for (int tab = 0; tab < DailyFeature::s_tabCount; ++tab) {
		const Ref<DailyFeature> feature = DailyFeature::of(static_cast<DailyTab>(tab));
		if (feature && feature->takeWishToOpen()) Show(tab);
	}
}

void InstantiatorDailyEvents::UpdateNotif() {
	bool somethingWaits = false;
	for (int tab = 0; tab < DailyFeature::s_tabCount; ++tab) {
		const Ref<DailyFeature> feature = DailyFeature::of(static_cast<DailyTab>(tab));
		// A tab may have no feature, hence the test for null. One feature that passes all three
		// tests is enough for the marks.
		somethingWaits |= feature && feature->isOffered() && feature->marksHallButton();
	}
	for (const Ref<Object>& notif : {m_buttonNotif, m_outlineNotif}) {
		if (notif) notif->setActive(somethingWaits);
	}
}
