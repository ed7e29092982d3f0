/*
 * Writes settings to disk, spoils or replaces the file from outside and reads it back through a
 * fresh object, so that what is compared comes from the file and not from memory. Each test has a
 * scratch folder of its own and starts without a file. Changes stay in memory until a flush, whose
 * result tells whether they were saved. The last test does the same for secrets, with cutPower
 * between saving and reading.
 */
#include "engine/data/Preferences.h"

#include "tests/PowerCut.h"
#include "tests/ScratchFolder.h"

#include <gtest/gtest.h>

#include <fstream>
#include <sys/wait.h>
#include <unistd.h>

namespace {
class PreferencesTest : public testing::Test {
protected:
	// Has to stand before m_file, whose initial value is built from it.
	const ScratchFolder m_folder;
	const std::filesystem::path m_file = m_folder / "preferences.json";
};
} // namespace

TEST_F(PreferencesTest, KeepsValuesOfBothKinds) {
	// Quotes, a backslash, line breaks, a control character and letters beyond ASCII all need care
	// in JSON.
	const std::string awkward = "{\n\t\"name\": \"\\ Žofie 猫\"\n}\x01";
	{
		Preferences preferences(m_file);
		preferences.set("save", awkward);
		preferences.set("Language", -7);
		preferences.set("gone", 1);
		preferences.remove("gone");
		EXPECT_EQ(preferences.text("save"), awkward);
		// A second object reads the file, which doesn't have the value yet because nothing was
		// flushed.
		EXPECT_EQ(Preferences(m_file).has("save"), false);
		EXPECT_TRUE(preferences.flush());
	}
	Preferences preferences(m_file);
	EXPECT_EQ(preferences.text("save"), awkward);
	EXPECT_EQ(preferences.number("Language"), -7);
	EXPECT_FALSE(preferences.has("gone"));
	EXPECT_EQ(preferences.number("gone", 3), 3);
	// A value of the other kind counts as absent: -7 isn't turned into "-7", the fallback is
	// returned.
	EXPECT_EQ(preferences.text("Language", "none"), "none");

	preferences.removeAll();
	EXPECT_TRUE(preferences.flush());
	EXPECT_FALSE(Preferences(m_file).has("save"));
}

TEST_F(PreferencesTest, GoBackToWhatWasKeptBefore) {
	{
		Preferences preferences(m_file);
		for (const char* text : {"old", "new"}) {
			preferences.set("save", text);
			EXPECT_TRUE(preferences.flush());
		}
		EXPECT_EQ(preferences.former().text("save"), "old");
	}
	std::string damaged = *Files::read(m_file);
	// One letter changes and the length stays, so the text still reads well. Were the damage not
	// noticed, the result would be "now" instead of the older "old".
	damaged.replace(damaged.find("new"), 3, "now");
	std::ofstream(m_file) << damaged;
	EXPECT_EQ(Preferences(m_file).text("save"), "old");
}

TEST_F(PreferencesTest, TellWhatKeepsThemFromBeingSavedAndWhatTheyFound) {
	Preferences preferences(m_file);
	int changes = 0;
	preferences.OnFailingChanged.add([&] { ++changes; });
	// A folder in the file's place makes saving fail for root too, whom permissions wouldn't stop.
	std::filesystem::create_directory(m_file);
	preferences.set("save", "mine");
	EXPECT_FALSE(preferences.flush());
	EXPECT_FALSE(preferences.keep());
	EXPECT_EQ(preferences.failure(), std::errc::is_a_directory);
	// Two failed attempts with the same cause are one change; the success further down is the
	// second.
	EXPECT_EQ(changes, 1);

	std::filesystem::remove(m_file);
	std::ofstream(m_file) << R"({"save": "theirs"})";
	std::string found;
	// Runs within the flush. The value it sets must reach the file with that same flush, as the
	// last line checks.
	preferences.OnPutAside.add([&](const std::filesystem::path& file) {
		found = Preferences::textOf(file, "save");
		preferences.set("found", 1);
	});
	EXPECT_TRUE(preferences.flush());
	EXPECT_FALSE(preferences.failure());
	EXPECT_EQ(changes, 2);
	EXPECT_EQ(found, "theirs");
	EXPECT_EQ(Preferences(m_file).number("found"), 1);
}

// As after a first game that was started with sudo.
TEST_F(PreferencesTest, SayWhoseAFolderIsThatKeepsThePlayerOut) {
	if (geteuid() != 0) GTEST_SKIP() << "only root can become another user";
	const auto folder = m_folder / "tarnwick";
	std::filesystem::create_directory(folder);
	std::filesystem::permissions(folder, std::filesystem::perms::owner_all);
	// The outer folder is open to all, so that only the inner one keeps the other user out.
	std::filesystem::permissions(m_folder.path(), std::filesystem::perms::all);
	const auto ownerSeenBy = [&folder](uid_t user) {
		// The user and the data folder are changed in a child process, which leaves the test's own
		// process as it was. The child ends with _exit, so it runs none of the destructors it
		// copied, and its exit code carries the answer.
		const pid_t child = fork();
		if (child == 0) {
			Files::setDataFolder(folder);
			_exit(seteuid(user) == 0 && Files::foreignOwner() == (user == 0 ? "" : "root") ? 0 : 1);
		}
		// Stays at -1, which counts as failure, if waitpid can't deliver a status.
		int status = -1;
		waitpid(child, &status, 0);
		return status == 0;
	};
	EXPECT_TRUE(ownerSeenBy(0));
	EXPECT_TRUE(ownerSeenBy(65'534));
}

TEST(Secrets, AreTheOwnersAloneAndSafeAtOnce) {
	const ScratchFolder folder;
	const auto file = folder / "secrets.json";
	std::ofstream(file.native() + ".new") << "left behind, readable by all";
	// Neither what can't be read nor another's is kept.
	for (const char* token : {"abc", "defg"}) {
		std::ofstream(file) << "not for long";
		Secrets secrets(file);
		secrets.set("FirebaseToken", token);
		ASSERT_TRUE(secrets.flush());
		cutPower(folder.path());
		EXPECT_EQ(Secrets(file).text("FirebaseToken"), token);
	}
	const std::string kept = *Files::read(file);
	std::ofstream(file) << kept; // as earlier versions did, which didn't wait for the disk
	// The stream above doesn't wait for the disk, so opening the file here has to see to it that
	// the content outlasts the power cut that follows.
	EXPECT_TRUE(Secrets(file).has("FirebaseToken"));
	cutPower(folder.path());
	EXPECT_TRUE(Secrets(file).has("FirebaseToken"));
	using std::filesystem::perms;
	EXPECT_EQ(std::filesystem::status(file).permissions(), perms::owner_read | perms::owner_write);
	// The secrets alone are left: the stale ".new" file is gone, and no older copy lies beside
	// them.
	EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder.path()), {}), 1);
}
