#pragma once

#include "core/ZevUtil.h"
#include "engine/interface/Image.h"

// Shows one of the pictures that the game keeps. While there is none, the image keeps what it has.
class LoadPicture : public Component {
public:
	void load();

private:
	void enabled() override { load(); }

	ScreenShotType m_screenShotType = ScreenShotType::PlayerProfile;
	Ref<Image> m_image;

	FIELDS(LoadPicture, m_screenShotType, m_image)
};
