#pragma once

#include "engine/scene/Component.h"

// Marks a picture that flashes. Nothing is drawn of it, or of what lies below it, for a player who wants fewer flashes.
class Flashing : public Component {
	void enabled() override;
	void update() override;

	bool m_isHidden = false;

	FIELDS(Flashing)
};
