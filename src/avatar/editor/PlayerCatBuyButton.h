#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/widgets/RowList.h"

class ShopItem;

// The price on the button that buys a part of the avatar, or something for the showroom.
class PlayerCatBuyButton : public Component {
public:
	// False when there is no item, or it costs neither gems, money nor materials.
	bool setPriceOf(Ref<ShopItem> item);

	void setGemPrice(int price) { setMatPrice({m_gem}, price); }
	void setMatPrice(const std::vector<Ref<Sprite>>& mats, int price);
	void setIAPPrice(const std::string& itemPrice) { show({}, itemPrice); }
	// What comes with a hero has no price.
	void setCatPrice() { show({}, "???"); }

private:
	void show(const std::vector<Ref<Sprite>>& icons, const std::string& price);

	Ref<Label> m_priceText;
	Ref<RowList> m_icons;
	Ref<Sprite> m_gem;

	FIELDS(PlayerCatBuyButton, m_priceText, m_icons, m_gem)
};
