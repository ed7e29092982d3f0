#pragma once

#include "engine/interface/Image.h"

#include <vector>

// The places of a picture that all show the same sprite, such as the coins of a heap.
class ImageHolder : public Component {
public:
	void setSprite(Ref<Sprite> sprite) { setSprites({sprite}); }
	// Or several in turn.
	void setSprites(const std::vector<Ref<Sprite>>& sprites);

private:
	std::vector<Ref<Image>> m_images;

	FIELDS(ImageHolder, m_images)
};
