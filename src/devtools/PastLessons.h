#pragma once

#include "engine/scene/Component.h"

// A button in a new player's first scene, for developers who know the lessons: begins the game with what those bring.
class PastLessons : public Component {
public:
	void press();

private:
	FIELDS(PastLessons)
	OPERATIONS(PastLessons, press)
};
