#pragma once

#include "engine/assets/Lazy.h"

class DailyEventsMenu;

// The daily menu's agent in the hall: it begins each new day, marks the menu's button while something waits, and opens
// the menu for a feature that wishes so.
class InstantiatorDailyEvents : public Component {
public:
	void Show(int index);

private:
	void started() override;
	void tick();
	void UpdateNotif();

	Lazy<DailyEventsMenu> m_prefab;
	Ref<Object> m_buttonNotif, m_outlineNotif;

	FIELDS(InstantiatorDailyEvents, m_prefab, m_buttonNotif, m_outlineNotif)
	OPERATIONS(InstantiatorDailyEvents, Show)
};
