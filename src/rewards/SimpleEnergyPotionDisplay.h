#pragma once

#include "engine/interface/Label.h"

// The garrison's energy potions, and how many it can hold: "3/5".
class SimpleEnergyPotionDisplay : public Component {
public:
	void updateDisplay();

private:
	void enabled() override { updateDisplay(); }

	Ref<Label> text;

	FIELDS(SimpleEnergyPotionDisplay, text)
};
