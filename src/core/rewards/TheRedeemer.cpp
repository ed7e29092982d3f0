/*
 * Hands over what a shop item stands for. Redeem() reports the spending, remembers the item, pays
 * its gifts, lets give() pick a way by `redeemType`, adds VIP tokens and saves last. Heroes come
 * through contracts and are announced by OnContractRedeem, while plain items and outfit bundles
 * end in OnDefaultRedeem. Much of what an item brings is looked up by its id in the tables here,
 * and the two rules check authored items against those same tables.
 */
#include "core/rewards/TheRedeemer.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "battle/rules/BattleEnergy.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/KindOf.h"
#include "core/rewards/RewardManager.h"
#include "engine/assets/Rules.h"
#include "events/EventSettings.h"
#include "events/checklist/buff/EventCatBuff.h"
#include "heroes/IceboxLimit.h"
#include "services/GameAnalyticsManager.h"
#include "shop/ShopDatabase.h"
#include "shop/cards/GemMonthlyCardManager.h"
#include "shop/cards/TokenMonthlyCardManager.h"
#include "shop/offers/SmartFlowUtils.h"
#include "shop/outfits/OutfitBoxDraw.h"
#include "story/tutorial/TutorialMissionSettings.h"

#include <ranges>

namespace {
Player& player() { return Player::instance(); }

void report(const std::string& fault) {
	GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Critical, fault);
}

// What was paid for on a season's last evening may arrive when it is over. Null when there never was one.
const ZevrinEventManager::CurrentEvent* season() {
	const auto* live = ZevrinEventManager::GetCurrentEvent();
	return live ? live : ZevrinEventManager::getSettings().GetMostRecentEvent();
}

// Heroes and clothes.

// Packs that are offered only once.
void rememberPack(const std::string& itemId) {
	static const std::map<std::string, bool Player::*> packs{
	    {"sku.tw.bundle.essentialpack.v2", &Player::m_hasBoughtEssentialPack},
	    {"sku.tw.bundle.starterpack", &Player::m_hasBoughtStarterPack},
	    {"sku.tw.bundle.exclusivepack", &Player::m_hasBoughtExclusivePack},
	    {"sku.tw.bundle.mythicpack", &Player::m_hasBoughtMythicPack}};
	// Every item redeemed by contract passes through here, so an id outside the table is normal
	// and changes nothing.
	if (const auto pack = packs.find(itemId); pack != packs.end()) player().*pack->second = true;
}

// A store too small for such an amount is filled up: nobody was promised more of that kind.
void giveMaterialOfSeason(RewardEnum kind, int amount) {
	GarrsionData& garrison = player().garrison;
	// For an amount of 1000, a store with a capacity of 500 that holds 380 gets 120. A store with
	// a capacity of 2000 gets the full 1000, even if it has less room than that.
	garrison.addPaid(kind, garrison.capacity(kind) < amount ? garrison.room(kind) : amount);
}

void giveEventPack() {
	TheRedeemer::giveEventMaterial(1000);
	// Remembered under the id that the season gives to its pack, if there is a season, and not
	// under the one that all event packs share.
	player().garrison.addBoughtItem(TheRedeemer::GetCurrentEventPackLongID());
}

// Heroes of a season make its quests bring more while it lasts, the first time that the player gets them.
void boostEvent(const std::string& hero) {
	// The check for a live event also guards the use of GetCurrentEvent() below, which is null
	// without one.
	if (!ZevrinEventManager::isAnyEventLive() || std::ranges::count(EventCatBuff::heroes(), hero) == 0) return;
	Log::debug("TheRedeemer | isIAPCat");
	const std::string event = ZevrinEventManager::GetCurrentEvent()->name();
	// Creates a count of 0 for the season if there is none yet, even when the hero turns out not
	// to be new.
	int& heroes = player().m_eventIAPCatBuffs[event];
	if (!player().cats.isCatCollected(hero)) {
		Log::debug("TheRedeemer | is new collected IAP cat");
		++heroes;
		player().QuestM.addEventRewards();
	}
	Log::debug("TheRedeemer | IAP Cats from event \"", event, "\" = ", heroes);
}

void giveHeroPack(Ref<ShopItem> item) {
	// No return here: the event pack brings its materials and then goes on to its hero.
	if (item->id() == TheRedeemer::BundleEventPack) giveEventPack();
	if (item->catID.find(':') != std::string::npos) return; // parts of the avatar, no hero
	Log::debug("TheRedeemer | BUY CAT ", item->SKU);
	const std::string hero = TheRedeemer::heroOf(*item);
	// The name is empty when the season has no hero for its pack; then the materials are all that
	// comes.
	if (!hero.empty()) TheRedeemer::RedeemContractWithID(hero, item, ShopDatabase::getContract("specific"));
}

