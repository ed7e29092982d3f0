#pragma once

#include "core/ZevUtil.h"
#include "engine/draw/Picture.h"

// Takes pictures of what lies within its object's rectangle. The scene is drawn once more for each, so the player sees
// nothing of what is shown or hidden for it.
class CaptureScreenshot : public Component {
public:
	bool needsRect() const override { return true; }

	// A pixel for each pixel of the screen.
	Picture Capture();
	// Captures in the next frame, and writes the file of that kind.
	void takescreenshot(ScreenShotType kind) { start(captureToFile(kind)); }
	// Whether the file was written.
	Event<bool> OnPictureSaved;

	// Writes the game's own file of that kind, or tells the player that it can't.
	static bool savePic(const Picture& picture, ScreenShotType kind);

private:
	Task captureToFile(ScreenShotType kind);
	Rect areaOnScreen() const;

	Ref<Object> m_background;               // shown only in the picture; may be unset
	std::vector<Ref<Object>> m_hideObjects; // never in the picture; an outermost canvas can't be one

	FIELDS(CaptureScreenshot, m_background, m_hideObjects)
};
