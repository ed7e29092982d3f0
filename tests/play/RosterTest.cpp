/*
 * Plays the roster: leafing, sorting, searching, renaming, dismissing, evolving, boosting and
 * giving presents to heroes, and buying room for more. enterRosterWith leads there with heroes of
 * known ids; helpers then read what the page shows, and the tests compare it with the collection
 * and stores of the Player singleton. Cards count from 1 and hero ids from 0, so in the first
 * order RosterCard5 is hero 4. Risky buttons ask at the first tap and act at the second, so the
 * number of taps and the waits between them are part of what is tested.
 */
#include "core/Player.h"
#include "core/scenes/SceneMessenger.h"
#include "engine/base/Random.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "engine/scene/Scenes.h"
#include "heroes/definitions/CatType.h"
#include "heroes/roster/BuyIceboxLimitPopup.h"
#include "heroes/roster/IceboxCatCard.h"
#include "heroes/roster/IceboxInfo.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

namespace {
CatCollection& ownedHeroes() { return Player::instance().cats; }

// The three first heroes, and these after them from id 3 on.
void enterRosterWith(Play& play, std::initializer_list<std::string> more) {
	// The heroes are generated before the roster opens, so it already shows them. A number after
	// the type, as in "aurelia_rare 7", is the hero's level.
	play.open("Game");
	for (const std::string& type : more) ownedHeroes().GenerateNewCat(type);
	play.wait(0.5);
	play.tap("Places/Roster");
	play.waitFor("RosterCard1");
	play.wait(1.5);
}

// Lists the ids in the order of the cards and skips cards that aren't live, so a page without
// heroes gives an empty list.
std::vector<int> heroesOnPage(Play& play) {
	std::vector<int> ids;
	for (const auto& card : play.find("Board/Cards")->findAllBelow<IceboxCatCard>()) {
		if (card->isLive()) ids.push_back(card->m_catID);
	}
	return ids;
}

Ref<IceboxInfo> heroDetails(Play& play) { return play.find("Board/Info")->find<IceboxInfo>(); }

void renameHero(Play& play, const std::string& name) {
	play.tap("Details/Name");
	play.press(Key::End);
	// A name holds at most 20 characters, so 20 presses from the end empty the field whatever was
	// in it.
	for (int letter = 0; letter < 20; ++letter) play.press(Key::Backspace);
	if (!name.empty()) Input::type(name);
	play.wait(0.1);
	play.press(Key::Enter);
}

// Gives the message 0.4 s to appear. It covers all screens, so it is found whichever popup raised
// it.
std::string messageOverAll(Play& play) {
	play.wait(0.4);
	return play.label("GlobalErrorTooltipManager/Message/Bubble/Text");
}

// The active scene changes before its screen is ready for taps, hence the extra wait.
void untilScene(Play& play, const std::string& scene) {
	play.waitUntil(scene, [&] { return Scenes::activeName() == scene; });
	play.wait(1.5);
}
} // namespace

