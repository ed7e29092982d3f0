/*
 * Packs small made-up content folders and checks what the packer says against them. complaints
 * writes the given files to a scratch folder, runs the packer on it and returns its errors and
 * untranslated texts, one to a line. The tests then look for the file, the line number and the
 * wording, and some also count the lines to see that nothing else is blamed.
 */
#include "pack/Packer.h"

#include "engine/assets/TextId.h"
#include "tests/ScratchFolder.h"

#include <gtest/gtest.h>

#include <fstream>

namespace {
constexpr const char* door = "<svg viewBox=\"0 0 9 9\"><rect width=\"9\" height=\"9\"/></svg>";

// What is said against these files, a line each.
std::string complaints(const std::vector<std::pair<const char*, const char*>>& files) {
	const ScratchFolder content;
	for (const auto& [name, text] : files) {
		// Names may contain folders, which an ofstream doesn't create by itself.
		std::filesystem::create_directories((content.path() / name).parent_path());
		std::ofstream(content.path() / name) << text;
	}
	Packer packer(content.path(), content.path() / "out");
	std::string errors;
	for (const std::string& error : packer.run()) errors += error + "\n";
	// Texts without a translation come from a list apart from the errors; the prefix lets a test
	// tell them from the rest.
	for (const std::string& text : packer.untranslated()) errors += joined("to translate: ", text, "\n");
	TextId::exists = nullptr; // other tests have other texts
	return errors;
}
} // namespace

TEST(Packer, RefusesWhatTwoAreasNameAlike) {
	const std::string errors = complaints({
	    {"text/ENG/Game/hall.yaml", "menu_open: Open"},
	    {"text/ENG/Game/shop.yaml", "menu_buy: Buy\nmenu_open: Come in"},
	    {"art/hall/door.svg", door},
	    {"art/shop/door.svg", door},
	    {"dialogs/words.yaml", "{}"},
	    {"art/story/cast.yaml", "cast: {}"},
	});
	// The complaint points at the second line of shop.yaml, where the key turns up again, not at
	// hall.yaml.
	EXPECT_NE(errors.find("shop.yaml:2: \"menu_open\" stands in"), errors.npos) << errors;
	EXPECT_NE(errors.find("the name \"door\" fits art/hall/door as well"), errors.npos) << errors;
}

TEST(Packer, RefusesFilesThatNobodyCouldUse) {
	const struct {
		const char *file, *text, *complaint;
	} faults[]{
	    {"data/GarrisonSettings.yml", "m_SmallPercent: 95", "GarrisonSettings.yml:1: nobody reads"},
	    {"data/GarrisonSettings.yaml", "m_soulUpgradeCosts: [1, 2]\nm_goldUpgradeCosts: [500, -2000]",
	     "GarrisonSettings.yaml:2: \"m_goldUpgradeCosts\" can't be -2000"},
	    {"data/ShopItems/gold.yaml", "columns: [id, price]\nrows:\n  - [small, 10]\n  - [large, -40]",
	     "gold.yaml:4: \"price\" can't be -40"},
	    {"data/ColorManager.yaml", "colors:\n  - {colorName: sky}\n  - {colorName: sea}\n  - {colorName: sky}",
	     "ColorManager.yaml:4: another entry has the `colorName` \"sky\" as well"},
	    {"text/DEU/Game.yaml", "menu_open: Offen", "text/DEU/Game.yaml:1: nobody reads"},
	    {"dialogs/words.yaml", "# Nothing yet.\n", "words.yaml:1: this file is empty"},
	    {"art/hall/empty.svg", "", "empty.svg:1: this is no drawing"},
	    {"art/hall/blank.svg", "<svg viewBox=\"0 0 9 9\"></svg>", "blank.svg:1: this is no drawing"},
	    {"art/hall/photo.svg", "\xFF\xD8\xFF\xE0 JFIF", "photo.svg:1: this is no drawing"},
	    {"art/hall/sprites.yaml", "door:\n  border: 16.000", "sprites.yaml:2: \"16.000\" may be meant as thousands"},
	    {"sound/bell.ogg", "ID3", "bell.ogg:1: this is no such sound"},
	    {"dialogs/words.yaml", "# f\xFCr alle\n", "words.yaml:1: this is no UTF-8"},
	};
	for (const auto& [file, text, complaint] : faults) {
		// The drawing and the cast go along with each fault and must draw no complaint themselves.
		const std::string errors =
		    complaints({{"art/hall/door.svg", door}, {"art/story/cast.yaml", "cast: {}"}, {file, text}});
		EXPECT_NE(errors.find(complaint), errors.npos) << errors;
		// Each complaint ends with a line break, so counting these counts the complaints.
		EXPECT_EQ(std::ranges::count(errors, '\n'), 1) << "nothing else is blamed: " << errors;
	}
}

