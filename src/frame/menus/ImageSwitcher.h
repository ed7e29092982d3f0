#pragma once

#include "engine/interface/Image.h"

// Shows many pictures in turn on two images: an animation fades from one to the other and has each one switched before
// it appears.
class ImageSwitcher : public Component {
public:
	const std::vector<Ref<Sprite>>& sprites() const { return m_sprites; }
	// Begins with the first of them, unless it shows the same ones already.
	void setSprites(std::vector<Ref<Sprite>> sprites);

	void switchOne() { ShowNext(m_image1); }
	void switchTwo() { ShowNext(m_image2); }

private:
	void started() override { Begin(); }
	void Begin();
	void ShowNext(Ref<Image> image);

	std::vector<Ref<Sprite>> m_sprites;
	Ref<Image> m_image1, m_image2;
	std::size_t index = 0;

	FIELDS(ImageSwitcher, m_sprites, m_image1, m_image2)
	OPERATIONS(ImageSwitcher, switchOne, switchTwo)
};
