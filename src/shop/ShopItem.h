#pragma once

#include "core/rewards/Reward.h"
#include "engine/assets/Asset.h"
#include "engine/assets/Lazy.h"
#include "engine/assets/TextId.h"
#include "engine/draw/Sprite.h"
#include "quests/QuestMaterial.h"
#include "shop/TabType.h"

#include <vector>

class ItemPreview;
class PopupPurchaseCompleteContract;

// A currency that a shop item fills up, and a building that one raises.
ENUM(CurrencyType, Gold, Gems, RedCommonSoul, RedRareSoul, GreenCommonSoul, GreenRareSoul, BlueCommonSoul, BlueRareSoul,
     LevelBoost, VIP_Days, MightyTokens, WhiskerTokens, ZenTokens, EventMaterials)
ENUM(UpgradeType, Sleephall, MetalStation, WoodStation, ClothStation)

// Something that can be bought, for whatever it costs, or given away.
class ShopItem : public Asset {
public:
	// Basic is gold, Premium gems, Cash the store's money, and Double gold with materials.
	CLASS_ENUM(Currency, Basic, Premium, Cash, Double, CommonTickets, RareTickets, MythicTickets, OutfitShard, Free,
	           EventTicketBox, EventTicketRefresh, Honor)
	CLASS_ENUM(Productype, Consumable, Upgrade, Permanent, Subscription)
	// BySeller: only the price is taken, and whoever offered it does what it was paid for.
	CLASS_ENUM(RedeemType, Default, Contract, OutfitBundle, OutfitBox, BySeller)
	CLASS_ENUM(PurchasableType, Unique, Currency, Upgrade)
	CLASS_ENUM(NotificationType, None, CatOutfit)
	CLASS_ENUM(Heap, Single, Pawful, Bowl, Sack, Crate, Chest)

	const std::string& id() const { return name(); }
	bool isCash() const { return priceType == Currency::Cash; }
	// Whether buying it is remembered, so that nobody buys it twice.
	bool isRemembered() const { return productType == Productype::Upgrade || productType == Productype::Permanent; }
	// Becomes a copy of another item, for a seller to change.
	void Setup(const ShopItem& item);

	// What the player reads. An item without a title of its own bears its hero's name.
	std::string getTitle() const;
	std::string getDescription() const;
	// A few words for its tile. Empty for what has none.
	std::string getCaption() const;

	// The ticket that pays for it in place of its price, if the player holds one; else NONE.
	RewardEnum ticket() const;
	// What a button says of the price: the tickets in hand, or gold, gems or honor. NONE for what is free or costs
	// money.
	std::pair<RewardEnum, int> shownPrice() const;
	std::string priceText() const;
	// The first thing of which the player has too little, materials before gold; else NONE.
	RewardEnum lacking() const;
	bool canAfford() const;
	// What to tell a player who can't. Nothing for what only tickets pay, which nobody is offered without them.
	std::string getShortage() const;
	// The same, and the purse holds what costs money.
	bool canPay() const;
	// It brings a hero, and the roster is full.
	bool lacksRoom() const;
	bool isBought() const;
	// What the player has for good, or a monthly card or a subscription that still runs, can't be bought again.
	bool isOwnedAlready() const;
	bool hasBoughtPrerequsit() const;
	// False for the upgrades of a station that only comes with a higher level of the garrison.
	bool isOfUse() const;
	// The ids of an outfit bundle's parts.
	std::vector<std::string> parts() const;

	// Takes the price, if the player has it, and gives the goods; then the callback follows. What costs money is given
	// once the store says so, which may be never.
	void Buy(Action<> onBought = {});
	void Redeem();

	int m_priorityOrder = 0;
	std::string itemName; // of an outfit bundle: the ids of its parts, joined by colons
	Currency priceType = Currency::Basic;
	TabType tabType = TabType::None;
	std::string SKU; // the store's id of what money buys
	int price = 100;
	int vipTokens = 0;
	std::vector<QuestMaterial> m_materialCost;
	Productype productType = Productype::Consumable;
	std::string requsitBuy; // what must have been bought before
	std::string catID;
	RedeemType redeemType = RedeemType::Default;
	PurchasableType purchasableType = PurchasableType::Unique;
	NotificationType notificationType = NotificationType::None;
	UpgradeType upgradeType = UpgradeType::Sleephall;
	int upgradeLevel = -1;
	CurrencyType currencyType = CurrencyType::Gold;
	int currencyAmount = 0;
	std::vector<Reward> gifts; // on top of what it is bought for

	// How it is shown. The description is the title's id with "_about", the caption that with "_brief".
	TextId title;
	Ref<Sprite> picture;
	Heap heap = Heap::Single;                                   // what its pictures come in
	Lazy<ItemPreview> imagePrefab, popupPrefab;                 // on a tile, and in the purchase popup
	Lazy<PopupPurchaseCompleteContract> purchaseCompletePrefab; // the hero's box, where it isn't the plain one

	FIELDS(ShopItem, m_priorityOrder, itemName, priceType, tabType, SKU, price, vipTokens, m_materialCost, productType,
	       requsitBuy, catID, redeemType, purchasableType, notificationType, upgradeType, upgradeLevel, currencyType,
	       currencyAmount, gifts, title, picture, heap, imagePrefab, popupPrefab, purchaseCompletePrefab)
};
