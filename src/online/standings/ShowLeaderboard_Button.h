#pragma once

#include "engine/scene/Component.h"

// Opens the standings, after signing the player in where that is needed.
class ShowLeaderboard_Button : public Component {
public:
	void showLeaderboard();

	FIELDS(ShowLeaderboard_Button)
	OPERATIONS(ShowLeaderboard_Button, showLeaderboard)
};
