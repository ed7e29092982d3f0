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
