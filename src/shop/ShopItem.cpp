/*
 * Decides what a shop item shows, whether it can be bought and how it is paid. Cash items go to
 * the Purchaser, which redeems them later from a receipt; the others are paid at once from the
 * garrison, with a ticket or with currency and materials, and redeemed in the same call.
 * shownPrice() puts a ticket before the price, and the price text and the check for what is
 * lacking both build on it. The rule for the assets checks that prices, texts and named assets
 * exist.
 */
#include "shop/ShopItem.h"

#include "avatar/PartRule.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/KindOf.h"
#include "core/rewards/TheRedeemer.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "hall/buildings/MaterialButton.h"
#include "heroes/IceboxLimit.h"
#include "heroes/definitions/CatOutfit.h"
#include "heroes/definitions/CatType.h"
#include "services/store/StorePrices.h"
#include "shop/Purchaser.h"
#include "shop/cards/GemMonthlyCardManager.h"
#include "shop/cards/TokenMonthlyCardManager.h"

#include <map>
#include <ranges>

LISTED(ShopItem)

namespace {
const Rule<ShopItem> s_shopItemRule([](const ShopItem& item) {
	const bool isFree = item.priceType == ShopItem::Currency::Free;
	Rules::demand(item.price > 0 || item.isCash() || isFree, "What costs nothing has the `priceType` Free");
	const bool isForSale = !item.isCash() || StorePrices::instance().price(item.SKU);
	Rules::demand(isForSale, joined("StorePrices has no price for \"", item.SKU, "\""));
	Rules::demandAsset<ShopItem>(item.requsitBuy);
	// getDescription() reads this second text without asking whether it exists, so each titled
	// item has to have it.
	if (!item.title.empty()) Rules::demandText({item.title.sheet, item.title.id + "_about"});

	for (const std::string& part : item.parts()) demandPart(part, PlayerCatSpriteDatabase::GetPartTypeFromId(part));
	if (item.notificationType == ShopItem::NotificationType::CatOutfit) Rules::demandAsset<CatOutfit>(item.catID);
	// Only a contract's catID is checked as a list of heroes: "a:b" demands both the types a and
	// b.
	if (item.redeemType != ShopItem::RedeemType::Contract) return;
	for (const auto hero : std::views::split(item.catID, ':'))
		Rules::demandAsset<CatType>(std::string(hero.begin(), hero.end()));
});

// The names of the stations whose stores can't hold so much yet, nor do: what was bought lies beside a full one.
std::string tooSmallFor(const std::vector<QuestMaterial>& costs) {
	// A further material with a store of its own needs an entry here, since at() throws for a
	// missing key.
	static const std::map<RewardEnum, const char*> stations{
	    {RewardEnum::Metal, "hall_metal"}, {RewardEnum::Wood, "hall_wood"}, {RewardEnum::Cloth, "hall_cloth"}};
	const GarrsionData& garrison = Player::instance().garrison;
	std::string names;
	for (const auto& [material, cost] : costs) {
		// A store too small for the cost is no obstacle if enough lies there anyway: cost 500,
		// capacity 300 and amount 600 name no station.
		if (garrison.capacity(material) >= cost || garrison.amount(material) >= cost) continue;
		names += joined(names.empty() ? "" : ", ", ReadXML::getString(ReadXML::Game, stations.at(material)));
	}
	return names;
}
} // namespace

void ShopItem::Setup(const ShopItem& item) {
	classInfo<ShopItem>().copy(&item, this, {});
	setName(item.name());
}

std::string ShopItem::getTitle() const {
	// The text is given the level plus one, so upgradeLevel 0 reads as 1.
	if (!title.empty()) return filled(ReadXML::getString(title), upgradeLevel + 1);
	return CatType::titleOf(catID);
}

std::string ShopItem::getDescription() const {
	if (!title.empty()) return ReadXML::getString(TextId{title.sheet, title.id + "_about"});
	const bool isLook = notificationType == NotificationType::CatOutfit;
	return filled(ReadXML::getString(ReadXML::Game, isLook ? "item_look_about" : "item_named_about"), getTitle());
}

std::string ShopItem::getCaption() const {
	const TextId caption{title.sheet, title.id + "_brief"};
	// The short text is optional, unlike the one for the description, so its absence gives an
	// empty caption.
	if (title.empty() || !ReadXML::has(caption)) return "";
	return filled(ReadXML::getString(caption), ZevUtil::displayNumber(currencyAmount));
}

RewardEnum ShopItem::ticket() const {
	static const std::map<std::string, RewardEnum> tickets{
	    {"contract.novice", RewardEnum::CatTicketCommon},
	    {"contract.elite", RewardEnum::CatTicketRare},
	    {"contract.hero", RewardEnum::CatTicketMythic},
	    {"guildleaderoutfitboxshard", RewardEnum::OutfitBoxShard},
	    {"eventrouletteboxticket", RewardEnum::EventTicketBox},
	    {"eventroulettererollticket", RewardEnum::EventTicketRefresh}};
	const auto its = tickets.find(id());
	// A ticket counts only while the garrison holds one, so the answer can change with each
	// purchase.
	return its != tickets.end() && Player::instance().garrison.amount(its->second) > 0 ? its->second : RewardEnum::NONE;
}

