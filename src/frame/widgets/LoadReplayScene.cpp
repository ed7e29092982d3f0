/*
 * Clears the notice of a new story quest, then loads the replay scene.
 */
#include "frame/widgets/LoadReplayScene.h"

#include "core/Player.h"
#include "core/ZevUtil.h"

LISTED(LoadReplayScene)

void LoadReplayScene::loadReplayScene() {
	Player::instance().notifManager.setNewStoryQuest(false);
	ZevUtil::LoadScene("CutsceneReplaySceneV2");
}
