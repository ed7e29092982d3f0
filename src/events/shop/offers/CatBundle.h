#pragma once

#include "frame/screens/Window.h"

class CountdownLabel;
class EventCatHolder;
class SKUButton;

// A window that offers one hero for money, the one that its button sells.
class CatBundle : public Window {
	void created() override;

	Ref<EventCatHolder> m_hero;
	Ref<SKUButton> m_buyButton;

	FIELDS(CatBundle, m_hero, m_buyButton)
};

// The same for as long as an event lasts, or one of its phases.
class EventCatBundle : public CatBundle {
	void opened() override;

	std::string m_eventName;
	Ref<CountdownLabel> m_time;

	FIELDS(EventCatBundle, m_eventName, m_time)
};
