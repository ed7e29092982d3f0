#pragma once

#include "frame/screens/Window.h"

class ShopItem;

// A cheer for what is the player's own now.
class PopupPurchaseCompleteDefault : public Window {
public:
	using Window::Show;
	void Show(const ShopItem& item);

private:
	Ref<Object> m_goods; // where the item's picture goes

	FIELDS(PopupPurchaseCompleteDefault, m_goods)
};
