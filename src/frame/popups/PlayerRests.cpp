#include "frame/popups/PlayerRests.h"

#include "engine/interface/Interface.h"
#include "frame/scenes/SceneLoading.h"
#include "frame/screens/KeyLocks.h"
#include "frame/screens/ScreenStack.h"
#include "frame/tooltips/TooltipManager.h"

bool playerRests() {
	constexpr double aWhile = 3;
	const SceneLoading& loading = SceneLoading::instance();
	if (!ScreenStack::instance().isBaseOnTop()) return false;
	// A drawer is open, or an explanation is being read. Either would close.
	if (KeyLocks::hold(Key::Escape) || TooltipManager::instance().isShown()) return false;
	return loading.isShown() ? loading.isFadingAway() : Interface::restedFor() >= aWhile;
}
