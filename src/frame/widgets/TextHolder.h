#pragma once

#include "engine/interface/Label.h"

// Labels for another component to fill.
class TextHolder : public Component {
public:
	std::vector<Ref<Label>> m_tmpTexts;

	FIELDS(TextHolder, m_tmpTexts)
};
