#pragma once

#include "frame/menus/MenuPanel.h"
#include "goals/daily/DailyFeature.h"

class CountdownLabel;

// All that a day brings, a tab for each. What a tab says of itself comes from its DailyFeature.
class DailyEventsMenu : public MenuPanel {
public:
	using MenuPanel::Show;
	void Show(bool showTab) override;
	void Show(DailyTab tab) { Show(static_cast<int>(tab)); }
	// Sets the marks and countdowns of all tabs anew, as it does each second. A page calls it after a claim.
	void TimerTick();

	FIELDS(DailyEventsMenu)
};

// The mark and the countdown on a tab of the daily menu.
class DailyTabFace : public Component {
public:
	void show(const DailyFeature& feature);

private:
	Ref<Object> m_notif;
	Ref<CountdownLabel> m_resetText;

	FIELDS(DailyTabFace, m_notif, m_resetText)
};
