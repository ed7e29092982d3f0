#pragma once

#include "engine/scene/Component.h"

// Has a window greet its first visitor with a popup tutorial.
class FirstVisit : public Component {
	void enabled() override { start(Greet()); }
	Task Greet();

	std::string m_popupTutorial;
	bool m_waitsForGraduation = false; // the tutorial leads through this window, and has other things to tell

	FIELDS(FirstVisit, m_popupTutorial, m_waitsForGraduation)
};
