#pragma once

#include "core/texts/Languages.h"
#include "engine/assets/TextFile.h"
#include "engine/assets/TextId.h"

// The texts that the player reads, in the language of the sheets that were loaded last.
class ReadXML {
public:
	CLASS_ENUM(xmlSheet, Cats, Cutscene, Game, Alchemy, Quests, Resources, EventCutscene, Splashscreen)
	using enum xmlSheet;

	// A single blank where there is no such text, which is logged as an error the first time.
	static const std::string& getString(xmlSheet sheet, std::string_view id);
	static const std::string& getString(const TextId& text);
	// For texts that may be missing, such as the next one of a numbered row.
	static bool has(const TextId& text);

	// Each sheet in the file replaces the one of its name whole. A file that can't be read is logged and left out.
	static void LoadOneXMLFile(const TextFile& file);
	// The sheet that comes with the program itself, for what is read before any bundle has arrived.
	static void LoadSplashscreenLocalization(Languages language);
	// Whether the game has been translated.
	static bool speaks(Languages language);

	// "Game_GER_localization"
	static std::string GetLocFileName(Languages language, xmlSheet sheet);
};
