#pragma once

#include "engine/scene/Component.h"

// Sees to it, in the hall, that copies of the game are made: signs the player in again after a server that was away,
// and says once why there are none meanwhile. A small sign stands in the hall for as long as none are made.
class CopyWatch : public Component {
private:
	void started() override { start(watch()); }
	void update() override { m_sign->setActive(!areCopiesMade()); }
	static Task watch();
	static bool areCopiesMade();
	// Empty while copies are made, or the player wants none.
	static std::string trouble();

	static inline std::string s_told; // in this run

	Ref<Object> m_sign;

	FIELDS(CopyWatch, m_sign)
};
