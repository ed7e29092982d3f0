/*
 * Leafs through the book of heroes and reads their pages, after putting heroes into the player's
 * collection directly. The book is entered from the hall, a card leads on to a hero's page, and
 * Escape leads back, with StateManager telling which of them is open. Most plays compare the
 * labels with what the player has met, and follow the marks for new heroes until a look at the
 * hero clears them. Settings and hero types are shared objects that two of the plays change in
 * place before they open the book.
 */
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/interface/Button.h"
#include "frame/StateManager.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/book/CateDexCatCard.h"
#include "heroes/book/CateDexSettings.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

namespace {
void openBook(Play& play) {
	play.tap("Places/Book");
	play.waitFor("LeftPage/BookCard1");
	play.wait(1.5);
}

// Adds a hero of this type to the player's heroes, which also enters it in the book, and returns
// it so that a play can send it away again.
Ref<CatData> meet(const std::string& typeId) { return Player::instance().cats.GenerateNewCat(typeId); }

bool canPress(Play& play, std::string_view button) { return play.find(button)->find<Button>()->isInteractable(); }

// A card can be there and have its name while its hero has no picture yet, so this asks for the
// sprite of the head.
bool isDrawn(Play& play, std::string_view card) {
	return bool(play.find(card)->find<CatCard>()->getCat()->currentState->limbs.head->sprite());
}
} // namespace

PLAY(LeafsThroughTheBook) {
	play.open("Game");
	const std::string all = joined("/", ZevUtil::getTotalCats());
	EXPECT_EQ(play.label("Book/Count"), "3" + all);
	// The count rises from 3 to 5 and not to 6: the knight is among the first three heroes, so a
	// rarer knight only changes that entry, while Poppy and Maren are new.
	meet("knight_rare");
	Player::instance().cats.removeCat(meet("poppy_common1")->id);
	meet("maren_common"); // the first of the second spread
	play.wait(1);
	play.picture("book-button");
	EXPECT_EQ(play.label("Book/Count"), "5" + all);
	EXPECT_TRUE(play.sees("Places/Book/New/Mark"));

	openBook(play);
	play.picture("book");
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::CatDex);
	EXPECT_EQ(play.label("Pages/Collected"), "Heroes met 5" + all);
	EXPECT_EQ(play.label("LeftPage/BookCard4/Name"), "???");
	EXPECT_EQ(play.label("RightPage/BookCard2/Name"), "Poppy") << "who has left stays in the book";
	EXPECT_EQ(BookEntry::of("knight").type->typeId, "knight_rare");
	EXPECT_FALSE(canPress(play, "Pager/Left"));
	EXPECT_TRUE(play.sees("Pager/Right/New/Mark"));

	play.press(Key::Right);
	play.wait(0.5);
	EXPECT_EQ(play.label("LeftPage/BookCard1/Name"), "Maren");
	EXPECT_TRUE(play.sees("Pager/Left/New/Mark"));
	EXPECT_FALSE(play.sees("Pager/Right/New/Mark"));

	play.tap("Tabs/Rare");
	// The tab opens on page 1, so two taps lead to page 3, the last one.
	for (int i = 0; i < 2; ++i) play.tap("Pager/Right");
	play.wait(0.5);
	play.picture("book-last-page");
	EXPECT_EQ(play.label("Pager/Index"), "3/3") << "a tab begins on its first page";
	EXPECT_FALSE(play.sees("RightPage/BookCard1"));

	play.press(Key::Escape);
	play.press(Key::Escape);
	play.waitFor("Places/Book");
}

