/*
 * Sets generateNewSave before it loads the scene named LoadPlayerSaveScene.
 */
#include "devtools/PastLessons.h"

#include "app/startup/LoadNewPlayerManager.h"
#include "core/ZevUtil.h"

LISTED(PastLessons)

void PastLessons::press() {
	LoadNewPlayerManager::generateNewSave = true;
	ZevUtil::LoadScene("LoadPlayerSaveScene");
}
