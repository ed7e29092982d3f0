#include "pack/Packer.h"

#include "tests/ScratchFolder.h"

#include <gtest/gtest.h>

#include <fstream>

TEST(Packer, RefusesWhatTwoAreasNameAlike) {
	const ScratchFolder content;
	const std::pair<const char*, const char*> files[] = {
	    {"text/ENG/Game/hall.yaml", "menu_open: Open"},
	    {"text/ENG/Game/shop.yaml", "menu_buy: Buy\nmenu_open: Come in"},
	    {"art/hall/door.svg", "<svg/>"},
	    {"art/shop/door.svg", "<svg/>"},
	};
	for (const auto& [name, text] : files) {
		std::filesystem::create_directories((content.path() / name).parent_path());
		std::ofstream(content.path() / name) << text;
	}

	std::string errors;
	for (const std::string& error : Packer(content.path(), content.path() / "out").run()) errors += error + "\n";
	EXPECT_NE(errors.find("shop.yaml:2: \"menu_open\" stands in"), errors.npos) << errors;
	EXPECT_NE(errors.find("the name \"door\" fits art/hall/door as well"), errors.npos) << errors;
}
