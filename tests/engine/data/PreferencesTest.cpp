#include "engine/data/Preferences.h"

#include "tests/ScratchFolder.h"

#include <gtest/gtest.h>

#include <csignal>
#include <cstring>
#include <fstream>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {
class PreferencesTest : public testing::Test {
protected:
	const ScratchFolder m_folder;
	const std::filesystem::path m_file = m_folder / "preferences.json";

	// The present one and the one before it; nothing else may gather there.
	std::size_t filesInFolder() const {
		const std::filesystem::directory_iterator files(m_folder.path());
		return static_cast<std::size_t>(std::distance(begin(files), end(files)));
	}
};

// A text that shows at once when a part of it is missing or another's.
std::string saveNumber(int number) {
	return std::string(200'000 + number % 7 * 30'000, static_cast<char>('a' + number % 26));
}
} // namespace

TEST_F(PreferencesTest, KeepsValuesOfBothKinds) {
	const std::string awkward = "{\n\t\"name\": \"\\ Žofie 猫\"\n}\x01";
	{
		Preferences preferences(m_file);
		preferences.set("save", awkward);
		preferences.set("Language", -7);
		preferences.set("gone", 1);
		preferences.remove("gone");
		EXPECT_EQ(preferences.text("save"), awkward);
		EXPECT_EQ(Preferences(m_file).has("save"), false);
		EXPECT_TRUE(preferences.flush());
	}
	Preferences preferences(m_file);
	EXPECT_EQ(preferences.text("save"), awkward);
	EXPECT_EQ(preferences.number("Language"), -7);
	EXPECT_FALSE(preferences.has("gone"));
	EXPECT_EQ(preferences.number("gone", 3), 3);
	EXPECT_EQ(preferences.text("Language", "none"), "none");

	preferences.removeAll();
	EXPECT_TRUE(preferences.flush());
	EXPECT_FALSE(Preferences(m_file).has("save"));
}

TEST_F(PreferencesTest, SurviveAKillAtAnyMoment) {
	int number = 0;
	for (int round = 0; round < 40; ++round) {
		int progress[2];
		ASSERT_EQ(pipe(progress), 0);
		const pid_t child = fork();
		if (child == 0) {
			Preferences preferences(m_file);
			for (int next = number + 1;; ++next) {
				preferences.set("number", next);
				preferences.set("save", saveNumber(next));
				if (!preferences.flush() || ::write(progress[1], &next, sizeof next) != sizeof next) _exit(1);
			}
		}
		close(progress[1]);
		int flushed = number;
		ASSERT_EQ(::read(progress[0], &flushed, sizeof flushed), static_cast<ssize_t>(sizeof flushed));
		usleep(static_cast<useconds_t>(round * 137));
		kill(child, SIGKILL);
		int status = 0;
		waitpid(child, &status, 0);
		ASSERT_TRUE(WIFSIGNALED(status));
		for (int next; ::read(progress[0], &next, sizeof next) == sizeof next;) flushed = next;
		close(progress[0]);

		Preferences left(m_file);
		EXPECT_FALSE(left.takeDamagedFile());
		number = left.number("number");
		EXPECT_GE(number, flushed);
		ASSERT_EQ(left.text("save"), saveNumber(number));
	}
	Preferences preferences(m_file);
	preferences.set("number", 0);
	preferences.flush();
	EXPECT_EQ(filesInFolder(), 2u);
}

TEST_F(PreferencesTest, KeepTheOldFileOnAFullDisk) {
	Preferences preferences(m_file);
	preferences.set("save", "old");
	ASSERT_TRUE(preferences.flush());
	preferences.set("save", saveNumber(1));

	rlimit before{};
	getrlimit(RLIMIT_FSIZE, &before);
	const auto handler = std::signal(SIGXFSZ, SIG_IGN);
	const rlimit small{50'000, before.rlim_max};
	setrlimit(RLIMIT_FSIZE, &small);
	const bool flushed = preferences.flush();
	setrlimit(RLIMIT_FSIZE, &before);
	std::signal(SIGXFSZ, handler);

	EXPECT_FALSE(flushed);
	EXPECT_EQ(Preferences(m_file).text("save"), "old");
	EXPECT_EQ(filesInFolder(), 2u);
	EXPECT_TRUE(preferences.flush());
	EXPECT_EQ(Preferences(m_file).text("save"), saveNumber(1));
}

TEST_F(PreferencesTest, PutADamagedFileAside) {
	const std::string damaged = R"({"save": "a long ga)";
	std::ofstream(m_file) << damaged;
	Preferences preferences(m_file);
	EXPECT_FALSE(preferences.has("save"));
	preferences.set("save", "new");
	EXPECT_TRUE(preferences.flush());
	EXPECT_EQ(Files::read(preferences.takeDamagedFile().value()), damaged);
	EXPECT_EQ(Preferences(m_file).text("save"), "new");
}

