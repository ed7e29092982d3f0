#include "frame/menus/ImageSwitcher.h"

#include "engine/animate/Animator.h"

LISTED(ImageSwitcher)

// The animation comes to the second picture first.
void ImageSwitcher::started() {
	ShowNext(m_image1);
	if (m_sprites.size() < 2) find<Animator>()->setEnabled(false);
}

void ImageSwitcher::ShowNext(Ref<Image> image) {
	if (m_sprites.empty()) return;
	image->setSprite(m_sprites[index % m_sprites.size()]);
	image->setNativeSize();
	index = (index + 1) % m_sprites.size();
}
