#include "core/ZevUtil.h"
#include "frame/scenes/SceneLoading.h"

void ZevUtil::LoadScene(const std::string& sceneName, Action<> callback) {
	SceneLoading::instance().Show(sceneName, callback);
}