// Ten heroes on pages of eight: 0 to 7 on the first page, 8 and 9 on the second. Sorting,
// searching and filtering then change what the pages hold, and the details must follow.
PLAY(RosterIsLeafedSortedAndSearched) {
	enterRosterWith(play, {"barley_common 4", "aurelia_rare 7", "nome_common1 2", "sigrun_epic 10", "cassio_common",
	                       "dewie_common 9", "knight_common"});
	EXPECT_EQ(play.label("Board/Sort"), "In the yard");
	EXPECT_EQ(play.label("Capacity/Amount"), "10/32");
	EXPECT_EQ(heroesOnPage(play), (std::vector{0, 1, 2, 3, 4, 5, 6, 7}));
	play.tap("RosterCard5");
	play.wait(0.5);
	play.picture("roster");
	EXPECT_EQ(heroDetails(play)->catID, 4);

	play.tap("Details/Gifts/Trait");
	EXPECT_TRUE(play.sees("Edges/Bubble"));
	play.press(Key::Right);
	EXPECT_EQ(play.label("Pager/Index"), "2/2");
	EXPECT_EQ(heroDetails(play)->catID, 8);
	EXPECT_FALSE(play.sees("Edges/Bubble")) << "it explained another hero's trait";
	play.tap("Board/Sort");
	// Highest level first. Heroes 7 and 9 were made without a level and fall to the end, while
	// hero 8 with level 9 moves to the first page. The page itself doesn't change.
	EXPECT_EQ(heroesOnPage(play), (std::vector{7, 9})) << "by level, on the same page";
	play.tap("Board/Sort");
	play.tap("Pager/Left");
	EXPECT_EQ(heroesOnPage(play).front(), 9);
	// Two taps before and three now go once round the five orders, back to the first.
	for (int press = 0; press < 3; ++press) play.tap("Board/Sort");
	EXPECT_EQ(play.label("Board/Sort"), "In the yard");
	EXPECT_NE(heroesOnPage(play).front(), 0) << "the orders before still count among equals";

	play.type("Board/Search", "BRA");
	// Case doesn't matter: "BRA" finds "Bram", who is hero 0.
	EXPECT_EQ(heroesOnPage(play), (std::vector{0, 9}));
	play.press(Key::Enter);
	play.tap("Board/Rarity");
	EXPECT_EQ(heroesOnPage(play), (std::vector{0, 9}));
	play.tap("Board/Rarity");
	play.wait(0.3);
	play.picture("nobody");
	// The second rarity fits neither match. An empty list still counts as one page, and the
	// details go away.
	EXPECT_EQ(play.label("Pager/Index"), "1/1");
	EXPECT_TRUE(heroesOnPage(play).empty());
	EXPECT_FALSE(play.sees("Info/Details"));

	play.press(Key::Escape);
	untilScene(play, "Game");
	play.tap("Grounds/Fortress");
	untilScene(play, "IceboxScene");
	// The filter isn't kept when the roster is left and entered again.
	EXPECT_EQ(play.label("Board/Rarity"), "All");
}

// Each typed name is paired with the one to be kept. Spaces at the ends are cut, a blank name
// brings back the hero's own, markup and quotes stay as plain text, and 10000 letters are cut to
// 20.
PLAY(RosterTakesAnyName) {
	enterRosterWith(play, {});
	const Ref<Label> onCard = play.find("RosterCard1/Card/Name")->find<Label>();
	const std::pair<std::string, std::string> names[] = {
	    {"  Sir Paws ", "Sir Paws"},
	    {"   ", "Bram"},
	    {"<size=900>Big", "<size=900>Big"},
	    {"", "Bram"},
	    {"The \"Boss\" \\", "The \"Boss\" \\"},
	    {"Мурзик 猫ねこ", "Мурзик 猫ねこ"},
	    {std::string(10000, 'W'), std::string(20, 'W')},
	};
	for (const auto& [typed, kept] : names) {
		renameHero(play, typed);
		EXPECT_EQ(ownedHeroes().getCat(0)->Name(), kept);
		EXPECT_EQ(play.label("Details/Name/View/Text"), kept);
		// The first four bytes only, as the card may shorten a long name. For the Cyrillic one
		// that is two letters.
		EXPECT_EQ(onCard->text().substr(0, 4), kept.substr(0, 4));
		// Whatever the name, its text must stay within the card's label in width and height.
		EXPECT_LE(onCard->layout().size().x, onCard->object()->size().x) << kept;
		EXPECT_LE(onCard->layout().size().y, onCard->object()->size().y) << kept;
	}
	play.wait(0.3);
	play.picture("long-name");
	play.tap("Details/Reset");
	EXPECT_EQ(onCard->text(), "Bram");

	// Typed after "Bram" and left without Enter: a tap on another card has to keep the name just
	// the same.
	play.type("Details/Name", "ble");
	play.tap("RosterCard2"); // the name is still being typed
	play.tap("Front/InHall");
	play.type("Details/Name", "el");
	// Quits while hero 1's name is still being typed.
	play.quit();
}