// With a copy, or as a sync tool does.
TEST_F(PreferencesTest, WhatOthersPutInTheirPlaceIsKept) {
	const auto text = [](const std::string& save) { return "{\"save\": \"" + save + "\"}"; };
	const auto overwrite = [](const std::filesystem::path& file, const std::string& contents) {
		std::ofstream(file) << contents;
	};
	const auto exchange = [&](const std::filesystem::path& file, const std::string& contents) {
		overwrite(m_folder / "theirs", contents);
		std::filesystem::rename(m_folder / "theirs", file);
	};
	Preferences preferences(m_file);
	std::vector<std::string> found;
	preferences.OnPutAside.add([&](const std::filesystem::path& file) {
		found.push_back(Preferences::textOf(file, "save"));
		preferences.set("found", static_cast<int>(found.size()));
	});
	int number = 0;
	const auto save = [&] {
		preferences.set("save", joined("mine ", ++number));
		EXPECT_TRUE(number % 2 ? preferences.flush() : preferences.keep());
		EXPECT_EQ(Preferences(m_file).text("save"), joined("mine ", number));
		EXPECT_EQ(Preferences(m_file).number("found"), static_cast<int>(found.size()));
	};
	exchange(m_file, text("where there was none"));
	save();
	for (int i = 0; i < 3; ++i) save();
	exchange(m_file, text("by another file"));
	save();
	std::string sameSize = *Files::read(m_file);
	const auto place = sameSize.find("mine");
	sameSize = sameSize.replace(place, 4, "main");
	sameSize.replace(sameSize.find("checkSum"), 8, "otherSum");
	overwrite(m_file, sameSize); // within the same moment
	save();
	const std::vector<std::string> all{"where there was none", "by another file", joined("main ", number - 1)};
	EXPECT_EQ(found, all);

	preferences.renewFormer();
	exchange(m_file.native() + ".before", text("the former one"));
	save();
	EXPECT_EQ(found.back(), "the former one");

	// Whoever writes the same once more, or only touches it, has brought nothing.
	const std::size_t files = filesInFolder();
	const std::string own = *Files::read(m_file);
	exchange(m_file, own);
	save();
	overwrite(m_file, *Files::read(m_file));
	save();
	exchange(m_file, own); // as from a drive that was away
	save();
	EXPECT_EQ(filesInFolder(), files);
}

TEST_F(PreferencesTest, WhatCannotBeReadStaysAsItIs) {
	const auto former = m_folder / "preferences.json.before";
	for (const bool isFormer : {false, true}) {
		if (isFormer) std::ofstream(m_file) << "damaged";
		const auto& closed = isFormer ? former : m_file;
		std::filesystem::create_directory(closed);
		Preferences preferences(m_file);
		ASSERT_TRUE(preferences.unread());
		EXPECT_EQ(preferences.unread()->file, closed);
		EXPECT_EQ(preferences.unread()->reason, std::errc::is_a_directory);
		EXPECT_EQ(filesInFolder(), isFormer ? 2u : 1u);
		if (!isFormer) {
			preferences.set("save", "new");
			EXPECT_FALSE(preferences.flush());
			EXPECT_EQ(preferences.failure(), std::errc::is_a_directory);
		}

		std::filesystem::remove(closed);
		std::ofstream(closed) << R"({"save": "old"})";
		preferences.readAgain();
		EXPECT_FALSE(preferences.unread());
		EXPECT_EQ(preferences.text("save"), "old");
	}

	// Without a former file the game goes on.
	std::filesystem::remove(former);
	std::filesystem::create_directory(former);
	std::ofstream(m_file) << "{}";
	Preferences preferences(m_file);
	preferences.renewFormer();
	for (const char* text : {"newer", "newest"}) {
		preferences.set("save", text);
		EXPECT_TRUE(preferences.flush());
	}
	EXPECT_TRUE(std::filesystem::is_directory(former));
	EXPECT_EQ(Preferences(m_file).text("save"), "newest");
}

