#pragma once

#include "engine/interface/Label.h"

// How many level boosters the garrison has, as of the moment it is shown.
class LevelBoosterDisplay : public Component {
	void enabled() override;

	Ref<Label> m_text;

	FIELDS(LevelBoosterDisplay, m_text)
};
