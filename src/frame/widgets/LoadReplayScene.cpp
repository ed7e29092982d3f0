#include "frame/widgets/LoadReplayScene.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/scenes/SceneChangeEventManager.h"

LISTED(LoadReplayScene)

void LoadReplayScene::loadReplayScene() {
	Player::instance().notifManager.setNewStoryQuest(false);
	SceneChangeEventManager::instance().ReplayDialogSceneStarted();
	ZevUtil::LoadScene("CutsceneReplaySceneV2");
}
