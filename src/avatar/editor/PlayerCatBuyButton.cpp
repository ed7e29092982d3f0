/*
 * Shows what a part costs as icons and a text. Each kind of price ends in show, which replaces
 * both.
 */
#include "avatar/editor/PlayerCatBuyButton.h"

#include "core/ZevUtil.h"
#include "frame/display/ColorManager.h"
#include "frame/display/SpriteManager.h"
#include "shop/Purchaser.h"
#include "shop/ShopItem.h"

LISTED(PlayerCatBuyButton)

bool PlayerCatBuyButton::setPriceOf(Ref<ShopItem> item) {
	if (!item) return false;
	if (item->priceType == ShopItem::Currency::Premium) {
		setGemPrice(item->price);
	} else if (item->isCash()) {
		setIAPPrice(Purchaser::instance().getItemPriceString(item->SKU));
	} else if (item->priceType == ShopItem::Currency::Double && !item->m_materialCost.empty()) {
		std::vector<Ref<Sprite>> icons;
		for (const QuestMaterial& cost : item->m_materialCost)
			icons.push_back(SpriteManager::instance().getReward(cost.m_material));
		// One number stands beside all the icons, taken from the first material. The branch has
		// made sure that there is one.
		setMatPrice(icons, item->m_materialCost.front().cost);
	} else {
		// The earlier price is left standing, so the caller has to hide the button.
		return false;
	}
	// Has to follow the setters, because show has just coloured the price as payable.
	ColorManager::showPrice(*m_priceText, item->canPay());
	return true;
}

void PlayerCatBuyButton::setMatPrice(const std::vector<Ref<Sprite>>& mats, int price) {
	show(mats, ZevUtil::displayNumber(price));
}

void PlayerCatBuyButton::show(const std::vector<Ref<Sprite>>& icons, const std::string& price) {
	m_icons->show<Image>(icons, &Image::setSprite);
	m_priceText->setText(price);
	ColorManager::showPrice(*m_priceText, true);
}