PLAY(ReadsAHerosPage) {
	play.open("Game");
	meet("knight_common1");
	meet("maren_common");
	openBook(play);
	play.tap("LeftPage/BookCard1");
	play.wait(0.5);
	play.picture("book-hero");
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::CatDexInfo);
	EXPECT_EQ(play.label("Portrait/Name"), "Bram");
	EXPECT_EQ(play.label("Look/Caption"), "Look #1");
	EXPECT_FALSE(canPress(play, "CatInfoPopup/Previous"));
	EXPECT_FALSE(play.sees("Portrait/Pin"));

	// Past the looks of the ranks reached come those that the player has, and no others.
	play.tap("Portrait/Later");
	play.wait(0.5);
	play.picture("book-hero-pyjamas");
	EXPECT_TRUE(play.label("Facts/Story").starts_with("The alarm bell"));
	EXPECT_FALSE(play.sees("Portrait/Later"));
	// Only one step leads back to the first look; the other three presses must stay there and not
	// go round to the last.
	for (int i = 0; i < 4; ++i) play.press(Key::Up);
	EXPECT_EQ(play.label("Look/Caption"), "Look #1");

	// Seven steps from the first card reach the eighth, the last of the first spread, whose hero
	// hasn't been met.
	for (int i = 0; i < 7; ++i) play.press(Key::Right);
	play.wait(0.5);
	play.picture("book-stranger");
	EXPECT_EQ(play.label("Portrait/Name"), "???");
	EXPECT_EQ(play.label("Facts/Breed"), "???");
	EXPECT_FALSE(play.sees("Look/Caption") || play.sees("Portrait/Earlier"));

	// The step past the last card turns the page.
	play.tap("CatInfoPopup/Next");
	EXPECT_EQ(play.label("Portrait/Name"), "Maren");
	play.press(Key::Escape);
	play.wait(0.5);
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::CatDex);
	EXPECT_EQ(play.label("LeftPage/BookCard1/Name"), "Maren");
	// The book was left on its first spread and is entered again on the second, so these cards
	// must have been filled anew.
	EXPECT_TRUE(isDrawn(play, "LeftPage/BookCard1"));
	EXPECT_FALSE(play.sees("BookCard1/Front/New/Mark") || play.sees("Pager/Left/New/Mark"));
}

PLAY(FindsTheSeasonsInTheBook) {
	play.setDate(DateTime(2026, 12, 24));
	play.open("Game");
	openBook(play);
	EXPECT_EQ(play.label("Pages/Season"), "Winter");
	play.tap("Pages/Season");
	play.wait(0.5);
	play.picture("book-winter");
	EXPECT_EQ(play.label("Pages/Season"), "Winter") << "the first tap only leads to the tab";
	EXPECT_TRUE(play.sees("RightPage/BookCard2"));
	// From the winter tab on, each tap on the season leads to the next one, and each must have at
	// least one card to show.
	for (const char* next : {"New Year", "Stars", "Valentine"}) {
		play.tap("Pages/Season");
		EXPECT_EQ(play.label("Pages/Season"), next);
		EXPECT_TRUE(play.sees("LeftPage/BookCard1"));
	}
}

PLAY(ReadsTheWholeBook) {
	play.open("Game");
	// The settings are handed out as const, but the play needs links of its own: one to the web,
	// which must be opened, and one to a local file, which must be refused with an error.
	CateDexSettings& settings = const_cast<CateDexSettings&>(CateDexSettings::instance());
	settings.m_merchLinks = {{"gideon", "https://example.org/gideon"}, {"finn", "file:///etc/passwd"}};
	const std::vector<std::string>& heroes = settings.GetTabList(int(CateDexSettings::DexTabs::All)).m_catTypes;
	for (const std::string& hero : heroes)
		Player::instance().cats.updateCollectedCats(CatTypeDatabase::instance().getCatType(hero + "_epic"));
	openBook(play);
	play.tap("LeftPage/BookCard1");

	std::vector<std::string> legends;
	for (const std::string& hero : heroes) {
		for (const char* text : {"Facts/Story", "Trait/Info"}) {
			const Ref<Object> place = play.find(text);
			// The laid out text may be no higher than the place it has on the page.
			EXPECT_LE(place->find<Label>()->layout().size().y, place->size().y) << hero << ", " << text;
		}
		if (play.label("Facts/Rarity") == "Legendary") legends.push_back(hero);
		if (hero == "finn") play.expectError("not a web address");
		if (hero == "gideon" || hero == "finn") play.tap("Portrait/Pin");
		if (hero == "gideon") play.picture("book-legend");
		play.press(Key::Right);
	}
	EXPECT_TRUE(play.logged("opening https://example.org/gideon"));
	// The heroes come in the order of the tab, which may differ from the order in the settings, so
	// only the members are compared.
	EXPECT_TRUE(std::ranges::is_permutation(legends, settings.m_legendaryBaseType));
	EXPECT_FALSE(canPress(play, "CatInfoPopup/Next"));
	EXPECT_TRUE(Player::instance().notifManager.getNewCats().empty());
}

PLAY(ReadsOfAHeroWithFewerLooksThanRanks) {
	play.open("Game");
	// With two outfits left in the list, the page still opens on look #3; taking the outfit by
	// that number would reach past the end of the list.
	CatTypeDatabase::instance().getCatType("archer_epic")->m_outfits.resize(2);
	meet("archer_epic");
	openBook(play);
	EXPECT_TRUE(isDrawn(play, "LeftPage/BookCard2"));
	play.tap("LeftPage/BookCard2");
	EXPECT_EQ(play.label("Look/Caption"), "Look #3");
	EXPECT_FALSE(play.sees("Portrait/Later"));
}
