/*
 * Switches the language on the title screen and checks that the choice counts only once it is
 * confirmed. After that the texts must change everywhere: on buttons already visible, in a window
 * made before the switch, and in the text tables after the next scene has loaded.
 */
#include "core/settings/GDPRManager.h"
#include "core/texts/ReadXML.h"
#include "engine/data/Preferences.h"
#include "engine/scene/Scenes.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

PLAY(SpeaksTheChosenLanguage) {
	// Answered beforehand, so that no question about age or consent lies over the title's buttons.
	GDPRManager::setHasConfirmedGDPR(true);
	GDPRManager::setGdprAge(30);

	play.open("Start");
	play.waitFor("Buttons/Language");
	EXPECT_EQ(play.label("Buttons/Language"), "English");
	play.wait(0.5);
	// Opens the exit window once in English, so that the check after the switch meets a window
	// that already has its texts.
	play.press(Key::Escape);
	EXPECT_EQ(play.label("ExitPopup/Panel/Stay"), "Stay");
	play.press(Key::Escape);
	play.tap("Buttons/Language");
	play.picture("languages");
	EXPECT_FALSE(play.sees("FIN")) << "nobody has translated it";
	play.tap("GER");
	play.press(Key::Escape);
	EXPECT_FALSE(play.sees("LanguageMenu/Panel"));
	EXPECT_EQ(play.label("Buttons/Language"), "English") << "nothing was confirmed";
	EXPECT_EQ(Preferences::instance().number("Language"), 0);

	play.tap("Buttons/Language");
	play.tap("GER");
	play.tap("Choose");
	play.wait(0.5);
	EXPECT_EQ(play.label("Buttons/Language"), "Deutsch");
	EXPECT_EQ(play.label("Play"), "Spielen");
	EXPECT_EQ(play.label("Account/Where"), "Kopien bleiben auf diesem Computer");
	play.press(Key::Escape);
	EXPECT_EQ(play.label("ExitPopup/Panel/Stay"), "Bleiben") << "though it was made in English";
	play.press(Key::Escape);
	play.tap("Play");
	play.waitUntil(
	    "the first editor", [] { return Scenes::activeName() == "CreateCatTutorialScene"; }, 20);
	EXPECT_EQ(ReadXML::getString(ReadXML::Game, "menu_exit_stay"), "Bleiben");
	EXPECT_EQ(ReadXML::getString(ReadXML::Cats, "fatherfrost_name"), "Väterchen Frost");
}
