#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/menus/MenuPanel.h"
#include "frame/widgets/CountdownLabel.h"

// The live event's own screen, with a page each for its heroes' boost, its badges and its pass. It closes with its
// event, and takes along whatever was opened from it.
class EventChecklistPopup : public MenuPanel {
public:
	CLASS_ENUM(EventChecklistMenuType, EventCatBuffPopup, EventBadgePopup, EventMissionPopup)

	// On the badges, unless a page is named. Nothing happens while no event is live.
	void Show(bool showTab) override;
	using MenuPanel::Show;
	void GoToEventShop();

private:
	void timerTick();
	void markTabs();

	Ref<Label> m_title;
	Ref<Image> m_banner, m_boostTabIcon;
	Ref<CountdownLabel> m_timeLeft;
	Ref<Object> m_passTab, m_badgeNotif, m_passNotif;

	std::string m_eventName;

	FIELDS(EventChecklistPopup, m_title, m_banner, m_boostTabIcon, m_timeLeft, m_passTab, m_badgeNotif, m_passNotif)
	OPERATIONS(EventChecklistPopup, GoToEventShop)
};
