#pragma once

#include "engine/base/Event.h"

#include <string>

// Tells that a scene is about to be left, while everything in it is still there. Nobody has to raise these events:
// ZevUtil::LoadScene does.
class SceneChangeEventManager {
public:
	static SceneChangeEventManager& instance() {
		static SceneChangeEventManager manager;
		return manager;
	}

	// Asks the loading screen for a scene, and for a call once that is there.
	static inline Event<std::string, Action<>> OnSceneWanted;

	Event<> onSceneChanged;
};
