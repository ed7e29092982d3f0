#include "core/scenes/SceneChangeEventManager.h"

SceneChangeEventManager& SceneChangeEventManager::instance() {
	static SceneChangeEventManager manager;
	return manager;
}
