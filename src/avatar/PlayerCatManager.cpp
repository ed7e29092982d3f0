#include "avatar/PlayerCatManager.h"

#include "core/ZevUtil.h"

void PlayerCatManager::SaveOldParts() {
	const std::filesystem::path picture = ZevUtil::getScreenShotPath("fh_ProfileScreenshot.png");
	if (!std::filesystem::exists(picture)) return;
	Log::debug("Copying CURRENT profile pic...");
	std::error_code failure; // a copy is not worth an interruption
	std::filesystem::copy_file(picture, ZevUtil::getScreenShotPath("fh_OldProfileScreenshot.png"),
	                           std::filesystem::copy_options::overwrite_existing, failure);
}
