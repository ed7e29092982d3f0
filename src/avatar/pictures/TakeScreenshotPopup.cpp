/*
 * Holds one picture with its caption and event from Show until the next Show. Sharing writes it to
 * the game's own file and passes on that path, while saving puts a copy into the gallery and then
 * swaps the button for a mark.
 */
#include "avatar/pictures/TakeScreenshotPopup.h"

#include "avatar/pictures/CaptureScreenshot.h"
#include "avatar/pictures/SaveTextureToGallery.h"
#include "avatar/pictures/ZevrinNativeShare.h"
#include "services/GameAnalyticsManager.h"

LISTED(TakeScreenshotPopup)

void TakeScreenshotPopup::Show(Picture picture, std::string shareText, std::string shareEvent) {
	// This also keeps a width or height of zero out of the divisions below.
	if (picture.empty()) return;
	Window::Show();
	m_tempTex = picture;
	m_shareText = std::move(shareText);
	m_shareEvent = std::move(shareEvent);
	const Vec2 size{static_cast<float>(picture.width()), static_cast<float>(picture.height())};
	// The smaller ratio fits both sides and keeps the shape: 1600 by 900 in a room of 800 by 600
	// gives 0.5, so 800 by 450.
	m_backgroundRectTransform->setSize(size * std::min(m_room.x / size.x, m_room.y / size.y));
	m_rawImage->setPicture(std::move(picture));
	m_saveButton->setActive(true);
	m_savedMark->setActive(false);
}

void TakeScreenshotPopup::sharePic() {
	if (!m_shareEvent.empty()) GameAnalyticsManager::NewDesignEvent(m_shareEvent);
	constexpr ScreenShotType kind = ScreenShotType::CatScreenShot;
	if (CaptureScreenshot::savePic(m_tempTex, kind))
		ZevrinNativeShare::Share(m_shareText, ZevUtil::getScreenShotPath(ZevUtil::getScreenshotName(kind)));
}

void TakeScreenshotPopup::saveScreenshot() {
	if (!SaveTextureToGallery::saveScreenshot(m_tempTex)) return;
	m_saveButton->setActive(false);
	m_savedMark->setActive(true);
}
