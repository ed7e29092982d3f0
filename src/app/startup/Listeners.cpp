/*
 * Asks for three instances and drops the results, since asking is what makes them.
 */
#include "app/startup/Listeners.h"

#include "frame/scenes/SceneLoading.h"
#include "frame/sound/TapSound.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"

LISTED(Listeners)

void Listeners::wake() {
	GlobalErrorTooltipManager::instance();
	SceneLoading::instance();
	TapSound::instance();
}
