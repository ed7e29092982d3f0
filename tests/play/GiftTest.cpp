/*
 * Moves the clock on between openings of the game and checks which gift awaits the returning
 * player. One play covers the gift for a long absence, the other the free ember with its two ways
 * out. Both return through one helper, which first settles the other things that could greet the
 * player, so that the gift stands alone.
 */
#include "core/Player.h"
#include "core/settings/GarrisonSettings.h"
#include "engine/base/Clock.h"
#include "engine/scene/Scenes.h"
#include "heroes/roster/IceboxInfo.h"
#include "tests/play/offers/StartOfPlay.h"

#include <gtest/gtest.h>

namespace {
// As if the game had been closed in the meantime.
void returnAfter(Play& play, int days) {
	Player& player = Player::instance();
	player.m_lastShownNewsVersion = GarrisonSettings::instance().m_versionCode;
	player.m_shownStartPopups = false;
	// The clock moves first: the visitors and the advert below are settled for the new day, not
	// for the old one.
	Clock::advance(TimeSpan::fromDays(days));
	beDoneWithTodaysVisitors();
	player.m_lastPurchaseAdShown = Clock::now();
	play.open("Game");
	play.wait(1);
}
} // namespace

PLAY(FindsAGiftAfterFiveDays) {
	play.open("Game");
	// Keeps the ember's popup from taking the gift's place.
	Player::instance().hasClaimedFreeEmbers = true;
	returnAfter(play, 4);
	EXPECT_FALSE(play.sees("FreeRewardPopup/Panel"));
	returnAfter(play, 4);
	EXPECT_FALSE(play.sees("FreeRewardPopup/Panel")) << "the days begin anew with each visit";
	returnAfter(play, 5);
	play.picture("comeback");
	const int gems = Player::instance().garrison.Gems();
	play.tap("FreeRewardPopup/Panel/Page/Take");
	EXPECT_EQ(Player::instance().garrison.Gems(), gems + 50);
	play.wait(0.5);
	play.picture("comeback-taken");
	play.wait(2);
	EXPECT_FALSE(play.sees("PopupPurchaseCompleteDefault"));
	returnAfter(play, 20);
	EXPECT_FALSE(play.sees("FreeRewardPopup/Panel")) << "only once";
}

PLAY(BeginsWithAnEmber) {
	play.open("Game");
	Player& player = Player::instance();
	GarrsionData& garrison = player.garrison;
	player.cats.removeCat(2); // the only one whom a blue ember helps; another comes on the roster's second page
	for (int more = 0; more < 7; ++more) player.cats.GenerateNewCat("knight_common");
	player.cats.GenerateNewCat("mage_common");
	for (const char* way : {"Close", "Page/Take"}) {
		// The claim is undone for each round, so the popup comes once to be closed and once to be
		// taken.
		player.hasClaimedFreeEmbers = false;
		returnAfter(play, 0);
		play.picture("embers");
		const int embers = garrison.amount(RewardEnum::SoulBlue), gold = garrison.Gold();
		play.tap(joined("FreeEmberPopup/Panel/", way));
		const bool isTaken = way == std::string_view("Page/Take");
		// isTaken counts as 0 or 1: closing adds nothing, taking adds one ember and 100 gold.
		EXPECT_EQ(garrison.amount(RewardEnum::SoulBlue), embers + isTaken);
		EXPECT_EQ(garrison.Gold(), gold + 100 * isTaken);
	}
	play.waitUntil("the roster", [] { return Scenes::activeName() == "IceboxScene"; });
	play.wait(0.5);
	play.picture("embers-roster");
	EXPECT_EQ(player.cats.getCat(play.find("Board/Info")->find<IceboxInfo>()->catID)->catTypeID, "mage_common");
	returnAfter(play, 1);
	EXPECT_FALSE(play.sees("FreeEmberPopup"));
}
