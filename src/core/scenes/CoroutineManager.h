#pragma once

#include "engine/scene/Persistent.h"

// Runs tasks that must outlive the screen that started them, such as saving:
// CoroutineManager::instance().start(Save()).
class CoroutineManager : public Persistent<CoroutineManager> {
	FIELDS(CoroutineManager)
};
