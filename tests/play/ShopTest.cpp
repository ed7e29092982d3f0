/*
 * Plays through the shop as it is reached from the hall: its tabs and marks, buying, running short
 * of money, the arrows between shops and the ways in from other windows. The tests set the
 * player's data directly, then tap and press keys, and read the outcome both from the screen and
 * from that data. Which tab is open is told by a tile that can be seen on it.
 */
#include "app/popups/NewsPopup.h"
#include "app/popups/NewsShopifyLinkText.h"
#include "core/Player.h"
#include "engine/interface/Focus.h"
#include "engine/scene/Scenes.h"
#include "frame/StateManager.h"
#include "frame/screens/ScreenStack.h"
#include "quests/reputation/ReputationMenu.h"
#include "rewards/CurrencyDisplay.h"
#include "shop/Purchaser.h"
#include "shop/ShopDatabase.h"
#include "shop/screen/ShopManager.h"
#include "tests/play/EnterHall.h"
#include "tests/play/TileOf.h"
#include "tests/play/exclusive/Buying.h"

#include <gtest/gtest.h>

namespace {
GarrsionData& openTheHallForShopping(Play& play) {
	play.open("Game");
	Purchaser::instance();
	play.wait(0.5);
	// A reference to the live data, so gold or a level that a test sets on it counts from the next
	// tap.
	return Player::instance().garrison;
}

// Which tells the tab that is open.
bool isOnSale(Play& play, std::string_view title) { return !tileOf(play, title).empty(); }

// The wait is part of the helper, as the message needs a moment to appear after the tap that
// caused it.
std::string shopMessage(Play& play) {
	play.wait(0.4);
	return play.label("GlobalErrorTooltipManager/Message/Bubble");
}

// The cheer has to be ended here, as callers go straight on to tap the next tile.
void buyFromTile(Play& play, std::string_view tile) {
	play.tap(tile);
	payInPopup(play);
	endTheCheer(play);
}

// Where the text is laid out isn't known, so the canvas is searched in steps of 40 by 10 and the
// first point on the link is clicked. A link has to be at least 40 wide and 10 high to be sure of
// being hit; if none is, nothing is clicked and the caller's checks have to show it.
void clickTheStoreLink(TextOpenLink& text) {
	text.object()->find<Label>()->setText("<link=store>To the shop</link>");
	for (Vec2 point; point.y < 1080; point.y += 10) {
		for (point.x = 0; point.x < 1920; point.x += 40) {
			if (text.object()->find<Label>()->linkAt(point) == "store") return text.clicked(point);
		}
	}
}

// A second shop for the arrows to lead to.
struct NeighbourShop : PopupInstantiator {
	// A closed shop answers false before the base class shows anything, and that answer sends the
	// arrows on to the next shop.
	bool Show(const std::string& tab) override { return isOpenToday && PopupInstantiator::Show(tab); }
	bool ShowNotification() override { return hasNews; }
	bool isOpenToday = true, hasNews = false;

	FIELDS(NeighbourShop)
};
} // namespace

LISTED(NeighbourShop)

PLAY(ShopShowsEveryTab) {
	GarrsionData& garrison = openTheHallForShopping(play);
	garrison.setGold(6000);
	garrison.setAmount(RewardEnum::CatTicketRare, 2);
	garrison.setAmount(RewardEnum::Wood, 100);
	garrison.addBoughtItem("upgrade.sleephall.level1");
	garrison.overwriteLevel(20); // there are guilds that take tokens
	play.tap("Places/Shops");
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Shop);
	play.tap("Tabs/Heroes");
	EXPECT_TRUE(play.sees(tileOf(play, "Elite Box") + "/New"));
	EXPECT_FALSE(play.sees(tileOf(play, "Hero's Box") + "/New")) << "too dear";
	play.tap("Tabs/Gems");
	// One title for each tab, in the order of the tabs, so that a press of Right between two
	// titles moves on by exactly one.
	for (const char* title :
	     {"Gems", "Red Embers", "Level Boosters", "Whiskers Tokens", "Novice's Box", "Fortress 3", "Gold"}) {
		play.wait(0.5);
		play.picture(joined("shop-", title));
		EXPECT_TRUE(isOnSale(play, title)) << title;
		play.press(Key::Right);
	}
	EXPECT_EQ(play.label(tileOf(play, "Gems") + "/Buy/Words"), "$0.99");

	play.tap("Tabs/Heroes");
	EXPECT_EQ(play.label(tileOf(play, "Elite Box") + "/Buy/Amount"), "2") << "the tickets in hand";
	for (const char* tab : {"Heroes", "Tokens"}) {
		play.tap(joined("Tabs/", tab));
		play.wait(0.3);
		// While a control has the focus, the arrow keys move the focus; without one they turn the
		// tabs, as in the loop above. That is why the focus is cleared after each round.
		Focus::set(play.find(joined("Tabs/", tab))->find<Control>(), true);
		play.press(Key::Right);
		EXPECT_TRUE(Focus::control()->object()->isUnder(*play.find("Counter"))) << tab;
		Focus::set({});
	}
	Focus::set(play.find("Tabs/Heroes")->find<Control>(), true);
	// Each key starts from where the one before it ended: up from the tab, along the top row to
	// the right, and one step back.
	for (const auto& [key, reached] : {std::pair{Key::Up, "Arrows/Before"},
	                                   {Key::Right, "Arrows/Next"},
	                                   {Key::Right, "Shop/Sunflowers"},
	                                   {Key::Right, "Bar/Gold/More"},
	                                   {Key::Left, "Shop/Sunflowers"}}) {
		play.press(key);
		EXPECT_EQ(Focus::control()->object(), play.find(reached));
	}
	Focus::set({});
	play.tap("Tabs/Heroes");
	play.press(Key::Left);
	EXPECT_TRUE(isOnSale(play, "Whiskers Tokens"));
	play.tap("Bar/Gold/More");
	EXPECT_TRUE(isOnSale(play, "Gold"));

	play.tap("Tabs/Upgrades");
	play.tap("Banner/Bag");
	play.wait(0.4);
	play.picture("shop-bag");
	EXPECT_TRUE(play.sees("ResourceInventory")) << "what an upgrade asks for is counted here";
	play.press(Key::Escape);
	// S works both ways: here it closes the shop, and below it opens it from the hall, at the gems
	// and not at the upgrades seen last.
	play.press(Key::S);
	EXPECT_TRUE(ScreenStack::instance().isBaseOnTop());
	play.open("Game");
	play.wait(0.5);
	play.press(Key::S);
	EXPECT_TRUE(isOnSale(play, "Gems"));
}

