#include "frame/widgets/LoadSceneButton.h"

#include "core/ZevUtil.h"

void LoadSceneButton::loadScene(std::string scene) { ZevUtil::LoadScene(scene); }
