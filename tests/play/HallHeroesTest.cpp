/*
 * Checks that the hall shows the roster's heroes, lets one of them speak, hides a hero while he is
 * unavailable, and shows him again among twenty more.
 */
#include "core/Player.h"
#include "heroes/view/Cat.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

PLAY(LivesAmongTheHeroes) {
	play.open("Game");
	for (const char* hero : {"Cat Bram", "Cat Fenn", "Cat Isolde"}) EXPECT_TRUE(play.sees(hero));
	play.waitFor("Speech", 20);
	play.picture("hall");
	EXPECT_NE(play.label("Speech/Text"), "");

	CatCollection& roster = Player::instance().cats;
	roster.setToUnavilable(0);
	EXPECT_FALSE(play.sees("Cat Bram"));
	for (int more = 0; more < 20; ++more) roster.GenerateNewCat("poppy_common");
	roster.removeFromUnavailable(0);
	EXPECT_TRUE(play.sees("Cat Bram"));
	play.wait(60);
	play.picture("full-hall");
}
