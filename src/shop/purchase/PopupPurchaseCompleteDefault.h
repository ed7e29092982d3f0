#pragma once

#include "engine/scene/Component.h"
#include "frame/sound/Sound.h"

// Tells that something is the player's own now. It is there for one look only.
class PopupPurchaseCompleteDefault : public Component {
public:
	virtual void Show();
	virtual void Hide();

private:
	Ref<Sound> buySound;

	FIELDS(PopupPurchaseCompleteDefault, buySound)
	OPERATIONS(PopupPurchaseCompleteDefault, Hide)
};