std::pair<RewardEnum, int> ShopItem::shownPrice() const {
	// With a ticket the number is how many the player has, not what the item costs: three tickets
	// show 3, though Buy() takes one.
	if (ticket() != RewardEnum::NONE) return {ticket(), Player::instance().garrison.amount(ticket())};
	const RewardEnum kind = kindOf(priceType);
	return {kind, kind == RewardEnum::NONE ? 0 : price};
}

std::string ShopItem::priceText() const { return ZevUtil::displayNumber(shownPrice().second); }

// Names the first thing that is short, materials before currency. A ticket is never short here, as
// shownPrice() gives the very amount held, which can't be less than itself.
RewardEnum ShopItem::lacking() const {
	for (const QuestMaterial& material : m_materialCost) {
		if (ZevUtil::getRewardMaterial(material.m_material) < material.cost) return material.m_material;
	}
	const auto [currency, amount] = shownPrice();
	const bool isShort = currency != RewardEnum::NONE && Player::instance().garrison.amount(currency) < amount;
	return isShort ? currency : RewardEnum::NONE;
}

bool ShopItem::canAfford() const {
	// Cash items pass, because the purse is asked only by canPay() and by the store itself.
	if (isCash() || priceType == Currency::Free) return true;
	// A currency for which kindOf() has no reward can't be paid from the garrison, so the item
	// counts as not affordable.
	return shownPrice().first != RewardEnum::NONE && lacking() == RewardEnum::NONE;
}

// Expects that canAfford() has said no: it doesn't look at the currency held, and would give the
// message for missing gold even to a rich player. Stores that are too small come first, since
// there collecting more doesn't help until the station grows.
std::string ShopItem::getShortage() const {
	static const std::map<Currency, const char*> messages{{Currency::Basic, "tooltip_error_noGold"},
	                                                      {Currency::Premium, "tooltip_error_noGems"},
	                                                      {Currency::Double, "tooltip_errormaterials"},
	                                                      {Currency::Honor, "tooltip_error_noHonor"}};
	const std::string stations = tooSmallFor(m_materialCost);
	if (!stations.empty()) return filled(ReadXML::getString(ReadXML::Game, "tooltip_error_smallStores"), stations);
	const auto message = messages.find(priceType);
	return message == messages.end() ? "" : ReadXML::getString(ReadXML::Game, message->second);
}

bool ShopItem::canPay() const { return isCash() ? Purchaser::canPay(SKU) : canAfford(); }

bool ShopItem::lacksRoom() const { return redeemType == RedeemType::Contract && IceboxLimit().IsNextCatOverLimit(0); }

bool ShopItem::isBought() const { return isRemembered() && Player::instance().garrison.hasBought(id()); }

// Monthly cards count as owned only while days are left, so they can be bought again after that.
bool ShopItem::isOwnedAlready() const {
	if (SKU == GemMonthlyCardManager::SKU) return GemMonthlyCardManager::card().daysLeft() > 0;
	if (SKU == TokenMonthlyCardManager::SKU) return TokenMonthlyCardManager::card().daysLeft() > 0;
	return isBought() || Player::instance().subscriptions.HasSubscription(id());
}

bool ShopItem::hasBoughtPrerequsit() const {
	return requsitBuy.empty() || Player::instance().garrison.hasBought(requsitBuy);
}

// An item that upgrades none of these stations is of use without further checks.
bool ShopItem::isOfUse() const {
	static const std::map<UpgradeType, RewardEnum> stations{{UpgradeType::MetalStation, RewardEnum::Metal},
	                                                        {UpgradeType::WoodStation, RewardEnum::Wood},
	                                                        {UpgradeType::ClothStation, RewardEnum::Cloth}};
	const auto station = stations.find(upgradeType);
	return station == stations.end() || MaterialButton::getLevelCapPerFarmingType(station->second);
}

// "a:b" gives a and b, and an empty itemName gives an empty list.
std::vector<std::string> ShopItem::parts() const {
	std::vector<std::string> ids;
	for (const auto id : std::views::split(itemName, ':')) ids.emplace_back(id.begin(), id.end());
	return ids;
}

void ShopItem::Buy(Action<> onBought) {
	if (!canAfford()) return;
	// The goods and the callback come later, after the player has paid, so nothing may be redeemed
	// here.
	if (isCash()) return Purchaser::instance().BuyProductID(SKU, id(), std::move(onBought));

	GarrsionData& garrison = Player::instance().garrison;
	// ticket() reads the garrison anew each time and gives NONE once the last one is spent, so the
	// way to pay has to be chosen before anything is taken.
	if (ticket() != RewardEnum::NONE) {
		garrison.add(ticket(), -1);
	} else if (priceType != Currency::Free) {
		garrison.add(shownPrice().first, -price);
		// canAfford() has checked all of these amounts above, so no cost is left half paid.
		for (const QuestMaterial& material : m_materialCost) ZevUtil::setMaterial(material.m_material, -material.cost);
	}
	Redeem();
	onBought();
}

// Checks no payment itself: Buy() calls it after taking the price, and the Purchaser for a
// receipt.
void ShopItem::Redeem() { TheRedeemer::Redeem(Ref<ShopItem>(this)); }
