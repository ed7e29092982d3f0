/*
 * Photographs the part of the screen that its object covers, saves the picture by its kind and
 * reports success or failure through OnPictureSaved.
 */
#include "avatar/pictures/CaptureScreenshot.h"

#include "avatar/pictures/SaveTextureToGallery.h"
#include "engine/application/Application.h"
#include "engine/draw/Camera.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"

LISTED(CaptureScreenshot)

// Hidden things shrink to nothing: switched off, they would lose their tasks and animations.
Picture CaptureScreenshot::Capture() {
	const Rect area = areaOnScreen();
	std::vector<Ref<Object>> hiddenObjects = GlobalErrorTooltipManager::instance().object()->children();
	hiddenObjects.insert(hiddenObjects.end(), m_hideObjects.begin(), m_hideObjects.end());
	std::vector<Vec3> scales;
	// Scales are stored in the order of the objects, so that the loop after the photograph can
	// give each one its own back.
	for (const Ref<Object>& hidden : hiddenObjects) {
		scales.push_back(hidden->localScale());
		hidden->setLocalScale({0, 0, 1});
	}
	if (m_background) m_background->setActive(true);

	Picture picture = Application::photograph(area);

	if (m_background) m_background->setActive(false);
	for (std::size_t i = 0; i < scales.size(); ++i) hiddenObjects[i]->setLocalScale(scales[i]);
	return picture;
}

Task CaptureScreenshot::captureToFile(ScreenShotType kind) {
	co_await nextFrame();
	OnPictureSaved(savePic(Capture(), kind));
}

bool CaptureScreenshot::savePic(const Picture& picture, ScreenShotType kind) {
	try {
		ZevUtil::saveScreenshotTextureToHDD(picture, ZevUtil::getScreenshotName(kind));
		return true;
	} catch (const std::system_error& failure) {
		SaveTextureToGallery::tellFailure(failure);
		return false;
	}
}

Rect CaptureScreenshot::areaOnScreen() const {
	const auto corners = object()->worldCorners();
	const Vec2 from = Camera::main()->worldToScreen(corners[0]), to = Camera::main()->worldToScreen(corners[2]);
	// The size is rounded by itself and so doesn't vary with the position: from 10.4 to 20.6 gives
	// x 10 and width 10, where rounding both edges would give 11.
	return {std::round(from.x), std::round(from.y), std::round(to.x - from.x), std::round(to.y - from.y)};
}
