#include "core/ZevUtil.h"
#include "engine/data/Preferences.h"
#include "frame/scenes/SceneLoading.h"

void ZevUtil::LoadScene(const std::string& sceneName, Action<> callback) {
	SceneLoading::instance().Show(sceneName, callback);
}

AspectRatio ZevUtil::getAspectRatioFromAspectValue(float aspect) {
	if (aspect >= 2) return AspectRatio::LongPhone;
	if (aspect >= 1.7) return AspectRatio::Computer;
	return aspect >= 1.49 ? AspectRatio::TV : AspectRatio::Pad;
}

std::string ZevUtil::GetUserId() {
	const Preferences& preferences = Preferences::instance();
	const std::string id = preferences.text("firebaseId");
	return id.empty() ? preferences.text("guestId") : id;
}