// "Bram" and "ble" have become "Bramble" without Enter. Of hero 1 only the start of the name is
// checked, but the tap on InHall must have been saved and left it as the sole inactive hero.
PLAY_AFTER(RosterTakesAnyName, RosterChangesAreKept) {
	play.open("Game");
	EXPECT_EQ(ownedHeroes().getCat(0)->Name(), "Bramble");
	EXPECT_TRUE(ownedHeroes().getCat(1)->Name().starts_with("Fenn"));
	EXPECT_EQ(ownedHeroes().getInactiveCatIDs(), std::vector{1});
}

// Nine heroes: 0 to 2 are the first ones, 3 is the legend, 4 to 8 are knights. The refusals come
// first, either as a message at once or inside the popup, then one sale with room for its ember
// and one without.
PLAY(RosterDismissesOnlyWhoMayGo) {
	enterRosterWith(
	    play, {"cassio_common", "knight_common", "knight_common", "knight_common", "knight_common", "knight_common"});
	GarrsionData& garrison = Player::instance().garrison;
	const int embers = garrison.amount(RewardEnum::SoulRed);
	// Sell is tapped twice, as the first tap only asks. Returns what the popup answered and closes
	// it, so the next card can be tapped.
	const auto refusalOfPopup = [&] {
		play.tap("Buttons/Dismiss");
		play.wait(0.5);
		play.tap("Panel/Sell");
		play.tap("Panel/Sell");
		const std::string said = play.label("SellCatPopup/Panel/Message");
		play.press(Key::Escape);
		return said;
	};
	play.tap("Buttons/Dismiss");
	EXPECT_TRUE(messageOverAll(play).starts_with("Favourites stay"));
	// Hero 0 starts as a favourite, which alone would refuse. Without the mark the next reason
	// shows.
	play.tap("Front/Favorite");
	EXPECT_EQ(refusalOfPopup(), "Your first heroes never leave the garrison.");
	play.tap("RosterCard4");
	play.tap("Buttons/Dismiss");
	EXPECT_EQ(messageOverAll(play), "A legend is never sent away.");
	// A task id makes the hero count as busy.
	ownedHeroes().getCat(5)->taskId = 1;
	play.tap("RosterCard6");
	EXPECT_EQ(refusalOfPopup(), "This hero is busy right now.");

	// The second page holds hero 8 alone, who has no place in the full yard.
	play.tap("Pager/Right");
	play.tap("Front/InHall");
	EXPECT_TRUE(messageOverAll(play).starts_with(joined("The yard has room for ", garrison.CatCapacity())));
	play.picture("yard-full");
	play.wait(2);
	play.tap("Buttons/Dismiss");
	play.wait(0.5);
	play.picture("sell");
	play.tap("Panel/Sell");
	play.wait(4.5); // the question has gone
	play.tap("Panel/Sell");
	play.wait(0.4);
	play.picture("sell-asked");
	// The question has lapsed after 4.5 s, so the second tap asked anew and all nine are still
	// here. The third tap comes soon enough to count.
	EXPECT_EQ(play.label("Capacity/Amount"), "9/32");
	play.tap("Panel/Sell");
	play.wait(0.5);
	play.picture("sold");
	EXPECT_FALSE(ownedHeroes().getCat(8));
	EXPECT_EQ(garrison.amount(RewardEnum::SoulRed), embers + 1);
	EXPECT_EQ(play.label("Capacity/Amount"), "8/32");
	// With hero 8 gone its page is empty, so the roster falls back to the first page and to hero
	// 0.
	EXPECT_EQ(play.label("Pager/Index"), "1/1");
	EXPECT_EQ(heroDetails(play)->catID, 0);
	EXPECT_TRUE(play.sees("RosterCard6/Front/Busy"));
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Icebox);

	// With the store full the popup warns that there is no room, but the sale still goes through:
	// the hero leaves and the ember is lost.
	garrison.setAmount(RewardEnum::SoulRed, garrison.capacity(RewardEnum::SoulRed));
	play.tap("RosterCard8");
	play.tap("Buttons/Dismiss");
	play.wait(0.5);
	play.picture("sell-full");
	EXPECT_NE(play.label("SellCatPopup/Panel/Text").find("no room"), std::string::npos);
	play.tap("Panel/Sell");
	play.tap("Panel/Sell");
	EXPECT_EQ(garrison.amount(RewardEnum::SoulRed), garrison.capacity(RewardEnum::SoulRed));
	EXPECT_EQ(play.label("Capacity/Amount"), "7/32");
}

