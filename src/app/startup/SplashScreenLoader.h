#pragma once

#include "engine/scene/Component.h"

// Starts the services of the outside world, once the player has agreed to them.
class SplashScreenLoader : public Component {
public:
	void tryLoadedComplete();

private:
	static void InitFirebase();

	FIELDS(SplashScreenLoader)
};
