/*
 * Opens the pass page with the caller's action attached, and on each tick updates the button's
 * marker. When no mission group is current, the tick also closes the window if it has been made.
 */
#include "events/pass/InstantiatorSpecialMissionPopup.h"

#include "core/ExternalTimer.h"
#include "events/pass/SpecialMissionPopup.h"

LISTED(InstantiatorSpecialMissionPopup)

void InstantiatorSpecialMissionPopup::started() {
	ExternalTimer::OnTimerTick.add(this, &InstantiatorSpecialMissionPopup::timerTick);
}

void InstantiatorSpecialMissionPopup::Show(Action<> completeMenuAction) {
	if (!SpecialMissionSettings::instance().currentGroup()) return;
	m_prefab->Show();
	const Ref<SpecialMissionPopup> page = m_prefab->object()->findBelow<SpecialMissionPopup>();
	// The page is reused, so an earlier caller's action must go before the new one is added.
	page->OnGroupComplete.removeAll();
	page->OnGroupComplete.add(completeMenuAction);
	page->Show();
}

void InstantiatorSpecialMissionPopup::timerTick() {
	const bool hasGroup = SpecialMissionSettings::instance().currentGroup();
	const PassTrack track;
	// Lit when no step is left, or when the current one can be claimed.
	m_buttonNotif->setActive(hasGroup && (!track.step() || track.isStepComplete()));
	if (const Ref<Window> window = m_prefab.ifMade(); window && !hasGroup) window->Hide();
}
