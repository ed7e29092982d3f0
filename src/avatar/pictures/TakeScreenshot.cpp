/*
 * Captures the screen and opens the popup with it, a caption and the event to note when it is
 * shared.
 */
#include "avatar/pictures/TakeScreenshot.h"

#include "avatar/pictures/TakeScreenshotPopup.h"
#include "avatar/pictures/ZevrinNativeShare.h"
#include "engine/assets/Lazy.h"

LISTED(TakeScreenshot)

void TakeScreenshot::takeScreenShot() {
	lazy<TakeScreenshotPopup>()->Show(
	    Capture(), ZevrinNativeShare::withLink("#tarnwick ", ZevrinNativeShare::storeLink()), "Share:Fullscreen");
}
