#include "avatar/pictures/LoadPicture.h"

#include "avatar/pictures/Portrait.h"
#include "engine/draw/Picture.h"

LISTED(LoadPicture)

void LoadPicture::load() {
	if (m_screenShotType == ScreenShotType::PlayerProfile && !Portrait::showsSavedLook()) return;
	const std::filesystem::path file = ZevUtil::getScreenShotPath(ZevUtil::getScreenshotName(m_screenShotType));
	std::error_code unreadable;
	if (!std::filesystem::is_regular_file(file, unreadable)) return;
	if (Picture picture = Picture::load(file); !picture.empty()) m_image->setPicture(std::move(picture));
}