// Who may be in a box that doesn't say it.
const std::map<std::string, std::string, std::less<>> contracts{
    {"contract.novice", "novice"}, {"contract.elite", "elite"}, {"contract.hero", "hero"}};

void giveHeroBox(Ref<ShopItem> item) {
	// Asked first, so that a first box of the tutorial brings this one hero even if its id is also
	// in `contracts`.
	if (TutorialMissionSettings::isFirstBox(item->id()))
		return TheRedeemer::RedeemContractWithID("poppy_common", item, ShopDatabase::getContract("novice"));
	if (const auto contract = contracts.find(item->id()); contract != contracts.end())
		return TheRedeemer::RedeemContract(item, ShopDatabase::getContract(contract->second));
	// Such a box brings no hero and raises no redeem event; the report is the only trace.
	report(item->id() + " findContractItem couldnt find shopitem without cat id!");
}

void giveOutfits(const ShopItem& bundle) {
	for (const std::string& id : bundle.parts()) {
		// A bundle may be among its own parts, and Redeem() may have remembered it a moment ago.
		// Without the exception for its own id, that part would count as bought before and be
		// skipped.
		if (id != bundle.id() && player().garrison.hasBought(id)) continue; // bought singly before
		player().garrison.addBoughtItem(id);
		ZevUtil::buyLeaderPart(id);
	}
}

// Things of their own kind.

// What fills up one of the stores.
const std::map<std::string, RewardEnum, std::less<>> fillings{
    {"sku.tw.materialbundle.metal", RewardEnum::Metal},
    {"sku.tw.materialbundle.wood", RewardEnum::Wood},
    {"sku.tw.materialbundle.cloth", RewardEnum::Cloth},
    {"sku.tw.materialbundle.metalrare", RewardEnum::RareMetal},
    {"sku.tw.materialbundle.woodrare", RewardEnum::RareWood},
    {"sku.tw.materialbundle.clothrare", RewardEnum::RareCloth},
};

// The stored level is one below the number in the item's id: "upgrade.questboard.level2" sets 1.
void raiseQuestBoard(int level) {
	player().garrison.setQuestBoardLevel(level);
	BattleEnergy::fillToMax();
}

// Works for any manager that has a static card() and a static `openMenuAuto`, as both monthly
// cards do.
template<class Manager> void beginCard(const char* name) {
	Log::debug("TheRedeemer GIVE ", name);
	Manager::card().begin();
	Manager::openMenuAuto = true;
}

void openPremiumPass() {
	SpecialMissionManager& pass = player().specialMissionManager;
	// The mission group is part of the remembered id: for a group "A" it is "PremiumEventPassA",
	// so the pass of one group doesn't count for another.
	player().garrison.addBoughtItem("PremiumEventPass" + pass.currentMissionGroup);
	pass.setActivePremium(true);
}

// The part that the butterfly has on offer.
void unlockButterflyPart(CustomizePart kind) {
	const std::string& offer = player().m_currentButterflyStringId;
	const std::string part = PlayerCatSpriteDatabase::instance().GetPartFromUnlockableId(offer, kind);
	// Leaves before the offer is remembered, so an offer without a part of this kind is not marked
	// as bought.
	if (part.empty()) return report(joined("No ", kind, " is unlocked by ", offer));
	player().notifManager.setUnlockedPart(part, kind);
	player().garrison.addBoughtItem(offer);
}

