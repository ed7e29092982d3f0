#pragma once

#include "shop/ShopItem.h"
#include "shop/screen/ShopPanel.h"

class MenuTabManager;
class ShopTab;

// The main shop: hero boxes, upgrades, and more of whatever the player is short of, each on a tab.
class Shop : public ShopPanel {
public:
	using ShopPanel::Show;
	// No gems are sold during the tutorial, and no tokens before there are guilds: who asks for them gets the upgrades.
	void Show(TabType type);
	// Tells the player that they lack what this tab sells.
	void ShowResourceMessage(TabType type) const;

	void BannerClicked();
	// Marks the tab of the gems while some can be had for an ad.
	void CheckFreeGemAd();

private:
	void created() override;
	int indexOf(TabType type) const;
	void ActivateTab(int index);
	void Refresh();
	void CheckPrompts();
	void showBanner();
	void DisplayCaseClicked(Ref<ShopItem> item);

	Ref<MenuTabManager> m_tabBar;
	Ref<Object> m_boxesPrompt, m_upgradesPrompt, m_freeGemTabNotif;
	Ref<Object> m_freeGemAd; // on the banner of the gems
	Ref<Object> m_bag;       // on the others, where the banner sells nothing
	Ref<Object> m_bannerButton;
	Ref<Label> m_bannerPrice;
	Ref<Object> m_soldOut;     // in place of the tiles, when there are none
	Ref<Sprite> m_purseSprite; // where the banner says what pocket money is, once

	std::vector<Ref<ShopTab>> m_tabs;
	Ref<ShopTab> currentTab;
	Ref<RowList> m_currentGrid;
	bool m_explainsPurse = false;

	FIELDS(Shop, m_tabBar, m_boxesPrompt, m_upgradesPrompt, m_freeGemTabNotif, m_freeGemAd, m_bag, m_bannerButton,
	       m_bannerPrice, m_soldOut, m_purseSprite)
	OPERATIONS(Shop, BannerClicked)
};
