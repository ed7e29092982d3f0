#pragma once

#include "frame/menus/Menu.h"
#include "shop/ShopItem.h"

class ErrorTooltip;
class RowList;

// The packs that each player can buy once. Their cards say all there is to say, so a tap goes straight to the store.
class LimitedPacksMenu : public Menu {
public:
	void Show() override;

private:
	void showPacks();
	void BuyButton(Ref<ShopItem> pack);

	std::vector<std::string> m_skus;
	Ref<RowList> m_packs;
	Ref<ErrorTooltip> m_tooltip;

	FIELDS(LimitedPacksMenu, m_skus, m_packs, m_tooltip)
};
