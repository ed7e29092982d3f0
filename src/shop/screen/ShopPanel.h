#pragma once

#include "engine/assets/TextId.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

#include <vector>

class RowList;
class ShopItem;

// The sizes of tiles. Each has a grid of its own.
ENUM(DisplayCaseTypes, Default, Big, Tall, Small)

// A shop's screen: a banner, and below it a grid of display cases.
class ShopPanel : public Window {
public:
	// The way out for the player.
	void Leave();
	// What the player has in store, beside the button that asks for it.
	void ShowResourceInventory(Ref<Object> button);

protected:
	// Shows that grid alone, from its top.
	Ref<RowList> PickGrid(DisplayCaseTypes layout);
	void SetBanner(Ref<Sprite> sprite, const TextId& text);
	// The purse is seen while any of the goods costs pocket money. Those may hold an empty reference.
	void ShowPurseFor(const std::vector<Ref<ShopItem>>& goods);

private:
	Ref<Image> m_banner;
	Ref<Label> m_bannerText;
	std::vector<Ref<Object>> m_displayGrids; // in the order of DisplayCaseTypes
	Ref<Object> m_purse;

	FIELDS(ShopPanel, m_banner, m_bannerText, m_displayGrids, m_purse)
	OPERATIONS(ShopPanel, Leave, ShowResourceInventory)
};
