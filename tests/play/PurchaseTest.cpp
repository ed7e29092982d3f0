/*
 * Buys things in a running game and checks what the player has paid and received. A test opens a
 * scene with a store, brings up an offer through PopupDisplayCase or a price on screen, taps, and
 * then reads labels and the amounts in the garrison. Goods for game currency need a second tap to
 * confirm, while goods for money go through the StoreSheet. Stocks and levels are set straight on
 * the Player singleton, which the shop reads too. Plays joined by PLAY_AFTER go on from the play
 * named first, so their expected amounts follow from what that one bought.
 */
#include "core/Player.h"
#include "core/rewards/TheRedeemer.h"
#include "engine/interface/Interface.h"
#include "frame/screens/ScreenStack.h"
#include "heroes/view/Cat.h"
#include "services/store/Purse.h"
#include "shop/Purchaser.h"
#include "shop/ShopDatabase.h"
#include "shop/outfits/OutfitBoxDraw.h"
#include "shop/purchase/PopupDisplayCase.h"
#include "tests/play/PressOn.h"
#include "tests/play/exclusive/Buying.h"

#include <gtest/gtest.h>
#include <ranges>

namespace {
// The game scene is opened first even when another is wanted, and the Purchaser is called up in it
// before going on. Its result is dropped, as only its being there matters. The names are compared
// as string_view because == on two const char* would compare addresses.
void openWithAStore(Play& play, const char* scene = "Game") {
	play.open("Game");
	Purchaser::instance();
	if (std::string_view(scene) != "Game") play.open(scene);
	play.wait(0.5);
}

void showOfferOf(Play& play, const std::string& id) {
	lazy<PopupDisplayCase>()->Show(ShopDatabase::GetItemByID(id));
	play.wait(0.4);
}

// The first tap only asks for confirmation and the second one pays. They must follow closely: the
// test with hero boxes shows that a confirmation has lapsed after about five seconds.
void tapBuyTwice(Play& play) {
	play.tap("Offer/Buy");
	play.tap("Offer/Buy");
}

void letTheHeroOut(Play& play) {
	play.wait(1);
	play.tap("Around");
	play.wait(1.5);
}
} // namespace

