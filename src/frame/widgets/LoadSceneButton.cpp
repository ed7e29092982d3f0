/*
 * Passes the scene name it is given straight on to ZevUtil::LoadScene.
 */
#include "frame/widgets/LoadSceneButton.h"

#include "core/ZevUtil.h"

LISTED(LoadSceneButton)

void LoadSceneButton::loadScene(std::string scene) { ZevUtil::LoadScene(scene); }
