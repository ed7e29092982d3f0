#pragma once

#include "engine/draw/Picture.h"
#include "engine/interface/Image.h"
#include "frame/screens/Window.h"

// Shows a picture that was just taken, to be shared or kept.
class TakeScreenshotPopup : public Window {
public:
	using Window::Show;
	// The event is noted when the picture is shared; empty for none.
	void Show(Picture picture, std::string shareText, std::string shareEvent = "");

	void sharePic();
	// Into the gallery, once for each picture.
	void saveScreenshot();

private:
	Ref<Image> m_rawImage;
	Ref<Object> m_backgroundRectTransform; // the picture's mount
	Vec2 m_room;                           // that the picture may fill
	Ref<Object> m_saveButton, m_savedMark;

	Picture m_tempTex;
	std::string m_shareText, m_shareEvent;

	FIELDS(TakeScreenshotPopup, m_rawImage, m_backgroundRectTransform, m_room, m_saveButton, m_savedMark)
	OPERATIONS(TakeScreenshotPopup, sharePic, saveScreenshot)
};
