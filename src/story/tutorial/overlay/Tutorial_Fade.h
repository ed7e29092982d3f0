#pragma once

#include "engine/scene/Object.h"

// Shows a copy of something with a button, as in front of the shade, until that button is pressed.
class Tutorial_Fade : public Component {
public:
	void highlightObject(Ref<Object> obj);

private:
	void started() override { highlightObject(m_prefab); }

	Ref<Object> m_prefab;

	FIELDS(Tutorial_Fade, m_prefab)
};
