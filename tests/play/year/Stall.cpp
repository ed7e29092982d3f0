/*
 * Does the player's shopping by pressing tiles and buttons as they are named on the screen. Wishes
 * tells how much gold to hold back, the Temper what the player cares for, and goHome ends a visit
 * so that the next habit can start from the hall. buyBargains goes another way: it buys through
 * ShopItem itself and takes its list from the diary, to which it writes the rest back.
 */
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/base/Files.h"
#include "engine/base/Random.h"
#include "heroes/IceboxLimit.h"
#include "shop/ShopDatabase.h"
#include "tests/play/year/Diary.h"
#include "tests/play/year/Gamer.h"
#include "tests/play/year/Habits.h"
#include "tests/play/year/Wishes.h"

namespace {
bool openTab(Gamer& gamer, std::string_view tab) {
	return gamer.press("Places/Shops") && gamer.press(joined("Shop/Tabs/", tab));
}

bool buy(Gamer& gamer, const std::string& tile) {
	if (!gamer.isWithinReach(tile) || !gamer.press(tile)) return false;
	// Remembered before the windows that follow are put away, so that the presses there don't
	// change the answer.
	const bool isBought = gamer.pressTwice("Offer/Buy");
	gamer.watch(2);
	if (Gamer::windowInFront() == "BuyIceboxLimitPopup") gamer.press("Offer/Buy");
	gamer.returnTo("Shop");
	return isBought;
}

// Says yes where the purse holds enough, and else puts the store's question away.
void buyForMoney(Gamer& gamer, const std::string& tile) {
	if (!gamer.sees(tile) || gamer.sees(tile + "/Owned") || !gamer.press(tile)) return;
	gamer.press("Offer/Buy");
	if (gamer.press("StoreSheet/Panel/Yes")) gamer.watch(4);
}
} // namespace

void buildUp(Gamer& gamer) {
	if (ZevUtil::getUpgradeList().empty()) return; // the player knows the builders' prices
	if (!openTab(gamer, "Upgrades")) return gamer.goHome();
	// A purchase can change the display, so the search starts over: 0 becomes 1 by the loop's own
	// step. It ends at the first number that isn't to be seen.
	for (int tile = 1; gamer.sees(joined("DisplayCase", tile)); ++tile) {
		if (buy(gamer, joined("DisplayCase", tile))) tile = 0;
	}
	gamer.goHome();
}

// Tickets at once. Gold is for the builders and for ranks, but for the first dozen heroes and for what is left over;
// gems are for boxes while there is somebody to meet in them.
void recruit(Gamer& gamer) {
	// openTab presses that tab too, so the count rises with each visit and a third call returns
	// here.
	constexpr int visits = 2;
	if (gamer.pressesOf("Shop/Tabs/Heroes") == visits) return;
	const CatCollection& heroes = Player::instance().cats;
	const bool needsHands = heroes.getAllCatsIDs().size() < 12;
	const bool savesGems =
	    gamer.temper().looksForBargains || heroes.getNewBoxCatByRarity(CatSettings::Grade::Mythic).empty();
	// Taken once for the visit, while price and purse are read again before each purchase.
	const int savings = Wishes::goldToSave();
	if (!openTab(gamer, "Heroes")) return gamer.goHome();
	for (int box = 3; box > 0; --box) {
		const std::string tile = joined("BigDisplayCase", box);
		const auto affords = [&] {
			const int price = gamer.number(tile + "/Buy/Amount"), purse = gamer.number("Bar/Gold/Amount");
			// Gems are judged by savesGems alone; whether there are enough of them is left to buy,
			// which refuses a tile out of reach.
			if (gamer.showsPicture(tile + "/Buy/Icon", "Gem")) return !savesGems;
			if (!gamer.showsPicture(tile + "/Buy/Icon", "Gold")) return true;
			if (box == 1) return needsHands;
			// With savings of 2000, a price of 500 and dearest goals of 4000, the smaller of 5000
			// and 4000 counts, so 4001 gold is enough. The second bound lets gold go once there is
			// more than the goals could take.
			return purse > std::min(savings + 6 * price, Wishes::dearestGoals());
		};
		// The beds are looked at after a purchase, since the hero just bought may have taken the
		// last one.
		while (affords() && buy(gamer, tile) && !IceboxLimit().IsNextCatOverLimit(0)) {
		}
	}
	gamer.goHome();
}

void openOutfitBoxes(Gamer& gamer) {
	if (Player::instance().garrison.OutfitBoxShards() == 0) return;
	if (gamer.press("Places/Shops") && gamer.press("Arrows/Next") && gamer.press("ExclusiveShop/Tabs/Outfits")) {
		// The icon is checked again for each box, so that buying ends when the next one no longer
		// costs shards.
		while (gamer.hasTime() && gamer.showsPicture("Box/Buy/Icon", "OutfitBoxShard") && gamer.press("Box/Buy")) {
			gamer.pressTwice("Offer/Buy");
			gamer.watch(2);
			if (!gamer.returnTo("ExclusiveShop")) return;
		}
	}
	gamer.goHome();
}

void buyAnything(Gamer& gamer) {
	if (!openTab(gamer, "Upgrades")) return gamer.goHome();
	int tiles = 0;
	while (gamer.sees(joined("DisplayCase", tiles + 1))) ++tiles;
	if (gamer.press(joined("DisplayCase", Random::shared().range(1, tiles + 1)))) gamer.pressTwice("Offer/Buy");
	gamer.goHome();
}

void spendPocketMoney(Gamer& gamer) {
	// Goes home after each card, as the way to the next one starts at the shops again.
	for (const char* card : {"PackCard2", "PackCard1"}) {
		if (gamer.press("Places/Shops") && gamer.press("Arrows/Next") && gamer.press("ExclusiveShop/Tabs/Cards"))
			buyForMoney(gamer, card);
		gamer.goHome();
	}
	constexpr const char* fairPack = "TallDisplayCase3"; // smaller ones give less for the money
	if (openTab(gamer, "Gems")) buyForMoney(gamer, fairPack);
	gamer.goHome();
}

// Whatever shelf it stands on.
void buyBargains(Gamer& gamer) {
	Diary diary = Diary::read(Files::dataFolder());
	if (diary.pages().empty()) return;
	std::vector<std::string> bargains = diary.pages().back().bargains;
	// Taken by reference, because clearing a bargain has to change the list that is written back.
	// One that can't be had now keeps its ID.
	for (std::string& bargain : bargains) {
		if (bargain.empty()) continue;
		const Ref<ShopItem> item = ShopDatabase::GetItemByID(bargain);
		if (!item->canPay() || item->isOwnedAlready() || item->lacksRoom()) continue;
		item->Buy();
		gamer.watch(1);
		if (item->isCash()) gamer.press("StoreSheet/Panel/Yes");
		gamer.watch(2);
		gamer.goHome();
		bargain.clear();
	}
	diary.noteBargains(bargains);
	diary.write(Files::dataFolder());
}