// Gives the player exactly the price of each item, buys it, and expects nothing to be left, one
// call back from the popup and the right number of redemptions. An exact price shows both a charge
// that is too small and one that is taken twice.
PLAY(BuysEveryItemOfTheCatalogueOnce) {
	openWithAStore(play);
	GarrsionData& garrison = Player::instance().garrison;
	// High levels make room for the dearest prices, since an offer is refused when the stores
	// could never hold what it costs.
	garrison.setWoodLevel(9), garrison.setMetalLevel(9), garrison.setClothLevel(9);
	garrison.setFortress_Limit(GarrsionData::_maxFortressLimit);
	Player::instance().m_currentButterflyStringId = "playercat_face_MonarchEyes_Yellow";
	int redeemed = 0;
	TheRedeemer::OnDefaultRedeem.add([&](Ref<ShopItem>) { ++redeemed; });
	TheRedeemer::OnContractRedeem.add([&](Ref<ShopItem>, Ref<CatData>) { ++redeemed; });
	// A box counts as one redemption, however it turns out. The refund for a duplicate is taken
	// off again because it may be in the currency that the box was paid with, and the check for an
	// amount of 0 would then fail.
	OutfitBoxDraw::OnOpened.add([&](const OutfitBoxDraw& draw) {
		++redeemed;
		// What the player had already is paid back.
		if (const auto& back = draw.duplicateReward) garrison.add(back->Type, -static_cast<int>(back->amount));
		Player::instance().notifManager.removeAllUnlockedParts();
	});

	for (const Ref<ShopItem>& item : Assets::all<ShopItem>()) {
		SCOPED_TRACE(item->id());
		// These are given with their hero, or stand for whatever the butterfly has brought.
		if (item->priceType == ShopItem::Currency::Free && item->id().starts_with("CatBox")) continue;
		if (item->id().starts_with("playercat_butterfly") && !item->id().ends_with("face")) continue;
		garrison.removeBoughtItem(item->id());                         // it may have come with another
		for (const auto part : std::views::split(item->itemName, ':')) // or a set be complete by its single parts
			garrison.removeBoughtItem({part.begin(), part.end()});
		Player::instance().notifManager.removeAllUnlockedParts();
		// A ticket in stock can be spent in place of the currency, which would leave the price
		// unpaid and the amount above 0.
		for (const RewardEnum ticket : {RewardEnum::CatTicketRare, RewardEnum::CatTicketMythic})
			garrison.setAmount(ticket, 0);
		// This has to come before the price is laid in: for an item that costs one of these, the
		// exact price then replaces the 1.
		for (const RewardEnum ticket :
		     {RewardEnum::OutfitBoxShard, RewardEnum::EventTicketBox, RewardEnum::EventTicketRefresh})
			garrison.setAmount(ticket, 1);
		const RewardEnum currency = item->shownPrice().first;
		if (currency != RewardEnum::NONE) garrison.setAmount(currency, item->price);
		// An upgrade bought earlier in the loop may have changed a level, so the levels are raised
		// again before the materials are set.
		if (!item->m_materialCost.empty())
			garrison.setWoodLevel(9), garrison.setMetalLevel(9), garrison.setClothLevel(9);
		for (const QuestMaterial& material : item->m_materialCost)
			garrison.setAmount(material.m_material, material.cost);
		Purse::open().fill();

		// Both counters start anew for each item, as the handlers added above go on counting into
		// the same variable.
		int told = redeemed = 0;
		// An item with neither a title nor a hero of its own can't be shown alone and is given one
		// here.
		const bool needsHero = item->title.empty() && item->catID.empty();
		const Ref<PopupDisplayCase> popup = lazy<PopupDisplayCase>().get();
		needsHero ? popup->ShowWithHero(item, "poppy_common", [&] { ++told; }) : popup->Show(item, [&] { ++told; });
		popup->BuyButtonClicked();
		play.takeNotice();
		Interface::reset(); // no hand has gone on from the item before
		item->isCash() ? play.tap("StoreSheet/Panel/Yes") : popup->BuyButtonClicked();
		// One click more than the purchase needs. It must neither redeem nor call back again,
		// which the exact counts below would reveal.
		popup->BuyButtonClicked();
		play.wait(item->isCash() ? 1.1 : 0.05); // a card leads to its first day

		// A contract can name several heroes, parted by colons, and each is redeemed by itself:
		// "a:b:c" has two colons, so 1 + 2 = 3 redemptions are expected. What the seller redeems
		// does not reach these events and counts 0.
		const auto furtherHeroes =
		    item->redeemType == ShopItem::RedeemType::Contract ? std::ranges::count(item->catID, ':') : 0;
		EXPECT_EQ(redeemed, item->redeemType == ShopItem::RedeemType::BySeller ? 0 : 1 + furtherHeroes);
		EXPECT_EQ(told, 1);
		// Only an item that is meant to be remembered may count as bought afterwards; the others
		// stay on sale.
		EXPECT_EQ(item->isBought(), item->isRemembered());
		if (currency != RewardEnum::NONE) {
			EXPECT_EQ(garrison.amount(currency), 0);
		}
		for (const QuestMaterial& material : item->m_materialCost) EXPECT_EQ(garrison.amount(material.m_material), 0);
		ScreenStack::instance().closeAll();
	}
}

// The ticket pays for the first box and leaves the gold alone. The second box costs 5000, so 5100
// falls to 100, and a third is refused.
PLAY(OpensHeroBoxesWithATicketAndThenWithGold) {
	openWithAStore(play);
	GarrsionData& garrison = Player::instance().garrison;
	garrison.setAmount(RewardEnum::CatTicketCommon, 1);
	garrison.setGold(5100);
	showOfferOf(play, "contract.novice");
	play.tap("Offer/Buy");
	play.wait(0.3);
	play.picture("purchase-box");
	play.wait(5);
	// More than five seconds have passed since the first tap, so this one asks again instead of
	// paying, and the next one pays.
	play.tap("Offer/Buy");
	EXPECT_EQ(garrison.amount(RewardEnum::CatTicketCommon), 1) << "the second tap came too late";
	play.tap("Offer/Buy");
	EXPECT_EQ(garrison.amount(RewardEnum::CatTicketCommon), 0);
	// The pointer still lies where the box was paid for. Six more presses there, 0.7 s apart, must
	// not reach a button that sells another.
	for (int taps = 0; taps < 6; ++taps) {
		play.wait(0.7);
		Input::pressPointer();
		play.letGo();
	}
	EXPECT_EQ(garrison.Gold(), 5100) << "a hand that only tapped on where it had paid bought another box";
	play.picture("purchase-box-closed");
	letTheHeroOut(play);
	play.picture("purchase-hero");

	play.tap("Another");
	EXPECT_EQ(garrison.Gold(), 100);
	letTheHeroOut(play);
	play.tap("Another");
	play.wait(0.4);
	play.picture("purchase-another");
	EXPECT_EQ(play.label("GlobalErrorTooltipManager/Message/Bubble"), "You need more gold.");
	// Three heroes were there at the start and two boxes have each brought one.
	EXPECT_EQ(Player::instance().cats.getAllCats().size(), 5u);
	EXPECT_TRUE(play.sees("Prizes/Prize/Hero")) << "who stays";
	play.press(Key::Escape);
	play.wait(1);
	EXPECT_TRUE(ScreenStack::instance().isBaseOnTop());
	EXPECT_EQ(play.find("Garrison")->findAllBelow<Cat>().size(), 5u) << "both have walked into the yard";
}

