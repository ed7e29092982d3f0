/*
 * Checks that a text can't pass for a second log entry, that control signs become spaces, that the
 * home folder is shortened to ~ and that long texts are cut.
 */
#include "engine/base/Log.h"
#include "engine/base/HomeFolder.h"

#include <gtest/gtest.h>

TEST(Log, HoldsNoForgedEntryAndNoHomeFolder) {
	std::string entry;
	const Log::Listener before = Log::setListener([&entry](LogLevel, std::string_view text) { entry = text; });
	Log::debug("no hero \"finn\r\nerror: forged\x1b[2J\"");
	EXPECT_EQ(entry, "no hero \"finn \n  error: forged [2J\"");
	Log::debug("kept as ", (homeFolder() / "cat.png").native());
	EXPECT_EQ(entry, "kept as ~/cat.png");
	Log::debug(std::string(1 << 20, 'x'));
	EXPECT_LT(entry.size(), 5000);
	// The listener refers to a local variable, so it has to go before that does.
	Log::setListener(before);
}
