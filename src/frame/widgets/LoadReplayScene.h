#pragma once

#include "engine/scene/Component.h"

// Opens the storybook, where the dialogs that the player has seen can be watched again.
class LoadReplayScene : public Component {
public:
	void loadReplayScene();

	FIELDS(LoadReplayScene)
	OPERATIONS(LoadReplayScene, loadReplayScene)
};
