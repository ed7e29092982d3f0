#include "frame/popups/PlayerRests.h"

#include "engine/interface/Interface.h"
#include "frame/scenes/SceneLoading.h"
#include "frame/screens/ScreenStack.h"

bool playerRests() {
	constexpr double aWhile = 3;
	const SceneLoading& loading = SceneLoading::instance();
	if (!ScreenStack::instance().isBaseOnTop()) return false;
	return loading.isShown() ? loading.isFadingAway() : Interface::restedFor() >= aWhile;
}
