#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

class TooltipTrigger;

// Names the day of the week and shows what quests bring on it: embers of one colour, or gems.
class DailySoulDisplay : public Component {
	void enabled() override;
	void refresh();

	Ref<Object> m_parent; // hidden on a day that has nothing
	Ref<Image> m_image;
	Ref<Label> m_text;
	Ref<TooltipTrigger> m_tooltip;

	FIELDS(DailySoulDisplay, m_parent, m_image, m_text, m_tooltip)
};
