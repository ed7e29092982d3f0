#pragma once

#include "engine/scene/Component.h"

// Lets a button lead to a scene.
class LoadSceneButton : public Component {
public:
	void loadScene(std::string scene);

	FIELDS(LoadSceneButton)
	OPERATIONS(LoadSceneButton, loadScene)
};
