#pragma once

#include "engine/scene/Object.h"

// Lets a new player see only the three foremost marks of the main screen at once, so that it is clear what to press
// next.
class FewMarks : public Component {
	void lateUpdate() override;

	std::vector<Ref<Object>> m_marks; // the most important come first

	FIELDS(FewMarks, m_marks)
};
