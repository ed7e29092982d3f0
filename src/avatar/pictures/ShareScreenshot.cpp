/*
 * Loads a picture by its file name and passes it to the popup, which stays shut if it is empty.
 */
#include "avatar/pictures/ShareScreenshot.h"

#include "core/ZevUtil.h"

LISTED(ShareScreenshot)

void ShareScreenshot::showScreenshot(const std::string& fileName, const std::string& shareText,
                                     const std::string& shareUrl) {
	Show(Picture::load(ZevUtil::getScreenShotPath(fileName)), ZevrinNativeShare::withLink(shareText, shareUrl));
}
