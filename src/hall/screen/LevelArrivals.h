#pragma once

#include "hall/screen/LevelArrival.h"

#include <vector>

// Lets the buttons that come with levels arrive one at a time, however many levels were gained at once: the next one
// comes when the last was pressed, or when the player enters the yard again.
class LevelArrivals : public Component {
	void started() override;
	void bindToPlayer();
	void bringNextUnlessUntried();
	void bringNext();

	std::vector<Ref<LevelArrival>> m_buttons; // in the order in which they come

	FIELDS(LevelArrivals, m_buttons)
};
