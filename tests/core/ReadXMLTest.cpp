/*
 * Feeds texts into the reader and checks that useless input changes nothing, while a good one
 * replaces just the sheets it names.
 */
#include "tests/ReadTexts.h"

#include <gtest/gtest.h>

TEST(ReadXML, KeepsWhatItHasWhenAFileIsOfNoUse) {
	// The doubled backslash reaches the reader as a backslash and an n, which it turns into a line
	// break.
	readTexts(R"({"Game": {"menu_yes": "Yes", "menu_no": "No,\\nnever"}, "Skell": {"knight_name": "Bram"}})");
	for (const char* broken : {"", "[]", "<html>", R"({"Game": {"menu_yes": "Ja")"}) readTexts(broken);
	EXPECT_EQ(ReadXML::getString(ReadXML::Game, "menu_yes"), "Yes");
	EXPECT_EQ(ReadXML::getString(ReadXML::Game, "menu_no"), "No,\nnever");
	EXPECT_EQ(ReadXML::getString(ReadXML::Cats, "knight_name"), "Bram");

	// A translation replaces its sheet whole, so that no other language shines through.
	readTexts(R"({"Game": {"menu_yes": "Ja"}})");
	EXPECT_EQ(ReadXML::getString(ReadXML::Game, "menu_yes"), "Ja");
	// A missing text reads as one space, not as an empty string.
	EXPECT_EQ(ReadXML::getString(ReadXML::Game, "menu_no"), " ");
	EXPECT_EQ(ReadXML::getString(ReadXML::Cats, "knight_name"), "Bram");
}
