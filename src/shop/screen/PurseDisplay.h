#pragma once

#include "engine/interface/Label.h"

// The player's pocket money in the head of a shop, shown while a shelf with such prices is open. It says what it is
// when it is tapped.
class PurseDisplay : public Component {
	void enabled() override;
	void showAmount();

	Ref<Label> m_amount;

	FIELDS(PurseDisplay, m_amount)
};
