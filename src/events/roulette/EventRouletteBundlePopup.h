#pragma once

#include "engine/interface/Label.h"
#include "events/roulette/EventRouletteSettings.h"
#include "frame/screens/Window.h"

class RowList;

// One bundle in the list of all prizes: its name, in the colour of its chance, and each prize that it may bring.
class EventRouletteBundleDisplay : public Component {
public:
	void Setup(const EventRouletteSettings::Bundle& rewardBundle, int totalTickets);

private:
	Ref<Label> m_descText;
	Ref<RowList> m_images;

	FIELDS(EventRouletteBundleDisplay, m_descText, m_images)
};

// Lists all that an event's roulette may hold.
class EventRouletteBundlePopup : public Window {
public:
	using Window::Show;
	void Show(const EventRouletteSettings::BundleList& list);

private:
	Ref<RowList> m_displays;

	FIELDS(EventRouletteBundlePopup, m_displays)
};
