#pragma once

#include "avatar/pictures/TakeScreenshotPopup.h"
#include "avatar/pictures/ZevrinNativeShare.h"

// The picture's popup for a file in the game's data folder.
class ShareScreenshot : public TakeScreenshotPopup {
public:
	void showScreenshot(const std::string& fileName, const std::string& shareText, const std::string& shareUrl);

	FIELDS(ShareScreenshot)
};
