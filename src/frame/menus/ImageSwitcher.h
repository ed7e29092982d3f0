#pragma once

#include "engine/interface/Image.h"

// Shows many pictures in turn on two images: an animation fades from one to the other and has each one switched before
// it appears.
class ImageSwitcher : public Component {
public:
	std::vector<Ref<Sprite>> m_sprites;

	void switchOne() { ShowNext(m_image1); }
	void switchTwo() { ShowNext(m_image2); }

private:
	void started() override;
	void ShowNext(Ref<Image> image);

	Ref<Image> m_image1, m_image2;
	std::size_t index = 0;

	FIELDS(ImageSwitcher, m_sprites, m_image1, m_image2)
	OPERATIONS(ImageSwitcher, switchOne, switchTwo)
};
