/*
 * Checks how addresses reach the desktop's browser and how a locale is split into language and
 * region. Both depend on the environment, so a guard object sets a variable and puts the old state
 * back when it goes.
 */
#include "engine/application/Platform.h"

#include "engine/base/Files.h"
#include "engine/base/TimeZone.h"
#include "tests/ScratchFolder.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <fstream>
#include <unistd.h>

namespace {
// Sets a variable of the environment until the end of the test.
class Setting {
public:
	Setting(const char* name, const std::string& value) : m_name(name) {
		// A variable that wasn't set leaves this empty, and the destructor then removes it instead
		// of setting it to nothing.
		if (const char* before = std::getenv(name)) m_before = before;
		setenv(name, value.c_str(), 1);
	}
	~Setting() { m_before ? setenv(m_name, m_before->c_str(), 1) : unsetenv(m_name); }

private:
	// Only the pointer is kept, so the name has to outlive the object, as a literal does.
	const char* m_name;
	std::optional<std::string> m_before;
};
} // namespace

TEST(Platform, HandsAddressesToTheBrowserWhole) {
	const ScratchFolder folder;
	const auto seen = folder / "seen", browser = folder / "xdg-open";
	// The script writes the number of its arguments, the arguments and TZ, each with a bar behind
	// it. It renames the finished file, so the waiting test never reads half of it.
	std::ofstream(browser) << "#!/bin/sh\nprintf '%s|' \"$#\" \"$@\" \"$TZ\" > " << seen.native() << ".new\nmv "
	                       << seen.native() << ".new " << seen.native() << '\n';
	std::filesystem::permissions(browser, std::filesystem::perms::owner_all);
	// The folder comes first in PATH, so the script is found before a real xdg-open.
	const Setting path("PATH", folder.path().native() + ":" + std::getenv("PATH")), display("DISPLAY", ":none");
	const Setting zone("TZ", desktopTimeZone); // the game's own

	for (const char* refused : {"", "file:///etc/passwd", "javascript:alert(1)", "--help", "https://a b", "HTTPS:x"})
		EXPECT_FALSE(Platform::openAddress(refused)) << refused;

	const std::string address = "https://example.org/?a=$(touch%20x)&b=`id`;c|d#e*";
	EXPECT_TRUE(Platform::openAddress(address));
	for (int wait = 0; wait < 5000 && !std::filesystem::exists(seen); ++wait) usleep(1000);
	// One argument, unchanged, and then nothing for TZ: the game's own time zone isn't handed on.
	EXPECT_EQ(Files::read(seen), "1|" + address + "||");
}

TEST(Platform, TellsThePlayersLanguage) {
	const struct {
		const char *locale, *language, *region;
	} rows[] = {{"de_AT.UTF-8", "de", "AT"}, {"pt_BR", "pt", "BR"}, {"fr@euro", "fr", ""}, {"C.UTF-8", "", ""}};
	for (const auto& [locale, language, region] : rows) {
		const Setting setting("LC_ALL", locale);
		EXPECT_EQ(Platform::language(), language);
		EXPECT_EQ(Platform::region(), region);
	}
}