// Starts with one ember and one booster, so each action can be paid once. The evolved type must
// show in the details and on the card alike.
PLAY(RosterEvolvesAndBoosts) {
	enterRosterWith(play, {});
	GarrsionData& garrison = Player::instance().garrison;
	garrison.setGold(500);
	garrison.setAmount(RewardEnum::SoulRed, 1);
	garrison.setLevelBooster(1);
	play.tap("Buttons/Evolve");
	play.wait(1);
	play.picture("roster-evolve");
	play.tap("Offer/Buttons/Evolve");
	play.wait(9);
	EXPECT_EQ(heroDetails(play)->infoCat()->catType->typeId, "knight_common1");
	EXPECT_EQ(play.find("RosterCard1")->find<IceboxCatCard>()->getCat()->catType->typeId, "knight_common1");

	// The question that was asked about one hero doesn't count for the next.
	play.tap("Buttons/Boost");
	play.wait(0.5);
	play.picture("boost");
	EXPECT_EQ(play.label("Offer/Owned/Amount"), "1");
	play.tap("Offer/Boost");
	play.press(Key::Escape);
	play.tap("RosterCard2");
	play.tap("Buttons/Boost");
	play.wait(0.4);
	play.tap("Offer/Boost");
	// This tap only asked, since hero 2's card opened a new question; the booster is spent by the
	// next one.
	EXPECT_EQ(garrison.LevelBooster(), 1);
	play.tap("Offer/Boost");
	EXPECT_EQ(garrison.LevelBooster(), 0);
	EXPECT_EQ(ownedHeroes().getCat(1)->Level(), 10);
	EXPECT_EQ(Player::instance().QuestM.m_maxPreferredQuestLevel, 10) << "as after any other climb";
	play.wait(1.3);
	play.picture("boosting");
	// Escape during the show must lead on to the Done button.
	play.press(Key::Escape);
	play.waitFor("Panel/Done");
	play.wait(0.6);
	play.picture("boosted");
	EXPECT_EQ(play.label("Panel/Current/Front/Rank"), "10");
	play.tap("Panel/Done");
	EXPECT_EQ(play.label("RosterCard2/Front/Rank"), "10");
	// At level 10 there is nothing left to boost, so the button goes.
	EXPECT_FALSE(play.sees("Buttons/Boost"));

	play.tap("RosterCard3");
	play.tap("Buttons/Boost");
	play.wait(0.5);
	play.tap("Offer/Boost");
	// Without a booster the same button leads to the shop: the tab is noted for the next scene,
	// then the game opens there.
	EXPECT_EQ(SceneMessenger::instance().m_tabToShow, TabType::Boost);
	untilScene(play, "Game");
}