// Items whose effect is a piece of code. The map holds plain function pointers, so the lambdas
// can't capture anything, and what they need beyond constants they read from the player.
const std::map<std::string, void (*)(), std::less<>> things{
    {SmartFlowUtils::SpecialOfferItem, [] { SmartFlowUtils::give(player().m_smartFlowRewards); }},
    {SmartFlowUtils::RetentionItem, [] { SmartFlowUtils::give(player().m_retentionRewards); }},
    {"PremiumEventPass", openPremiumPass},

    {"upgrade.questboard.level2", [] { raiseQuestBoard(1); }},
    {"upgrade.questboard.level3", [] { raiseQuestBoard(2); }},
    {"upgrade.questboard.level4", [] { raiseQuestBoard(3); }},
    {"upgrade.questboard.level5", [] { raiseQuestBoard(4); }},

    {TokenMonthlyCardManager::SKU, [] { beginCard<TokenMonthlyCardManager>("TokenMonthlyCard"); }},
    {GemMonthlyCardManager::SKU, [] { beginCard<GemMonthlyCardManager>("GemMonthlyCardSmall"); }},
    {TheRedeemer::Sub_DoubleGoldDoubleExp_Weekly,
     [] {
	     player().subscriptions.AddNewSubscription(SubscriptionData::week, TheRedeemer::Sub_DoubleGoldDoubleExp_Weekly);
     }},

    {"playercat_butterfly_face", [] { unlockButterflyPart(CustomizePart::Face); }},
    {"playercat_butterfly_base", [] { unlockButterflyPart(CustomizePart::Base); }},
    {"playercat_butterfly_tail", [] { unlockButterflyPart(CustomizePart::Hair); }},
    {"playercat_butterfly_item", [] { unlockButterflyPart(CustomizePart::Item); }},
    {"playercat_butterfly_outfit", [] { unlockButterflyPart(CustomizePart::Outfit); }},
    {"playercat_butterfly_weapon", [] { unlockButterflyPart(CustomizePart::Weapon); }},
};

const Rule<ShopItem> s_thingRule([](const ShopItem& item) {
	using enum ShopItem::PurchasableType;
	if (item.redeemType != ShopItem::RedeemType::Default) return;
	const bool isHadOnceBought = item.isRemembered(); // as outfits are
	// An item of this type brings something if it is remembered, has gifts or is known to one of
	// the two tables. A new id with an effect in code must be added to `things`, or this rule
	// rejects it.
	const bool isThing =
	    isHadOnceBought || !item.gifts.empty() || things.contains(item.id()) || fillings.contains(item.id());
	// Items of another type pass unchecked. A Currency item with an amount of 0 fails, and the
	// message names `currencyAmount`.
	const auto demandOf = [&](ShopItem::PurchasableType type, bool bringsSomething, const char* field) {
		const bool isKept = item.purchasableType != type || bringsSomething;
		Rules::demand(isKept, joined("\"", item.id(), "\" brings nothing: it needs `", field, "`"));
	};
	demandOf(Unique, isThing, "gifts");
	demandOf(Currency, item.currencyAmount > 0, "currencyAmount");
	demandOf(Upgrade, item.upgradeLevel > 0, "upgradeLevel");
});

const Rule<ShopItem> s_boxRule([](const ShopItem& item) {
	if (item.redeemType != ShopItem::RedeemType::Contract) return;
	const auto contract = contracts.find(item.id());
	// An id in `contracts` needs no hero of its own, because giveHeroBox() finds its contract by
	// that id.
	const bool hasHero = contract != contracts.end() || !item.catID.empty();
	const bool isSoldAsItIs = item.tabType != TabType::None; // others name the hero when they sell it
	Rules::demand(hasHero || !isSoldAsItIs, joined("\"", item.id(), "\" brings nobody: it needs `catID`"));
	// The contract must exist as an asset too: "contract.elite" asks for "elite", and an id
	// outside the table asks for "specific".
	Rules::demandAsset<CatContract>(contract == contracts.end() ? "specific" : contract->second);
});

// The three steps don't exclude each other: an item may run its code, fill a store and announce an
// outfit.
void giveThing(const ShopItem& item) {
	if (const auto thing = things.find(item.id()); thing != things.end()) thing->second();
	// The amount is exactly the room that is left, so nothing is lost although this is not
	// addPaid().
	if (const auto filling = fillings.find(item.id()); filling != fillings.end())
		player().garrison.add(filling->second, player().garrison.room(filling->second));
	if (item.notificationType == ShopItem::NotificationType::CatOutfit) player().notifManager.AddNewOutfit(item.catID);
}

void findDefaultItem(Ref<ShopItem> item) {
	using enum ShopItem::PurchasableType;
	// While a subscription runs under this id, the item gives nothing more here and
	// OnDefaultRedeem is not raised.
	if (player().subscriptions.HasSubscription(item->id())) return;
	if (item->purchasableType == Unique) giveThing(*item);
	if (item->purchasableType == Currency) TheRedeemer::RedeemCurrency(item->currencyType, item->currencyAmount);
	if (item->purchasableType == Upgrade) TheRedeemer::RedeemUpgrade(item->upgradeType, item->upgradeLevel);
	// A bundle with a hero ends with that hero's box.
	if (!SmartFlowUtils::bringsHero(item->id())) TheRedeemer::OnDefaultRedeem(item);
}

