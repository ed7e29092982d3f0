/*
 * Dresses heroes in the armory by taps and keys, then checks what the hero wears, what the panel
 * offers and what was paid. The second play goes on from what the first one left behind, so its
 * hero starts in the pyjamas put on there. The steps to the right count from the look in view,
 * which is the worn one when the armory opens, so their numbers depend on what was worn before.
 */
#include "core/Player.h"
#include "heroes/definitions/CatOutfit.h"
#include "heroes/roster/IceboxInfo.h"
#include "shop/Purchaser.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

namespace {
void openArmory(Play& play, int heroId) {
	play.tap("Places/Roster");
	play.waitFor("RosterCard1");
	play.wait(1.5);
	// The card is found by its hero's id among the live ones, so its place in the roster doesn't
	// matter.
	for (const auto& card : play.find("Board/Cards")->findAllBelow<CatCard>()) {
		if (card->isLive() && card->m_catID == heroId) play.tap(card->object()->name());
	}
	play.tap("Buttons/Looks");
	play.wait(1);
}

void stepRight(Play& play, int looks) {
	for (int i = 0; i < looks; ++i) play.tap("After/Arrow");
	play.wait(0.3);
}
} // namespace

PLAY(DressesAHero) {
	play.open("Game");
	const Ref<CatData> bram = Player::instance().cats.getCat(0);
	openArmory(play, bram->id);
	play.picture("armory");
	EXPECT_TRUE(play.sees("Panel/Worn"));
	EXPECT_FALSE(play.sees("Panel/Before"));

	stepRight(play, 1);
	play.picture("armory-rank");
	EXPECT_EQ(play.label("Panel/Advice"), "Evolve this hero to rank 2 to wear this look.");
	// Enter on a look whose rank isn't reached must leave the outfit as it was.
	play.press(Key::Enter);
	EXPECT_EQ(bram->getOutfit(), "knight_common");

	stepRight(play, 2);
	play.picture("armory-unlocked");
	play.tap("Panel/Wear");
	EXPECT_EQ(bram->getOutfit(), "knight_pyjamas");
	EXPECT_TRUE(play.sees("Panel/Worn"));

	stepRight(play, 1);
	play.picture("armory-price");
	EXPECT_EQ(play.label("Panel/Price"), "60");
	EXPECT_FALSE(play.sees("Panel/Wear"));
	EXPECT_FALSE(play.sees("Panel/After")) << "what is not crafted yet isn't shown";
	play.press(Key::Right);
	play.press(Key::Escape);
	play.wait(2);
	play.picture("armory-left");
	// The armory was left while another look was in view, and the roster must still show the
	// pyjamas that are worn.
	EXPECT_EQ(play.find("Board/Info")->find<IceboxInfo>()->infoCat()->catOutfit->spritePackID, "knight_pyjamas");
	play.tap("Buttons/Looks");
	play.waitFor("Panel/Worn");
}

PLAY_AFTER(DressesAHero, WearsWhatWasBoughtAndCrafted) {
	play.open("Game");
	Player& player = Player::instance();
	// Exactly the price that the first play read, so one purchase must bring the gems down to 0.
	player.garrison.setGems(60);
	player.garrison.addCraftedFormula("challenge_knight_shiny");
	openArmory(play, 0);
	EXPECT_TRUE(play.label("Panel/Advice").starts_with("A gift"))
	    << "the look that was put on before the game was closed";

	stepRight(play, 1);
	play.tap("Armory/Panel/Price");
	play.wait(0.5);
	play.picture("armory-purchase");
	play.tap("Offer/Buy");
	play.tap("Offer/Buy");
	play.wait(2);
	EXPECT_EQ(player.garrison.Gems(), 0);
	play.picture("armory-bought");
	play.tap("PopupPurchaseCompleteDefault/Around");
	EXPECT_TRUE(play.sees("Middle/New/Mark"));
	play.tap("Panel/Wear");
	EXPECT_FALSE(play.sees("Middle/New/Mark"));
	stepRight(play, 1);
	EXPECT_FALSE(play.sees("Before/Arrow/New/Mark"));
	play.press(Key::Enter);
	play.wait(1);
	play.picture("armory-crafted");
	EXPECT_EQ(player.cats.getCat(0)->getOutfit(), "knight_shiny");
	play.press(Key::Escape);
	EXPECT_FALSE(play.sees("Looks/New/Mark"));
}

PLAY(SeesLooksForMoneyAndOfTheSeason) {
	play.setDate(DateTime(2026, 10, 30));
	play.open("Game");
	Purchaser::instance();
	const Ref<CatData> isolde = Player::instance().cats.getCat(2);
	// No look goes by this id, so the armory has to fall back on the look of rank 1 and still
	// offer to wear it. The name of 10000 letters puts a strain on the layout at the same time.
	isolde->outfit = "mage_of_a_later_version";
	isolde->setName(std::string(10000, 'W'));
	openArmory(play, isolde->id);
	EXPECT_EQ(play.label("Panel/Advice"), "Came with rank 1.");
	EXPECT_TRUE(play.sees("Panel/Wear"));

	stepRight(play, 4);
	play.picture("armory-money");
	EXPECT_EQ(play.label("Panel/Price"), "$1.99");
	EXPECT_FALSE(play.sees("Price/Icon"));
	// Four steps led to the look for money; the fifth reaches the one of the season, for which the
	// date was set to October.
	stepRight(play, 1);
	EXPECT_TRUE(play.label("Panel/Advice").ends_with("while its season lasts."));
}