// Two gems buy eight places, from 32 to 40. The next try finds no gems and leads to the gem tab
// instead, and the limit must still be 40 afterwards.
PLAY(RosterGrowsForGems) {
	enterRosterWith(play, {});
	GarrsionData& garrison = Player::instance().garrison;
	garrison.setGems(2);
	play.tap("Capacity/More");
	play.wait(0.6);
	play.picture("more-beds");
	play.tap("Offer/Buy");
	play.wait(4);
	EXPECT_EQ(garrison.Gems(), 0);
	EXPECT_EQ(play.label("Capacity/Amount"), "3/40");
	play.tap("Capacity/More");
	play.wait(0.5);
	play.tap("Offer/Buy");
	EXPECT_EQ(SceneMessenger::instance().m_tabToShow, TabType::Gems);
	untilScene(play, "Game");
	EXPECT_EQ(garrison.Fortress_Limit(), 40);
}

// The popup is shown three times and left in three ways: by Escape, by a purchase that can't be
// paid, and by going to the fortress. Each must report its closing exactly once, hence 3.
PLAY(RosterLimitTellsWhoWaitsHoweverItCloses) {
	play.open("Game");
	Player::instance().garrison.setGems(0);
	const Ref<BuyIceboxLimitPopup> popup = lazy<BuyIceboxLimitPopup>().get();
	int closings = 0;
	popup->OnClosed.add([&closings] { ++closings; });
	const auto show = [&] {
		popup->Show();
		play.wait(0.5);
	};
	show();
	play.press(Key::Escape);
	show();
	play.tap("Offer/Buy");
	EXPECT_EQ(messageOverAll(play), "You need more gems.");
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Mainhall);
	play.wait(2.5);
	// At the highest limit there is nothing to sell, so the popup shows its Full view, and the
	// roster later has no button for more.
	Player::instance().garrison.setFortress_Limit(GarrsionData::_maxFortressLimit);
	show();
	play.picture("full");
	play.tap("Full/Go");
	untilScene(play, "IceboxScene");
	EXPECT_EQ(closings, 3);
	EXPECT_FALSE(play.sees("Capacity/More"));
}

PLAY(RosterHasGiftsInWinter) {
	play.setDate(DateTime(2025, 12, 20));
	enterRosterWith(play, {});
	Player::instance().garrison.add(RewardEnum::Winter_ChristmasGift, 4);
	// The gifts were added while the roster was open, so it is left and entered anew.
	play.press(Key::Escape);
	untilScene(play, "Game");
	play.tap("Places/Roster");
	untilScene(play, "IceboxScene");
	// Tries seeds until the first number drawn is below 0.05 for coal, or not below it for a real
	// gift, about one seed in 20 being coal. The shared generator then starts from that seed, so
	// the button's draw is known beforehand.
	const auto give = [&](bool coal) {
		std::uint64_t seed = 0;
		while ((Random(seed).value() < 0.05f) != coal) ++seed;
		Random::shared() = Random(seed);
		play.find("Front/Gift")->find<Button>()->press(); // within a frame, before anything else draws a number
	};
	give(false);
	play.wait(0.8);
	play.picture("gift");
	give(true);
	play.wait(0.4);
	play.picture("coal");
	// Coal sends the hero out of the details; the next gift brings it back.
	EXPECT_FALSE(heroDetails(play)->infoCat());
	give(false);
	EXPECT_TRUE(heroDetails(play)->infoCat()) << "it comes back for more";
	play.tap("RosterCard2");
	give(true);
	// Another hero is picked right after the coal, and its details must not be cleared by what was
	// started for hero 1.
	play.tap("RosterCard3");
	play.wait(0.5);
	EXPECT_TRUE(heroDetails(play)->infoCat()) << "the coal was another hero's";
	EXPECT_FALSE(play.find("Front/Gift")->find<Button>()->isInteractable());
	// All four gifts are used up, which is why the button is off. Coal counts as given too, so 2
	// of the 4 are fakes.
	EXPECT_EQ(Player::instance().stats().events.givenChristmasGifts, 4);
	EXPECT_EQ(Player::instance().stats().events.fakeChristmasGifts, 2);
}
