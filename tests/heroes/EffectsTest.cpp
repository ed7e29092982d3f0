/*
 * Taps a trick away twice: nine taps leave it active, the tenth hides it and raises the player's
 * count, and shown again it needs ten more.
 */
#include "heroes/effects/TrickButton.h"
#include "tests/GameTest.h"

using EffectsTest = GameTest;

TEST_F(EffectsTest, TheTenthTapClearsATrickAndCountsIt) {
	const Ref<Object> mess = Object::make("Fire");
	const Ref<TrickButton> trick = mess->add<TrickButton>();
	const auto& cleared = Player::instance().stats().events.cleanedUpTricks;
	for (const int round : {1, 2}) {
		mess->setActive(true);
		for (int tap = 1; tap < 10; ++tap) trick->TapFlame();
		EXPECT_TRUE(mess->active());
		trick->TapFlame();
		EXPECT_FALSE(mess->active());
		EXPECT_EQ(cleared[0], round);
	}
}
