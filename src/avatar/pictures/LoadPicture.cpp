/*
 * Reads a kept picture from the disk into the image each time it is enabled or asked to.
 */
#include "avatar/pictures/LoadPicture.h"

#include "avatar/pictures/Portrait.h"
#include "engine/draw/Picture.h"

LISTED(LoadPicture)

void LoadPicture::load() {
	const bool isPortrait = m_screenShotType == ScreenShotType::PlayerProfile;
	if (isPortrait && !Portrait::showsSavedLook()) return;
	const std::filesystem::path file = ZevUtil::getScreenShotPath(ZevUtil::getScreenshotName(m_screenShotType));
	std::error_code unreadable;
	// With the error code, a file that can't be examined counts as absent instead of throwing.
	Picture picture = std::filesystem::is_regular_file(file, unreadable) ? Picture::load(file) : Picture();
	if (!picture.empty()) return m_image->setPicture(std::move(picture));
	Log::debug("error downloading picture");
	// With the noted look gone, the portrait counts as outdated.
	if (isPortrait) Portrait::noteLoss();
}