// The purchase popup only sees to a place for one hero.
void giveHeroesWithOutfits(Ref<ShopItem> bundle) {
	giveOutfits(*bundle);
	// In these bundles `catID` is a list: "a:b" lets in a, then b. Room is made inside the loop
	// because each hero may take the place that was just found.
	for (const auto hero : std::views::split(bundle->catID, ':')) {
		IceboxLimit().makeRoomForGift();
		TheRedeemer::RedeemContractWithID({hero.begin(), hero.end()}, bundle, ShopDatabase::getContract("specific"));
	}
}

void give(Ref<ShopItem> item) {
	switch (item->redeemType) {
	case ShopItem::RedeemType::Contract:
		rememberPack(item->id());
		// Has to come before the look at `catID`: giveHeroPack() would take a list with colons for
		// parts of the avatar and give no hero.
		if (!item->itemName.empty()) return giveHeroesWithOutfits(item);
		return item->catID.empty() ? giveHeroBox(item) : giveHeroPack(item);
	case ShopItem::RedeemType::Default:
		return findDefaultItem(item);
	case ShopItem::RedeemType::OutfitBundle:
		giveOutfits(*item);
		return TheRedeemer::OnDefaultRedeem(item);
	case ShopItem::RedeemType::OutfitBox:
		return OutfitBoxDraw::open(*item);
	case ShopItem::RedeemType::BySeller:
		// Nothing is handed over at this step, but Redeem() still pays the item's gifts and saves.
		return;
	}
}

std::string reportedAs(ShopItem::Currency currency) {
	if (currency == ShopItem::Currency::Basic) return "Gold";
	return currency == ShopItem::Currency::Premium ? "Gem" : enumText(currency);
}
} // namespace

bool TheRedeemer::Redeem(const std::string& itemID) {
	// The store has a few products for heroes of seasons, and each season sells its own heroes as these.
	if (itemID.starts_with("sku.tw.bundle.eventhero") && season()) {
		// Several heroes of different seasons can share a product, so the season's own list is
		// searched by `SKU` and not by id. If none matches, the search goes on below with the
		// product's id as an ordinary item.
		for (const Ref<ShopItem>& hero : ShopDatabase::LoadItemsByName(season()->m_IAPCats)) {
			if (!hero || hero->SKU != itemID) continue;
			Redeem(hero);
			return true;
		}
	}
	const Ref<ShopItem> item = ShopDatabase::GetItemByID(itemID);
	if (item) Redeem(item);
	// False means that no item has this id and nothing was given.
	return bool(item);
}

void TheRedeemer::Redeem(Ref<ShopItem> item) {
	Log::debug("Redeeming ", item->id());
	// Purchases in the tutorial and free items are not reported as spending.
	if (!player().tutManager.m_isTutorial && item->priceType != ShopItem::Currency::Free) {
		GameAnalyticsManager::NewResourceEvent(GameAnalyticsManager::FlowType::Sink, reportedAs(item->priceType),
		                                       static_cast<float>(item->price), enumText(item->productType),
		                                       item->id());
	}
	// Done before give(), so code that runs from there already finds the item among those bought.
	if (item->isRemembered()) player().garrison.addBoughtItem(item->id());
	for (const Reward& gift : item->gifts) RewardManager::givePaid(gift);
	give(item);
	if (item->isCash() && item->vipTokens > 0) {
		Log::debug("Adding ", item->vipTokens, " VIP tokens from SKU: ", item->SKU);
		player().vipManager.setTokens(player().vipManager.tokens() + item->vipTokens);
	}
	// Comes last so that the gifts, the item and the VIP tokens are all in the same save.
	Player::Save(true);
}

bool TheRedeemer::wouldBringAnything(const ShopItem& item) {
	// Only an item that fills a store can turn out useless, namely when that store is full. For
	// all others the answer is yes.
	const auto filling = fillings.find(item.id());
	return filling == fillings.end() || player().garrison.room(filling->second) > 0;
}

bool TheRedeemer::hasAllPartsOf(const ShopItem& outfitBundle) {
	// A bundle without parts counts as complete, since all_of holds for an empty list.
	return std::ranges::all_of(outfitBundle.parts(),
	                           [](const std::string& id) { return player().garrison.hasBought(id); });
}

void TheRedeemer::RedeemContract(Ref<ShopItem> item, Ref<CatContract> contract) {
	// The contract chooses the hero here, so there is no name beforehand that boostEvent() could
	// be asked about.
	OnContractRedeem(item, contract->GrantCat());
}

