#include "shop/previews/ImageHolder.h"

LISTED(ImageHolder)

void ImageHolder::setSprite(Ref<Sprite> sprite) {
	for (const Ref<Image>& image : m_images) image->setSprite(sprite);
}
