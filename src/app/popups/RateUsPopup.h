#pragma once

#include "frame/popups/HallPopup.h"

// Leads players who like the game to where they can say so.
class RateUsPopup : public HallPopup {
public:
	void openStore();

private:
	std::string m_storePage;

	FIELDS(RateUsPopup, m_storePage)
	OPERATIONS(RateUsPopup, openStore)
};