TEST(Packer, RefusesAFrenchSignThatMayBeginALine) {
	// A plain space before the French exclamation mark could let the mark slip to the next line.
	// `bound` has U+00A0 there and passes, although a plain space stands before its `:D`.
	const std::string errors = complaints({
	    {"bundles.yaml", "loc_fra: [text/FRA/]"},
	    {"dialogs/words.yaml", "{}"},
	    {"art/story/cast.yaml", "cast: {}"},
	    {"text/ENG/Game.yaml", "loose: Hurray!\nbound: Hurray! :D"},
	    {"text/FRA/Game.yaml", "loose: Hourra !\nbound: Hourra\u00a0! :D"},
	});
	EXPECT_NE(errors.find("FRA/Game.yaml:1: \"loose\" needs a no-break space"), errors.npos) << errors;
	EXPECT_EQ(errors.find("\"bound\""), errors.npos) << errors;
}

TEST(Packer, NamesTheEnglishTextWhenAllTranslationsDiffer) {
	// The three translations agree on {0} and only the English text has {1}. One complaint against
	// the English line is expected, not three against the translations.
	const std::string errors = complaints({
	    {"bundles.yaml", "loc_fra: [text/FRA/]\nloc_ger: [text/GER/]\nloc_ita: [text/ITA/]"},
	    {"dialogs/words.yaml", "{}"},
	    {"art/story/cast.yaml", "cast: {}"},
	    {"text/ENG/Game.yaml", "left: '{1} left'"},
	    {"text/FRA/Game.yaml", "left: 'Encore {0}'"},
	    {"text/GER/Game.yaml", "left: 'Noch {0}'"},
	    {"text/ITA/Game.yaml", "left: 'Ancora {0}'"},
	});
	EXPECT_NE(errors.find("ENG/Game.yaml:1: \"left\" has other marks"), errors.npos) << errors;
	EXPECT_EQ(std::ranges::count(errors, '\n'), 1) << errors;
}

TEST(Packer, RefusesATranslationThatLacksOrChangesSomething) {
	// German has a bundle of its own, so it must be complete; Swedish is packed along with English
	// and may leave texts out. `shut` is missing in German and is reported where it stands in
	// English, while `open` is reported in the German file, because its {0} isn't in the English
	// text.
	const std::string errors = complaints({
	    {"bundles.yaml", "loc_ger: [text/GER/]\nloc_eng: [text/ENG/, text/SWE/]"},
	    {"dialogs/words.yaml", "{}"},
	    {"art/story/cast.yaml", "cast: {}"},
	    {"text/ENG/Game.yaml", "left: '{0} <b>left</b>'\nopen: Open\nshut: Shut"},
	    {"text/GER/Game.yaml", "left: 'Noch <b>{0}</b>'\nopen: '{0} offen'"},
	    {"text/SWE/Game.yaml", "open: Öppna"},
	});
	EXPECT_NE(errors.find("to translate: "), errors.npos) << errors;
	EXPECT_NE(errors.find("ENG/Game.yaml:3: \"shut\" isn't translated into GER"), errors.npos) << errors;
	EXPECT_NE(errors.find("GER/Game.yaml:2: \"open\" must keep"), errors.npos) << errors;
	EXPECT_EQ(errors.find("\"left\""), errors.npos) << "marks may stand elsewhere in the sentence: " << errors;
	EXPECT_EQ(errors.find("SWE"), errors.npos) << "what has no bundle of its own may stay English: " << errors;
}
