#pragma once

#include "engine/scene/Component.h"

// Puts a figure on a screen into its pose each time it is shown.
class UICat_AnimControl : public Component {
public:
	void Sit();

private:
	void started() override;
	void enabled() override;
	void pose();

	std::string startTrigger = "null"; // of the animator on its object; "null" means none
	bool m_hasStarted = false;

	FIELDS(UICat_AnimControl, startTrigger)
	OPERATIONS(UICat_AnimControl, Sit)
};