PLAY(ShopListsWhatBelongsOnEachTab) {
	play.open("Game");
	for (const Ref<ShopItem>& item : Assets::all<ShopItem>()) {
		if (item->tabType == TabType::None) continue;
		// A count of exactly 1 catches an item that its tab leaves out as well as one that is
		// listed twice. Items without a tab were skipped above.
		EXPECT_EQ(std::ranges::count(ShopDatabase::LoadItemsByTabType(item->tabType), item), 1) << item->id();
		EXPECT_NE(item->getCaption(), "") << item->id();
	}
}

PLAY(ShopSellsGemsOnlyAfterTheTutorial) {
	enterHallDuringLessons(play);
	play.wait(0.5);
	play.tap("Places/Shops");
	EXPECT_TRUE(isOnSale(play, "Fortress 2"));
	EXPECT_FALSE(play.sees("Tabs/Gems"));
	// From the upgrades the first press leads to the gold and the second round to the beginning,
	// which is the embers as long as the gems are hidden.
	play.press(Key::Right);
	play.press(Key::Right);
	EXPECT_TRUE(isOnSale(play, "Red Embers"));
	play.press(Key::Escape);

	Player::instance().tutManager.m_isTutorial = false;
	play.press(Key::S);
	EXPECT_TRUE(play.sees("Tabs/Gems"));
	EXPECT_TRUE(isOnSale(play, "Gems"));
	EXPECT_FALSE(play.sees("Tabs/Tokens")) << "no guild takes them yet";
}

PLAY(AnUpgradeGivesWayToTheNextAndChangesTheYard) {
	GarrsionData& garrison = openTheHallForShopping(play);
	// Just what the two upgrades below cost together, so the purse ends at 0 and the mark for
	// affordable goods has to go.
	garrison.setGold(6000);
	play.tap("Places/Shops");
	play.tap("Tabs/Upgrades");
	EXPECT_TRUE(play.sees("Tabs/Upgrades/New"));
	EXPECT_TRUE(isOnSale(play, "Weavery 2")) << "its store is needed before it can weave";
	buyFromTile(play, tileOf(play, "Fortress 2"));
	EXPECT_TRUE(isOnSale(play, "Fortress 3"));
	buyFromTile(play, tileOf(play, "Quest Board 2"));
	EXPECT_EQ(garrison.Gold(), 0);
	EXPECT_FALSE(play.sees("Tabs/Upgrades/New")) << "the others are too dear";
	// Levels count from 0, so the board sold as number 2 has level 1.
	EXPECT_EQ(garrison.QuestBoardLevel(), 1);

	play.tap("Shop/Close");
	play.waitFor("CottageWithGarden");

	// Hands over all upgrades without payment, which leaves the tab nothing to sell.
	for (const Ref<ShopItem>& upgrade : ShopDatabase::LoadItemsByTabType(TabType::Upgrade))
		garrison.addBoughtItem(upgrade->id());
	CurrencyDisplay::GoToShop(TabType::Upgrade);
	play.wait(0.5);
	play.picture("shop-sold-out");
	EXPECT_TRUE(play.sees("SoldOut"));
}

