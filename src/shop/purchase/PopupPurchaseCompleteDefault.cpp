#include "shop/purchase/PopupPurchaseCompleteDefault.h"

#include "engine/scene/Object.h"
#include "frame/sound/SoundManager.h"

LISTED(PopupPurchaseCompleteDefault)

void PopupPurchaseCompleteDefault::Show() {
	object()->setActive(true);
	SoundManager::instance().Play(buySound);
}

void PopupPurchaseCompleteDefault::Hide() { destroy(object()); }
