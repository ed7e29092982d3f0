#pragma once

#include "engine/interface/Label.h"

// Writes the game's version, such as "1.4.2 (187)".
class VersionText : public Component {
private:
	void started() override;

	Ref<Label> m_text; // unless set, the label of its own object

	FIELDS(VersionText, m_text)
};
