#pragma once

#include "engine/base/DateTime.h"
#include "engine/scene/Component.h"

#include <optional>

// The tabs of the daily menu, from top to bottom.
ENUM(DailyTab, Quests, Owl, Friends, GemCard, Offer, TradeUp, Calendar, TokenCard)

// Speaks for one tab of the daily menu, which asks it every second. It stands in the hall, so that the hall's button
// has its mark before the menu is built. A tab without a feature is hidden. An area brings its own in three additions:
//
//	add to DailyFeatures: {CalendarFeature: {m_tab: Calendar}}
//	add to DailyEventsMenu/Tabs/Calendar: {page: Pages/Calendar}
//	add to DailyEventsMenu/Pages: {Calendar: {use: DailyPage, heading: Game/menu_calendar, CalendarMenu: {...}}}
class DailyFeature : public Component {
public:
	static constexpr int s_tabCount = 8;
	// Empty where the scene has none.
	static Ref<DailyFeature> of(DailyTab tab) { return s_features.at(static_cast<int>(tab)); }

	// Whether the tab has a mark, and whether the hall's button has one for its sake.
	virtual bool hasSomethingWaiting() const = 0;
	virtual bool marksHallButton() const { return hasSomethingWaiting(); }
	// Whether the tab is there at all.
	virtual bool isOffered() const { return true; }
	// What the tab counts down to, if anything.
	virtual std::optional<DateTime> renewal() const { return {}; }
	// True once, to have the menu open by itself on this tab.
	virtual bool takeWishToOpen() { return false; }

protected:
	void created() override { s_features.at(static_cast<int>(m_tab)) = this; }

private:
	static inline std::array<Ref<DailyFeature>, s_tabCount> s_features;

	DailyTab m_tab = DailyTab::Quests;

	FIELDS(DailyFeature, m_tab)
};
