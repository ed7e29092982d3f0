#include "frame/menus/ImageSwitcher.h"

#include "engine/animate/Animator.h"

LISTED(ImageSwitcher)

void ImageSwitcher::setSprites(std::vector<Ref<Sprite>> sprites) {
	if (sprites == m_sprites) return;
	m_sprites = std::move(sprites);
	Begin();
}

// On both images, since either may be in view by now. A single picture stays.
void ImageSwitcher::Begin() {
	for (const Ref<Image>& image : {m_image1, m_image2}) {
		index = 0;
		ShowNext(image);
	}
	find<Animator>()->setEnabled(m_sprites.size() > 1);
}

void ImageSwitcher::ShowNext(Ref<Image> image) {
	if (m_sprites.empty()) return;
	image->setSprite(m_sprites[index % m_sprites.size()]);
	image->setNativeSize();
	index = (index + 1) % m_sprites.size();
}
