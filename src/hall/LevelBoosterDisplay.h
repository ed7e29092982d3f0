#pragma once

#include "engine/interface/Label.h"

// How many level boosters the garrison has. They come and go in windows, so it looks whenever one opens or closes.
class LevelBoosterDisplay : public Component {
	void created() override;
	void show();

	Ref<Label> m_text;

	FIELDS(LevelBoosterDisplay, m_text)
};