TEST_F(PreferencesTest, ALinkStaysOne) {
	namespace fs = std::filesystem;
	fs::create_directory(m_folder / "elsewhere");
	fs::create_symlink("elsewhere/second", m_file);
	fs::create_symlink("../third", m_folder / "elsewhere/second");
	for (const char* text : {"first", "second"}) {
		Preferences preferences(m_file);
		EXPECT_FALSE(preferences.unread());
		preferences.set("save", text);
		EXPECT_TRUE(preferences.flush());
		EXPECT_TRUE(fs::is_symlink(m_file) && fs::is_symlink(m_folder / "elsewhere/second"));
		EXPECT_EQ(Preferences::textOf(m_folder / "third", "save"), text);
	}
	Preferences preferences(m_file);
	std::ofstream(m_folder / "third") << R"({"save": "theirs"})";
	fs::path kept;
	preferences.OnPutAside.add([&](const fs::path& file) { kept = file; });
	preferences.set("save", "mine");
	EXPECT_TRUE(preferences.flush());
	EXPECT_EQ(Preferences::textOf(kept, "save"), "theirs");
	EXPECT_EQ(Preferences::textOf(m_folder / "third", "save"), "mine");

	// Of a drive that isn't there.
	fs::remove(m_file);
	fs::remove(m_folder / "preferences.json.before");
	fs::create_symlink("drive/preferences.json", m_file);
	Preferences away(m_file);
	ASSERT_TRUE(away.unread());
	EXPECT_EQ(away.unread()->reason, std::errc::no_such_file_or_directory);
	away.set("save", "new");
	EXPECT_FALSE(away.flush());
	EXPECT_FALSE(fs::exists(m_folder / "drive"));
}

TEST_F(PreferencesTest, NoLeftoverStopsSaving) {
	namespace fs = std::filesystem;
	fs::create_directory(m_file.native() + ".new");
	fs::create_symlink("important", m_file.native() + ".2.new");
	std::ofstream(m_folder / "important") << "the player's own";
	Preferences preferences(m_file);
	preferences.set("save", "new");
	EXPECT_TRUE(preferences.flush());
	EXPECT_EQ(Preferences(m_file).text("save"), "new");
	EXPECT_EQ(Files::read(m_folder / "important"), "the player's own");
}

// The folder can't be opened, so nobody can tell whether the new file has reached the disk. Each try is a failed one.
TEST_F(PreferencesTest, TakeWhatAFailedWriteHasLeftForTheirOwn) {
	if (geteuid() != 0) GTEST_SKIP() << "only root can become another user";
	constexpr uid_t stranger = 65'534;
	namespace fs = std::filesystem;
	const fs::path folder = m_folder / "closed";
	fs::create_directory(folder);
	ASSERT_EQ(chown(folder.c_str(), stranger, stranger), 0);
	fs::permissions(folder, fs::perms::owner_write | fs::perms::owner_exec);
	fs::permissions(m_folder.path(), fs::perms::all);
	const pid_t child = fork();
	if (child == 0) {
		bool hasFailed = seteuid(stranger) == 0;
		Preferences preferences(folder / "preferences.json");
		for (int number = 1; number <= 3; ++number) {
			preferences.set("number", number);
			hasFailed = hasFailed && !preferences.flush();
		}
		_exit(hasFailed ? 0 : 1);
	}
	int status = -1;
	waitpid(child, &status, 0);
	EXPECT_EQ(status, 0);
	EXPECT_EQ(Preferences(folder / "preferences.json").number("number"), 3);
	EXPECT_EQ(std::distance(fs::directory_iterator(folder), fs::directory_iterator()), 1);
}

// As after a first game that was started with sudo.
TEST_F(PreferencesTest, SayWhoseAFolderIsThatKeepsThePlayerOut) {
	if (geteuid() != 0) GTEST_SKIP() << "only root can become another user";
	const auto folder = m_folder / "tarnwick";
	std::filesystem::create_directory(folder);
	std::filesystem::permissions(folder, std::filesystem::perms::owner_all);
	std::filesystem::permissions(m_folder.path(), std::filesystem::perms::all);
	const auto ownerSeenBy = [&folder](uid_t user) {
		const pid_t child = fork();
		if (child == 0) {
			Files::setDataFolder(folder);
			_exit(seteuid(user) == 0 && Files::foreignOwner() == (user == 0 ? "" : "root") ? 0 : 1);
		}
		int status = -1;
		waitpid(child, &status, 0);
		return status == 0;
	};
	EXPECT_TRUE(ownerSeenBy(0));
	EXPECT_TRUE(ownerSeenBy(65'534));
}

TEST_F(PreferencesTest, SecretsAreTheOwnersAlone) {
	const auto file = m_folder / "new folder/secrets.json";
	std::filesystem::create_directories(file.parent_path());
	std::ofstream(file.native() + ".new") << "left behind, readable by all";
	Preferences secrets(file, Files::Access::OwnerOnly);
	secrets.set("FirebaseToken", "abc");
	ASSERT_TRUE(secrets.flush());
	using std::filesystem::perms;
	EXPECT_EQ(std::filesystem::status(file).permissions(), perms::owner_read | perms::owner_write);
}
