#pragma once

#include "engine/scene/Component.h"

// Sees to it, in the hall, that copies of the game are made: signs the player in again after a server that was away,
// and says once why there are none meanwhile.
class CopyWatch : public Component {
private:
	void started() override { start(watch()); }
	static Task watch();
	// Empty while copies are made, or the player wants none.
	static std::string trouble();

	static inline std::string s_told; // in this run

	FIELDS(CopyWatch)
};