// The same hero is redeemed twice. On the second round the mark has been removed first, so owning
// the hero already is not what decides. The mark goes by "aurelia", the contract by
// "aurelia_epic".
PLAY(AHeroIsNewUntilTheBookIsRead) {
	openWithAStore(play);
	for (const bool isNew : {true, false}) {
		if (!isNew) Player::instance().notifManager.removeNewCat("aurelia");
		TheRedeemer::RedeemContractWithID("aurelia_epic", ShopDatabase::GetItemByID("CatBoxNovice"),
		                                  ShopDatabase::getContract("specific"));
		letTheHeroOut(play);
		EXPECT_EQ(play.sees("Prizes/Prize/New"), isNew);
		play.picture("purchase-mythic-hero");
		ScreenStack::instance().closeAll();
	}
}

// Plenty of gold isn't enough in either case: it must stay at 30000 when materials are lacking and
// when all 32 beds are taken.
PLAY(SellsNoHeroWithoutABedAndNoUpgradeWithoutMaterials) {
	openWithAStore(play);
	Player& player = Player::instance();
	player.garrison.setGold(30000);
	showOfferOf(play, "upgrade.wood.level2");
	tapBuyTwice(play);
	EXPECT_EQ(player.garrison.Gold(), 30000);
	play.wait(3);
	play.picture("purchase-upgrade");

	while (player.cats.getAllCats().size() < 32) player.cats.GenerateNewCat("poppy_common");
	showOfferOf(play, "contract.elite");
	EXPECT_EQ(play.label("Offer/Hurdle"), "Every bed is taken.");
	// The offer still counts as within reach because its hurdle can be bought away, and so the
	// button leads to the popup for more beds instead of a plain refusal.
	EXPECT_TRUE(PopupDisplayCase::isWithinReach(*ShopDatabase::GetItemByID("contract.elite"))) << "beds are for sale";
	play.tap("Offer/Buy");
	EXPECT_TRUE(play.sees("BuyIceboxLimitPopup"));
	EXPECT_EQ(player.garrison.Gold(), 30000);
	play.press(Key::Escape);
	for (const char* id :
	     {"sku.tw.bundle.starterpack", "sku.tw.outfitbundle.princecharming", "sku.tw.materialbundle.wood"}) {
		showOfferOf(play, id);
		play.picture(joined("purchase-", id));
	}
}

// The VIP level alone adds no beds. Only once there are days left does the text end in the extra
// 8.
PLAY(TheBedsOfAVIPAreCountedWhileDaysRun) {
	openWithAStore(play);
	VIP& vip = Player::instance().vipManager;
	vip.setLevel(1);
	showOfferOf(play, "contract.novice");
	EXPECT_EQ(play.label("Beds/Text"), "3/32");
	vip.addDays(1);
	showOfferOf(play, "contract.novice");
	EXPECT_TRUE(play.label("Beds/Text").ends_with("+8"));
}

