/*
 * Checks lower case, trimming and the plain form by which names are searched, in several scripts
 * and with bytes that aren't UTF-8.
 */
#include "engine/base/Unicode.h"

#include <gtest/gtest.h>

TEST(Unicode, LowersEveryScript) {
	EXPECT_EQ(Unicode::lowerCase("Sir ÄØŁ МУРЗИК ΓΑΤΑ 猫 7"), "sir äøł мурзик γατα 猫 7");
	// The literal is split because B would otherwise be read as a further digit of the number.
	EXPECT_EQ(Unicode::lowerCase("A\xFF"
	                             "B"),
	          "a\uFFFDb")
	    << "what can't be read spoils only itself";
}

TEST(Unicode, TrimsWhatCannotBeSeen) {
	EXPECT_EQ(Unicode::trimmed("\u2800\u200B\u3164 \u00A0"), "");
	EXPECT_EQ(Unicode::trimmed("\u200BSir\u2800Fluff\u3164"), "Sir\u2800Fluff");
}

TEST(Unicode, FindsNamesWithoutTheirAccents) {
	EXPECT_EQ(Unicode::searchable(" PÉROLA Gogó ёж ø 猫 \xFF\u3000"), "perola gogo еж o 猫 \uFFFD");
	EXPECT_EQ(Unicode::searchable("Łódź Straße ŒUVRE Ærø Þór İı Đ"), "lodz strasse oeuvre aero thor ii d");
	EXPECT_EQ(Unicode::searchable("e\u0301"), "e") << "an accent of its own";
}
