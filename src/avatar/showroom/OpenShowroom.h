#pragma once

#include "engine/scene/Component.h"

// Lets a button lead to the showroom, and counts the visit.
class OpenShowroom : public Component {
public:
	void openShowroom();

	FIELDS(OpenShowroom)
	OPERATIONS(OpenShowroom, openShowroom)
};
