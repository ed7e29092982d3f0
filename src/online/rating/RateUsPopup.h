#pragma once

#include "frame/screens/Window.h"

// Leads players who like the game to where they can say so.
class RateUsPopup : public Window {
public:
	void openStore();

private:
	std::string m_storePage;

	FIELDS(RateUsPopup, m_storePage)
	OPERATIONS(RateUsPopup, openStore)
};
