#include "shop/ShopItem.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/TheRedeemer.h"
#include "shop/Purchaser.h"

#include <algorithm>

LISTED(ShopItem)

bool ShopItem::canAfford() const {
	const GarrsionData& garrison = Player::instance().garrison;
	const bool isPaidByTicket = (id() == "contract.novice" && garrison.CatBoxTicketCommon() > 0) ||
	                            (id() == "contract.elite" && garrison.CatBoxTicketRare() > 0) ||
	                            (id() == "contract.hero" && garrison.CatBoxTicketMythic() > 0);
	switch (priceType) {
	case Currency::Basic:
		return isPaidByTicket || garrison.Gold() >= price;
	case Currency::Premium:
		return isPaidByTicket || garrison.Gems() >= price;
	case Currency::Cash:
	case Currency::Free:
		return true;
	case Currency::Double:
		return garrison.Gold() >= price && std::ranges::all_of(m_materialCost, [](const QuestMaterial& material) {
			       return ZevUtil::getRewardMaterial(material.m_material) >= material.cost;
		       });
	default:
		return false;
	}
}

bool ShopItem::isBought() const { return isRemembered() && Player::instance().garrison.hasBought(id()); }

bool ShopItem::hasBoughtPrerequsit() const {
	return requsitBuy.empty() || Player::instance().garrison.hasBought(requsitBuy);
}

void ShopItem::Buy() const {
	if (!canAfford()) return;
	if (isCash()) return Purchaser::instance().BuyProductID(SKU);
	GarrsionData& garrison = Player::instance().garrison;
	if (priceType == Currency::Premium) garrison.setGems(garrison.Gems() - price);
	if (priceType == Currency::Basic || priceType == Currency::Double) garrison.setGold(garrison.Gold() - price);
	if (priceType == Currency::Double) {
		for (const QuestMaterial& material : m_materialCost) ZevUtil::setMaterial(material.m_material, -material.cost);
	}
	Redeem();
}

void ShopItem::Redeem() const { TheRedeemer::Redeem(id()); }
