#pragma once

#include "avatar/pictures/CaptureScreenshot.h"

// Frames a hero who has just come out of a box, for a square picture with a caption.
class CatScreenShot : public CaptureScreenshot {
public:
	// Offers the picture of the hero of that name, until the box is put away.
	void ButtonActive(const std::string& catName);
	void ButtonNotActive() { m_button->setActive(false); }
	void Pic();

private:
	std::string shareText() const;

	Ref<Object> m_button;

	std::string m_catname;

	FIELDS(CatScreenShot, m_button)
	OPERATIONS(CatScreenShot, Pic)
};
