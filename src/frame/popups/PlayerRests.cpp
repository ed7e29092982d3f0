#include "frame/popups/PlayerRests.h"

#include "engine/interface/Interface.h"
#include "frame/scenes/SceneLoading.h"
#include "frame/screens/ScreenStack.h"

bool playerRests() {
	constexpr double aWhile = 3;
	return ScreenStack::instance().isBaseOnTop() &&
	       (Interface::restedFor() >= aWhile || SceneLoading::instance().isFadingAway());
}
