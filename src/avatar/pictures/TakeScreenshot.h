#pragma once

#include "avatar/pictures/CaptureScreenshot.h"

// The camera of the hall: a picture of the whole screen, without the interface.
class TakeScreenshot : public CaptureScreenshot {
public:
	void takeScreenShot();

	FIELDS(TakeScreenshot)
	OPERATIONS(TakeScreenshot, takeScreenShot)
};