PLAY(ASetIsThePlayersWhoHasItsPieces) {
	openWithAStore(play);
	// The price is read before each piece is added, so 55 is expected with no piece and again with
	// one. Only both together make the set the player's own.
	for (const char* piece : {"playercat_outfit_Cupid_White", "playercat_weapon_HeartWand_Red"}) {
		showOfferOf(play, "outfitbundle.valentine");
		EXPECT_EQ(play.label("Offer/Buy/Amount"), "55");
		Player::instance().garrison.addBoughtItem(piece);
	}
	showOfferOf(play, "outfitbundle.valentine");
	EXPECT_EQ(play.label("Offer/Buy/Text"), "Yours already");
}

// Wood is full and red souls have room for 1. The purchase brings 5, so capacity - 1 + 5 =
// capacity + 4: what is paid for may overfill a store.
PLAY(FullStoresLoseNothingThatIsBought) {
	openWithAStore(play);
	GarrsionData& garrison = Player::instance().garrison;
	garrison.setAmount(RewardEnum::Wood, garrison.capacity(RewardEnum::Wood));
	garrison.setAmount(RewardEnum::SoulRed, garrison.capacity(RewardEnum::SoulRed) - 1);
	garrison.setGems(1000);
	showOfferOf(play, "currency.embers.red");
	tapBuyTwice(play);
	EXPECT_EQ(garrison.Gems(), 975);
	EXPECT_EQ(garrison.amount(RewardEnum::SoulRed), garrison.capacity(RewardEnum::SoulRed) + 4);
	endTheCheer(play);

	showOfferOf(play, "sku.tw.materialbundle.wood");
	play.tap("Offer/Buy");
	EXPECT_EQ(play.label("Offer/Message"), "Your stores have no room for more.") << "it would bring nothing";
	EXPECT_FALSE(play.sees("StoreSheet"));
	play.wait(0.4);
	play.picture("purchase-no-room");

	// Room for a single piece of wood is enough for the bundle to be sold again.
	garrison.setAmount(RewardEnum::Wood, garrison.amount(RewardEnum::Wood) - 1);
	play.wait(3);
	play.tap("Offer/Buy");
	EXPECT_TRUE(play.sees("StoreSheet"));
}

PLAY(NamesTheStoresThatMustGrowForAPrice) {
	openWithAStore(play);
	GarrsionData& garrison = Player::instance().garrison;
	// With the wood store at level 9, only the store that is still too small may be named.
	garrison.setWoodLevel(9);
	showOfferOf(play, "upgrade.questboard.level5");
	play.tap("Offer/Buy");
	EXPECT_EQ(play.label("Offer/Message"), "Your stores can't hold that much yet. Upgrade first: Weavery");
	garrison.setWoodLevel(0);
	play.wait(3);
	play.tap("Offer/Buy");
	play.wait(0.4);
	play.picture("purchase-small-stores");

	// Bought materials may lie above the capacity and count towards the price. So the stores are
	// no longer the hurdle, and the gold, now 0, is.
	garrison.setGold(0);
	for (const RewardEnum material : {RewardEnum::Wood, RewardEnum::Cloth}) garrison.addPaid(material, 9000);
	play.wait(3);
	play.tap("Offer/Buy");
	EXPECT_EQ(play.label("Offer/Message"), "You need more gold or materials.")
	    << "what was bought lies beside a full store";
}

PLAY(IsKilledWhileTheStoreHangs) {
	openWithAStore(play);
	showOfferOf(play, "sku.tw.gems.large");
	play.picture("purchase-gems");
	play.tap("Offer/Buy");
	play.wait(0.4);
	play.picture("purchase-store");
	// Leaving the store sheet must lead back to the offer, without buying, so that it can be
	// tapped again.
	play.press(Key::Escape);
	play.wait(1);
	EXPECT_TRUE(play.sees("PopupDisplayCase"));

	// From here the store takes the order but gives no answer, so after a second the gems are
	// still 0. The next play depends on this unfinished purchase.
	LocalStore::instance().troubles.hangs = true;
	play.tap("Offer/Buy");
	play.tap("StoreSheet/Panel/Yes");
	play.wait(1);
	EXPECT_EQ(Player::instance().garrison.Gems(), 0);
}

// Nothing is bought here. The 90 gems come from the purchase left hanging in the play before, once
// the Purchaser is there again.
PLAY_AFTER(IsKilledWhileTheStoreHangs, GetsTheGoodsAtTheNextStart) {
	openWithAStore(play);
	play.picture("purchase-done");
	EXPECT_EQ(Player::instance().garrison.Gems(), 90);
}

