/*
 * Shows whether something is learned through the picture's material and its child named "Lock".
 */
#include "heroes/view/ShowLearned.h"

#include "frame/display/SpriteManager.h"

void showLearned(Image& picture, bool isLearned) {
	picture.setMaterial(SpriteManager::instance().greyUnless(isLearned));
	if (const Ref<Object> lock = picture.object()->find("Lock")) lock->setActive(!isLearned);
}
