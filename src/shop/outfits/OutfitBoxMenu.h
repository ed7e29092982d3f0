#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/menus/Menu.h"
#include "shop/ShopItem.h"

class CountdownLabel;

// Sells the outfit box in one of three ways: for a shard if the player holds one, else for gold once a week, else for
// gems.
class OutfitBoxMenu : public Menu {
public:
	// Whether a shard pays for a box. Who has all outfits can't open another.
	static bool hasShardToSpend();

	void Show() override;
	// The shop has opened. Until this page is shown, its tab counts down to the next week.
	void SetupListeners();
	void BuyButton();

private:
	void CheckShopItem();
	void UpdateMenu();
	void countToTheGoldBox();

	Ref<ShopItem> m_goldBox, m_gemBox, m_shardBox;
	Ref<Button> m_buyButton;
	Ref<Label> m_buttonText;
	Ref<Image> m_currencyIcon;
	Ref<CountdownLabel> m_tabTimer, m_goldTimer;
	Ref<Object> m_unlockedAllText;

	Ref<ShopItem> m_currentBox;

	FIELDS(OutfitBoxMenu, m_goldBox, m_gemBox, m_shardBox, m_buyButton, m_buttonText, m_currencyIcon, m_tabTimer,
	       m_goldTimer, m_unlockedAllText)
	OPERATIONS(OutfitBoxMenu, BuyButton)
};
