/*
 * Refreshes the tabs of the daily menu at once when it is shown and then on every timer tick. Each
 * face is paired with the DailyFeature of its tab, which decides whether the tab is visible and
 * supplies its mark and countdown.
 */
#include "goals/daily/DailyEventsMenu.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/WhileShown.h"

LISTED(DailyFeature)
LISTED(DailyEventsMenu)
LISTED(DailyTabFace)

namespace {
bool waitsForEndOfLessons(DailyTab tab) {
	return Player::instance().tutManager.m_isTutorial && (tab == DailyTab::Friends || tab == DailyTab::Offer);
}
} // namespace

void DailyEventsMenu::Show(bool showTab) {
	MenuPanel::Show(showTab);
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &DailyEventsMenu::TimerTick);
	TimerTick();
}

void DailyEventsMenu::TimerTick() {
	int index = 0;
	for (const Ref<DailyTabFace>& face : m_tabs->object()->findAllBelow<DailyTabFace>()) {
		// Faces are matched by position, so their order in the scene must be that of DailyTab. A
		// ninth face would make DailyFeature::of() throw.
		const auto tab = static_cast<DailyTab>(index++);
		const Ref<DailyFeature> feature = DailyFeature::of(tab);
		face->object()->setActive(feature && feature->isOffered() && !waitsForEndOfLessons(tab));
		if (feature) face->show(*feature);
	}
}

void DailyTabFace::show(const DailyFeature& feature) {
	m_notif->setActive(feature.hasSomethingWaiting());
	const std::optional<DateTime> renewal = feature.renewal();
	m_resetText->object()->setActive(renewal.has_value());
	if (renewal) m_resetText->countTo(*renewal);
}