PLAY_AFTER(GetsTheGoodsAtTheNextStart, DoesNotGetThemTwiceAndHiresAHeroFromTheBook) {
	openWithAStore(play, "CatDexScene");
	Player& player = Player::instance();
	EXPECT_EQ(player.garrison.Gems(), 90);
	play.tap("Front/Price");
	play.wait(0.4);
	play.picture("purchase-named");
	// The title is read before buying, as the popup is gone by the time the hero can be compared
	// with it.
	const std::string name = play.label("PopupDisplayCase/Panel/Title");
	tapBuyTwice(play);
	letTheHeroOut(play);
	EXPECT_FALSE(play.sees("Another"));
	EXPECT_EQ(player.cats.getAllCats().back()->Name(), name);
	// The named hero costs 30 of the 90 gems, which also shows that the earlier goods weren't
	// handed out a second time.
	EXPECT_EQ(player.garrison.Gems(), 60);
}

// The pointer never moves after it is set on the price, so every press lands wherever the offer
// has put its buttons. A hand that keeps tapping at a steady pace, even 1.9 s apart, must only
// open the offer.
PLAY(WhoeverHasSeenThePriceConfirmsWhereItStood) {
	openWithAStore(play, "CatDexScene");
	GarrsionData& garrison = Player::instance().garrison;
	garrison.setGems(30);
	play.pointAt("Front/Price");
	pressOn(play, 0.7, 1);
	for (const double pause : {0.4, 0.7, 1.1, 1.5, 1.9}) {
		ScreenStack::instance().closeAll(); // under a hand that taps on
		pressOn(play, pause, 8);
		EXPECT_TRUE(play.sees("PopupDisplayCase"));
		EXPECT_EQ(garrison.Gems(), 30) << "each " << pause << " s";
	}
	ScreenStack::instance().closeAll();
	// After a real rest the same spot does buy: one press opens the offer, one asks and one
	// confirms, and the 30 gems are gone.
	play.wait(2);
	pressOn(play, 1.9, 3);
	EXPECT_EQ(garrison.Gems(), 0);
}

PLAY(TheStoreSaysWhenThePurseHoldsEnough) {
	openWithAStore(play);
	Purse::open().pay(Purse::open().cents());
	showOfferOf(play, "sku.tw.gems.large");
	play.picture("purchase-short");
	play.tap("Offer/Buy");
	play.wait(0.4);
	play.picture("purchase-store-short");
	EXPECT_FALSE(play.sees("StoreSheet/Panel/Rest"));
	play.tap("StoreSheet/Panel/Yes");
	EXPECT_TRUE(play.sees("StoreSheet"));

	// The sheet stays open while the purse fills up and must follow it. $7.05 less the price of
	// $6.99 leaves the $0.06 shown as the rest.
	play.skip(TimeSpan::fromDays(21));
	EXPECT_EQ(play.label("StoreSheet/Panel/Purse/Amount"), "$7.05");
	EXPECT_EQ(play.label("StoreSheet/Panel/Rest/Amount"), "$0.06");
	play.tap("StoreSheet/Panel/Yes");
	play.wait(0.5);
	EXPECT_EQ(Player::instance().garrison.Gems(), 90);
}

PLAY(ASubscriptionCanBeLeftToEnd) {
	openWithAStore(play);
	showOfferOf(play, "sku.tw.subscription.doublegoldexp");
	play.tap("Offer/Buy");
	play.tap("StoreSheet/Panel/Yes");
	endTheCheer(play);
	showOfferOf(play, "sku.tw.subscription.doublegoldexp");
	play.picture("purchase-subscribed");
	EXPECT_FALSE(play.sees("Panel/Patron")) << "the next week brings no VIP tokens";
	EXPECT_EQ(play.label("Offer/Renew/Text"), "Don't renew");
	// The label is read anew on each call, so the same question can be asked before and after the
	// renewal is switched off.
	const auto saysThatItRenewsItself = [&play] {
		return play.label("Offer/About").find("Renews itself") != std::string::npos;
	};
	EXPECT_TRUE(saysThatItRenewsItself());
	play.tap("Offer/Renew");
	EXPECT_EQ(play.label("Offer/Renew/Text"), "Renew");
	EXPECT_FALSE(saysThatItRenewsItself());
	play.picture("purchase-last-week");
}
