/*
 * Plays the alchemy kettle, the choice of heroes to give up, and the market's exchange. The tests
 * stock the garrison with round sums, start something through the menus, skip the clock and
 * compare what was spent and gained. The stores, the formula in the kettle and the running
 * exchange are shared state that outlives a closed menu. Starting a formula takes two taps, the
 * first of which only asks, while a finished one is claimed with a single tap.
 * AlchemyGoesOnWhileTheGameIsClosed needs the kettle that AlchemyBrewsAfterTheSecondTap leaves
 * behind.
 */
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "engine/scene/World.h"
#include "hall/alchemy/AlchemyStation.h"
#include "hall/alchemy/Kettle.h"
#include "hall/alchemy/widgets/AlchemyCatSelectPopup.h"
#include "hall/alchemy/widgets/FormulaPrefab.h"
#include "hall/market/Exchange.h"
#include "hall/market/MaterialConverter.h"
#include "tests/play/EnterHall.h"
#include "tests/play/missions/BeginMission.h"

#include <gtest/gtest.h>

namespace {
GarrsionData& stores() { return Player::instance().garrison; }

void enterHallWithGoods(Play& play, DateTime date = DateTime(2027, 3, 3, 12)) {
	// The date is set before the hall is entered, so the game starts on that day. The sums below
	// are what later checks count from, such as 400 wood less 40 giving 360.
	play.setDate(date);
	enterHallAfterLessons(play);
	stores().overwriteLevel(26);
	stores().setGold(50'000);
	for (const RewardEnum kind : {RewardEnum::Metal, RewardEnum::Wood, RewardEnum::Cloth})
		stores().setAmount(kind, 400);
}

void openAt(Play& play, CraftableTab tab, const std::string& formula) {
	lazy<AlchemyStation>()->GoToItem(tab, formula);
	play.wait(0.4);
}

int recruitSpare(const std::string& type) {
	CatCollection& cats = Player::instance().cats;
	const int id = cats.GenerateNewCat(type)->id;
	cats.CatAdded(id);
	// The hero is no favourite, and its id lets a test ask later whether this very hero was given
	// up.
	cats.removeFavorite(id);
	return id;
}

void tapAndWait(Play& play, std::string_view name) {
	play.tap(name);
	play.wait(0.4);
}
} // namespace

PLAY(AlchemyBrewsAfterTheSecondTap) {
	enterHallWithGoods(play);
	play.press(Key::C);
	play.wait(0.4);
	play.picture("alchemy-boosts");

	// The question is withdrawn by another formula, and by closing.
	play.tap("Info/Craft");
	// Going to the second formula and back makes the next tap on Info/Craft a first one again.
	play.tap("FormulaPrefab2");
	play.tap("FormulaPrefab1");
	play.tap("Info/Craft");
	// The first press closes the menu and the second opens it. The tap that follows is the third
	// one on Info/Craft, yet still just asks, so the kettle stays empty.
	play.press(Key::C);
	play.press(Key::C);
	play.tap("Info/Craft");
	EXPECT_FALSE(Kettle::formula());

	play.tap("Info/Craft");
	// The second tap in a row has started the formula and taken its price at once: 50'000 gold
	// less 400, and 400 wood less 40.
	EXPECT_EQ(std::pair(stores().Gold(), stores().amount(RewardEnum::Wood)), std::pair(49'600, 360));
	play.skip(TimeSpan::fromSeconds(20));
	play.picture("alchemy-running");
	play.tap("FormulaPrefab2");
	EXPECT_EQ(play.label("Info/Craft"), "The kettle is full");
	play.quit();
}

PLAY_AFTER(AlchemyBrewsAfterTheSecondTap, AlchemyGoesOnWhileTheGameIsClosed) {
	// Nearly two hours have passed since the game was closed, and the time counts for the kettle.
	play.setDate(DateTime(2027, 3, 3, 14));
	play.open("Game");
	play.wait(1);
	EXPECT_TRUE(play.find("Alchemy/House/New")->active());
	lazy<AlchemyStation>()->Show();
	play.wait(0.4);
	play.picture("alchemy-ready");
	play.tap("FormulaPrefab2");
	play.picture("alchemy-unclaimed");
	// A finished formula keeps the kettle occupied until it is claimed, so another one can't be
	// started.
	EXPECT_EQ(play.label("Info/Craft"), "The kettle is full");
	play.tap("FormulaPrefab1");
	// A single tap is enough here, because claiming asks no question. It empties the kettle.
	play.tap("Info/Craft");
	EXPECT_EQ(play.label("Info/Stock"), "You have 5/5");
	EXPECT_FALSE(Kettle::formula());
}

PLAY(AlchemyHatchesAHeroForThoseGivenUp) {
	enterHallWithGoods(play);
	CatCollection& cats = Player::instance().cats;
	const int poppy = recruitSpare("poppy_common");
	stores().setAmount(RewardEnum::SoulRed, 6);
	openAt(play, CraftableTab::CatEgg, "alch_egg_scorchy_name");
	play.picture("alchemy-eggs");
	tapAndWait(play, "Info/Craft");
	play.tap("AlchemyCatSelectPopup/Panel/Craft");
	play.tap("AlchemyCatSelectPopup/Panel/Craft");
	EXPECT_FALSE(Kettle::formula()) << "nobody is chosen";
	play.wait(2.5);
	play.picture("alchemy-heroes");

	tapAndWait(play, "AlchemyCatSelectPopupCard1");
	play.tap("ChoiceCard1");
	tapAndWait(play, "CatSelect_Popup/Panel/Confirm");
	play.tap("AlchemyCatSelectPopup/Panel/Craft");
	// The first tap on the popup's button asks and takes nobody; the second gives up the hero
	// together with the 6 SoulRed.
	EXPECT_TRUE(cats.getCat(poppy));
	tapAndWait(play, "AlchemyCatSelectPopup/Panel/Craft");
	EXPECT_FALSE(cats.getCat(poppy));
	EXPECT_EQ(stores().amount(RewardEnum::SoulRed), 0);

	// Without gems the purchase leads to the shop and must leave the kettle unfinished.
	stores().setGems(0);
	tapAndWait(play, "Strip/Hurry");
	play.picture("alchemy-hurry");
	tapAndWait(play, "InstantCrafting/Panel/Buy");
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Shop);
	EXPECT_FALSE(Kettle::isReady());
	play.press(Key::Escape);

	stores().setGems(10);
	openAt(play, CraftableTab::CatEgg, "alch_egg_scorchy_name");
	tapAndWait(play, "Info/Craft");
	tapAndWait(play, "InstantCrafting/Panel/Buy");
	EXPECT_EQ(stores().Gems(), 10 - ZevUtil::GetMaxGemCost(4));
	play.tap("Info/Craft");
	// The finished egg is counted in the stores as a SpecialCat material under the hero's name.
	EXPECT_EQ(ZevUtil::getRewardMaterial(RewardEnum::SpecialCat, "scorchy"), 1);
}

PLAY(AlchemyTakesNoHeroTwice) {
	enterHallWithGoods(play);
	// The elements of a braced list are evaluated from left to right, so the ids stand in the
	// order of recruiting.
	const std::vector<int> poppies{recruitSpare("poppy_common"), recruitSpare("poppy_common")};
	Formula formula;
	// Both entries ask for the same type, so the two cards compete for the same two heroes.
	formula.m_mats.assign(2, {.m_type = RewardEnum::SpecialCat, .amount = 1, .id = "poppy"});
	std::vector<int> givenUp;
	const Ref<AlchemyCatSelectPopup> popup = lazy<AlchemyCatSelectPopup>().get();
	// The callback writes into givenUp by reference, so that vector has to outlive the popup's
	// answer.
	popup->Show(formula, {popup.get(), [&](const std::vector<int>& heroIds) { givenUp = heroIds; }});
	play.wait(0.4);

	// A card that is opened again still offers the hero that it holds.
	for (const int card : {1, 2, 1}) {
		tapAndWait(play, joined("AlchemyCatSelectPopupCard", card));
		play.tap("ChoiceCard1");
		tapAndWait(play, "CatSelect_Popup/Panel/Confirm");
	}
	play.tap("AlchemyCatSelectPopup/Panel/Craft");
	play.tap("AlchemyCatSelectPopup/Panel/Craft");
	// Card 1 takes the first poppy, which leaves the second as the first choice on card 2. Opened
	// again, card 1 offers its own hero once more, so the order stays as recruited and neither id
	// appears twice.
	EXPECT_EQ(givenUp, poppies);
}

// A tab selects its first formula even when all of its cards are locked.
PLAY(AlchemyOnlyShowsWhatIsLocked) {
	enterHallWithGoods(play);
	// This replaces the helper's level 26 and lies below the 8 that the card asks for.
	stores().overwriteLevel(3);
	stores().setAmount(RewardEnum::SoulRed, 6);
	play.press(Key::C);
	play.wait(0.4);
	tapAndWait(play, "Shelf/Tabs/Battle");
	play.picture("alchemy-battle");
	tapAndWait(play, "Shelf/Tabs/Eggs");
	tapAndWait(play, "Info/Craft");
	EXPECT_EQ(play.label("Info/Message"), "The alchemists can't make this yet.");
	play.picture("alchemy-locked");
	EXPECT_EQ(play.label("FormulaPrefab1/Lock"), "Unlocks at garrison level 8");
	EXPECT_EQ(play.label("FormulaPrefab1/Costs/FormulaMaterialPrefab2/Amount"), "6") << "one can save for it";

	tapAndWait(play, "Info/Preview");
	play.waitFor("CatPopup");
	play.wait(0.5);
	play.picture("alchemy-hero-preview");
	play.press(Key::Escape);
	openAt(play, CraftableTab::PetPlushies, "alch_pet_ken_name");
	tapAndWait(play, "Info/Preview");
	play.waitFor("PlayerCatPopup");
	play.wait(0.5);
	play.picture("alchemy-pet-preview");
}

PLAY(AlchemySewsAPetThatWasEarned) {
	enterHallWithGoods(play);
	Player::instance().stats().mainhall.touchedFlame = 5;
	// The count was written straight into the statistics, without a touch of the flame. The game
	// has to notice by itself, within this moment, that the pet's formula is earned.
	play.wait(0.1);
	EXPECT_TRUE(Player::instance().notifManager.hasUnlockedAlchemyFormulaNotif("alch_pet_ruu_name"));
	play.wait(2.5);

	stores().setAmount(RewardEnum::Red_Plushi, 3);
	stores().setAmount(RewardEnum::RareCloth, 10);
	openAt(play, CraftableTab::PetPlushies, "alch_pet_ruu_name");
	play.picture("alchemy-pets");
	play.tap("Info/Craft");
	play.tap("Info/Craft");
	play.skip(TimeSpan::fromHours(4));
	play.tap("Info/Craft");
	EXPECT_TRUE(stores().hasUnlockedAlchemyOutfit("ruu_epic"));
	// The pet arrives in an outfit box, which takes one tap to open and one to put away, with 1.6
	// seconds before each.
	for (int tap = 0; tap < 2; ++tap) {
		play.wait(1.6);
		play.tap("OutfitBox/Around");
	}
	play.wait(1);
	EXPECT_EQ(play.label("AlchemyGuildLeaderBox/Panel/Pet/Name"), "Plush Ruu");
	play.picture("alchemy-new-pet");
}

PLAY(AlchemyHandsOverAnEggWhoseSeasonHasEnded) {
	enterHallWithGoods(play, DateTime(2027, 8, 4, 23));
	for (const RewardEnum kind : {RewardEnum::Summer_Melon, RewardEnum::Summer_Shell, RewardEnum::Summer_SunScreen})
		stores().setAmount(kind, 600);
	openAt(play, CraftableTab::CatEgg, "alch_egg_coral_name");
	play.picture("alchemy-season");
	play.tap("Info/Craft");
	play.tap("Info/Craft");
	// The formula was started at 23:00 on 4 August, so it is now 01:00 on the 5th and the season
	// is over.
	play.skip(TimeSpan::fromHours(2));
	// Cards that aren't live are left out of the count, and a card belongs to a season when its
	// formula has an event name. The one in the kettle must be the last of them.
	EXPECT_EQ(std::ranges::count_if(
	              World::findAll<FormulaPrefab>(),
	              [](Ref<FormulaPrefab> card) { return card->isLive() && !card->getFormula()->m_eventName.empty(); }),
	          1)
	    << "midnight takes the season's eggs away, but not the one in the kettle";
	// Info/Craft isn't tapped again: closing the menu and opening it anew is enough to hand over
	// the finished egg.
	play.press(Key::Escape);
	play.press(Key::C);
	EXPECT_EQ(ZevUtil::getRewardMaterial(RewardEnum::SpecialCat, "coral"), 1);
}

PLAY(MarketExchangesAfterAWait) {
	enterHallWithGoods(play);
	stores().setAmount(RewardEnum::RareCloth, 4);
	const Mission& mission = beginMission("market_first");
	play.drag("Fortress", {1300, 0});
	play.wait(1);
	play.picture("market-yard");
	tapAndWait(play, "Market/Stall");

	// Asking for what is offered moves the offer on to gold, at gold's rate.
	play.tap("Give/Goods/MarketChoice6");
	play.tap("Get/Goods/MarketChoice6");
	play.tap("Choose/More");
	play.tap("Choose/More");
	EXPECT_EQ(play.label("Choose/From"), ZevUtil::displayNumber(10'000));
	play.picture("market-choose");
	play.tap("Choose/Start");
	// The 10'000 gold leave the stores at the start. They buy 2 RareCloth, which arrive with the
	// claim and raise the 4 in stock to 6.
	EXPECT_EQ(stores().Gold(), 40'000);
	play.skip(TimeSpan::fromMinutes(10));
	play.picture("market-running");
	EXPECT_FALSE(play.sees("Running/Claim"));

	play.press(Key::Escape);
	// Together with the ten minutes above this makes half an hour, after which the exchange is
	// ready and the stall is marked, even with the menu closed.
	play.skip(TimeSpan::fromMinutes(20));
	EXPECT_TRUE(play.sees("Market/Stall/New"));
	tapAndWait(play, "Market/Stall");
	play.tap("Running/Claim");
	EXPECT_EQ(stores().amount(RewardEnum::RareCloth), 6);
	EXPECT_EQ(mission.m_currentAmount, 1);

	ASSERT_TRUE(RunningExchange::start({RewardEnum::Gold, RewardEnum::RareCloth, 2}));
	// One place is left for 2 RareCloth. The claim must pay in full and so ends one above the
	// capacity, instead of cutting the gain to what fits.
	stores().setAmount(RewardEnum::RareCloth, stores().capacity(RewardEnum::RareCloth) - 1);
	play.skip(TimeSpan::fromMinutes(30));
	play.tap("Running/Claim");
	EXPECT_EQ(play.label("Gain/Up/Amount"), "<b>+</b>2");
	EXPECT_EQ(stores().amount(RewardEnum::RareCloth), stores().capacity(RewardEnum::RareCloth) + 1)
	    << "the stores have filled up meanwhile, but this was paid for";
	EXPECT_EQ(play.label("Choose/Hint"), "Your stores have no room for more.") << "the same goods stay chosen";
	// Opening the stall afresh drops the kept choice and returns to the one it starts with.
	play.press(Key::Escape);
	tapAndWait(play, "Market/Stall");
	play.tap("Choose/More");
	EXPECT_EQ(std::pair(play.label("Choose/From"), play.label("Choose/To")),
	          std::pair(std::string("5"), std::string("3")))
	    << "metal for wood";
	play.tap("Give/Goods/MarketChoice4");
	EXPECT_EQ(play.label("Choose/Hint"), "You have too little of this to trade.");
}

PLAY(ANoticeToComeSpeaksTheLanguageOfTheLastVisit) {
	enterHallWithGoods(play);
	// The exchange starts, and its notice is due, before the German texts are loaded. Once the
	// game has been opened again the notice must be in German, so a text fixed at the start of the
	// exchange would fail here.
	ASSERT_TRUE(RunningExchange::start({RewardEnum::Metal, RewardEnum::Gold, 2}));
	Assets::open(Assets::deliveryFolder() / "loc_ger");
	for (const Ref<TextFile>& sheet : Assets::all<TextFile>("text/GER")) ReadXML::LoadOneXMLFile(*sheet);
	play.open("Game");
	play.wait(1);
	const auto& notices = Player::instance().notifManager.localNotifications;
	const auto notice = std::ranges::find(notices, PushNotifEnum::MaterialConverter, &NotificationWrapper::Id);
	// The assertion ends the test when there is no such notice, before the iterator is
	// dereferenced.
	ASSERT_NE(notice, notices.end());
	EXPECT_EQ(notice->Message, "Der Markt hat Wort gehalten. Deine Waren liegen bereit.");
}
