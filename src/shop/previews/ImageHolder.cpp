/*
 * Deals sprites out to its images in turn: of two sprites, the third image gets the first again.
 */
#include "shop/previews/ImageHolder.h"

LISTED(ImageHolder)

void ImageHolder::setSprites(const std::vector<Ref<Sprite>>& sprites) {
	for (std::size_t i = 0; i < m_images.size(); ++i) m_images[i]->setSprite(sprites.at(i % sprites.size()));
}