void TheRedeemer::RedeemContractWithID(const std::string& id, Ref<ShopItem> item, Ref<CatContract> contract) {
	// Must stay ahead of the grant: boostEvent() counts only heroes not yet collected, and after
	// the grant this one would no longer be new.
	boostEvent(id);
	// When the contract yields no hero, OnContractRedeem is not raised.
	if (const Ref<CatData> hero = contract->GrantCatWithID(id)) OnContractRedeem(item, hero);
}

void TheRedeemer::RedeemCurrency(CurrencyType type, int amount) {
	GarrsionData& garrison = player().garrison;
	switch (type) {
	case CurrencyType::LevelBoost:
		return garrison.setLevelBooster(garrison.LevelBooster() + amount);
	case CurrencyType::VIP_Days:
		return player().vipManager.addDays(amount);
	case CurrencyType::MightyTokens:
		return ZevUtil::AddBoughtRepTokens(Guild::Mighty, amount);
	case CurrencyType::WhiskerTokens:
		return ZevUtil::AddBoughtRepTokens(Guild::Whiskers, amount);
	case CurrencyType::ZenTokens:
		return ZevUtil::AddBoughtRepTokens(Guild::Zen, amount);
	case CurrencyType::EventMaterials:
		return giveEventMaterial(amount);
	default:
		// Currencies without a case of their own are stored as the reward kind that kindOf()
		// names, by way of addPaid() because they were bought.
		return garrison.addPaid(kindOf(type), amount);
	}
}

// `level` is the level to reach and not a step: 3 sets a station to 3, whatever it had before.
void TheRedeemer::RedeemUpgrade(UpgradeType type, int level) {
	GarrsionData& garrison = player().garrison;
	switch (type) {
	case UpgradeType::Sleephall:
		return garrison.setSleepHallLevel(level);
	case UpgradeType::MetalStation:
		return garrison.setMetalLevel(level);
	case UpgradeType::WoodStation:
		return garrison.setWoodLevel(level);
	case UpgradeType::ClothStation:
		return garrison.setClothLevel(level);
	}
}

void TheRedeemer::giveEventMaterial(int amount) {
	auto tables = ZevrinEventManager::getRewardsForEvent();
	// After the season's end there are no live tables, so a late purchase falls back on the
	// rewards of the latest season.
	if (tables.empty() && season()) tables.push_back(season()->m_rewards);
	// NONE is entered from the start, so rows without a kind are passed over like those already
	// given.
	std::set<RewardEnum> given{RewardEnum::NONE};
	for (const auto& table : tables) {
		for (const RewardInfo& material : table) {
			// A kind that stands in several rows or tables is given once: with an amount of 1000,
			// two rows of one material still bring 1000. The row's own amount and tickets play no
			// part.
			if (given.insert(material.m_enum).second) giveMaterialOfSeason(material.m_enum, amount);
		}
	}
}

// Brings the buff into line with the subscription as it stands now. Repeated calls are fine for
// the buff: it is created only when missing and removed only when there.
void TheRedeemer::UpdateSubscription(const std::string& id) {
	if (id != Sub_DoubleGoldDoubleExp_Weekly) return;
	BuffManager& buffs = player().m_buffManager;
	const Ref<ActiveBuff> active = buffs.getAvailableBuff("DoubleGoldDoubleExp");
	if (player().subscriptions.HasSubscription(id)) {
		const Buff* benefit = buffs.getBuff("DoubleGoldDoubleExp");
		if (!active && benefit) buffs.createBuff(*benefit);
		// Runs on each call with a live subscription, also when the buff was already active.
		player().QuestM.addDoubleGoldExpBuff();
		Log::debug("TheRedeemer ACTIVATED double gold + double exp buff");
	} else {
		if (active) buffs.removeBuff(*active);
		Log::debug("TheRedeemer REMOVED double gold + double exp buff");
	}
}

std::string TheRedeemer::GetCurrentEventPackLongID() { return season() ? season()->packId() : BundleEventPack; }

// The event pack's hero changes with the season and is looked up by the season's type; other items
// name theirs in `catID`. Without a season or an entry for its type the result is empty, which
// callers must expect.
std::string TheRedeemer::heroOf(const ShopItem& item) {
	if (item.id() != BundleEventPack) return item.catID;
	const auto* pack = season() ? EventSettings::instance().GetEventPackInfo(season()->m_type) : nullptr;
	return pack ? pack->m_packCatID : "";
}
