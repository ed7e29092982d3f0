#pragma once

#include "engine/base/Event.h"
#include "shop/CatContract.h"
#include "shop/ShopItem.h"

class CatData;

// Turns what was bought into goods, whatever it was paid with. Every purchase ends here, with a save to disk.
class TheRedeemer {
public:
	static constexpr const char* BundleEventPack = "sku.tw.bundle.event.pack";
	static constexpr const char* Sub_DoubleGoldDoubleExp_Weekly = "sku.tw.subscription.doublegoldexp";

	static inline Event<Ref<ShopItem>> OnDefaultRedeem;
	static inline Event<Ref<ShopItem>, Ref<CatData>> OnContractRedeem; // with the new hero

	// By the item's id or the store's. False when there is no such item: then nothing was given, and a store must keep
	// the purchase open.
	static bool Redeem(const std::string& itemID);
	static void Redeem(Ref<ShopItem> item);
	// False for what fills up a store that is full, since it would bring nothing.
	static bool wouldBringAnything(const ShopItem& item);
	// Whether the player has every part of an outfit bundle, bought together or singly.
	static bool hasAllPartsOf(const ShopItem& outfitBundle);

	// Adds a hero to the roster: one that the contract draws, or the one of that type.
	static void RedeemContract(Ref<ShopItem> item, Ref<CatContract> contract);
	static void RedeemContractWithID(const std::string& id, Ref<ShopItem> item, Ref<CatContract> contract);

	static void RedeemCurrency(CurrencyType type, int amount);
	static void RedeemUpgrade(UpgradeType type, int level);
	// So much of each material of the season.
	static void giveEventMaterial(int amount);

	// Begins or ends what a subscription brings, as the player's record of it says.
	static void UpdateSubscription(const std::string& id);
	// Whether buying it for the first time earns a present.
	static bool isIncludedInFirstPurchaseReward(std::string_view sku) { return sku == "sku.tw.gems.small"; }
	// The type of the hero that an item names, or for an event's pack the hero of that event.
	static std::string heroOf(const ShopItem& item);
	// Each event's pack is remembered under an id of its own.
	static std::string GetCurrentEventPackLongID();
};