PLAY(APackIsSoldOnce) {
	openTheHallForShopping(play);
	CurrencyDisplay::GoToShop(TabType::Cats);
	play.tap("Banner/Offer");
	play.wait(0.4);
	play.tap("Offer/Buy");
	play.wait(0.4);
	play.tap("StoreSheet/Panel/Yes");
	for (int taps = 0; taps < 2; ++taps) { // out of the box, and away
		play.wait(2);
		play.tap("Around");
	}
	play.wait(2);
	play.picture("shop-pack-bought");
	// The purchase has to reach the player's data and also take the banner away, so that the pack
	// can't be opened from there again.
	EXPECT_TRUE(Player::instance().m_hasBoughtStarterPack);
	EXPECT_FALSE(play.sees("Banner/Offer"));
}

PLAY(AShortageLeadsToItsTab) {
	GarrsionData& garrison = openTheHallForShopping(play);
	garrison.setGold(0);
	garrison.setGems(0);
	play.tap("Places/Roster");
	play.waitFor("Capacity/More");
	play.wait(1);
	play.tap("Capacity/More");
	play.wait(0.6);
	// The shortage arises outside the shop, so the shop has to open by itself, at the tab for what
	// is missing. Further down the same happens within the shop, where only the tab changes.
	play.tap("Offer/Buy");
	play.waitFor("Shop");
	EXPECT_EQ(shopMessage(play), "You need more gems.");
	play.picture("shop-short-of-gems");
	EXPECT_TRUE(isOnSale(play, "Gems"));

	play.tap("Tabs/Heroes");
	play.tap(tileOf(play, "Novice's Box"));
	play.wait(0.4);
	play.tap("Offer/Buy");
	EXPECT_EQ(shopMessage(play), "You need more gold.");
	EXPECT_TRUE(isOnSale(play, "Gold"));
	play.tap("Bar/Gems/More");

	// However often the tab was changed, one Escape leads out of the shop. Opening the scene anew
	// then shows that the request for the shop isn't kept.
	play.press(Key::Escape);
	play.wait(2);
	EXPECT_TRUE(ScreenStack::instance().isBaseOnTop());
	EXPECT_EQ(Scenes::activeName(), "Game");
	play.open("Game");
	EXPECT_FALSE(play.sees("Shop")) << "it was wanted only once";
}

PLAY(TooFewGemsForBedsAreTold) {
	GarrsionData& garrison = openTheHallForShopping(play);
	garrison.setGems(0);
	CurrencyDisplay::GoToShop(TabType::Cats);
	play.tap(tileOf(play, "Novice's Box"));
	play.wait(0.4);
	play.tap("Beds/More");
	play.wait(0.4);
	play.tap("BuyIceboxLimitPopup/Panel/Offer/Buy");
	EXPECT_EQ(shopMessage(play), "You need more gems.");
	play.picture("shop-short-for-beds");
	// Unlike a shortage at the box itself, this one doesn't lead to the gems: the beds popup goes,
	// and the box it was opened from is on top again.
	EXPECT_EQ(ScreenStack::instance().top()->object()->name(), "PopupDisplayCase");
}

PLAY(ArrowsPassOverAShopThatIsClosed) {
	openTheHallForShopping(play);
	ShopManager& shops = *ShopManager::instance;
	const Ref<NeighbourShop> second = Object::make("Second")->add<NeighbourShop>();
	const Ref<NeighbourShop> third = Object::make("Third")->add<NeighbourShop>();
	// Keeps only the first shop, so the ring is known: the shop itself, second, third, and back to
	// the start.
	shops.m_shops.resize(1);
	shops.m_shops.push_back({ShopManager::ShopType::ExclusiveShop, second});
	shops.m_shops.push_back({ShopManager::ShopType::EventShop, third});
	third->hasNews = true;
	play.tap("Places/Shops");
	play.wait(0.5);
	play.picture("shop-arrows");
	// Before the first shop comes the last of the ring, third, which has the news; the next one is
	// second, which has none.
	EXPECT_TRUE(play.sees("Arrows/Before/New"));
	EXPECT_FALSE(play.sees("Arrows/Next/New"));

	third->isOpenToday = false;
	play.tap("Arrows/Before");
	EXPECT_TRUE(second->isShowing());
	EXPECT_FALSE(play.sees("Shop"));
	// With third closed, both directions lead from second to the first shop.
	shops.ArrowButton(true);
	EXPECT_FALSE(second->isShowing());
	EXPECT_TRUE(play.sees("Shop"));
}

PLAY(TheGuildsLeadToTheShopAndTheNewsIsClosedByItsLink) {
	openTheHallForShopping(play);
	Player::instance().garrison.overwriteLevel(20);
	lazy<ReputationMenu>()->Show();
	play.wait(0.6);
	play.picture("shop-link-of-the-guilds");
	play.tap("BuyTokens");
	EXPECT_TRUE(isOnSale(play, "Whiskers Tokens"));
	play.press(Key::Escape);

	lazy<NewsPopup>()->Show();
	play.wait(1);
	// Escape has closed the shop by now, so the last check below tells whether the link opens it
	// again. It must only close the news.
	clickTheStoreLink(*play.find("NewsPopup")->findBelow<TextOpenLink>());
	EXPECT_FALSE(play.sees("NewsPopup"));
	EXPECT_FALSE(play.sees("Shop"));
}
