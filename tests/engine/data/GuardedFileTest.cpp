/*
 * Checks a file that has to survive kills, power cuts, a full disk and other programs that change
 * it between two writes. Its constructor reads it, or the former file beside it if that fails, and
 * gives the text to a callback, which refuses it by throwing. A write replaces the file and keeps
 * an earlier text as the former one. What others have put in its place is handed over by
 * takeReplacedFile, and what was damaged by takeDamagedFile. Forked children and cutPower play the
 * crashes, and the fixture's helpers play the other programs.
 */
#include "engine/data/GuardedFile.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "tests/PowerCut.h"
#include "tests/ScratchFolder.h"

#include <gtest/gtest.h>

#include <csignal>
#include <fstream>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {
// Its texts end in a full stop, so that it shows when a part is missing.
struct GuardedStory {
	// The callback holds this object's address, so a story has to stay where it was made.
	explicit GuardedStory(const fs::path& path)
	    : file(path, [this](const std::string& found) {
		      if (!found.ends_with('.')) throw std::runtime_error("it ends too soon");
		      text = found;
	      }) {}
	// Has to be declared before the file: members are made in this order, and the file's
	// constructor already sets the text through the callback.
	std::string text;
	GuardedFile file;
};

class GuardedFileTest : public testing::Test {
protected:
	void TearDown() override { Clock::release(); }

	const ScratchFolder m_folder;
	const fs::path m_file = m_folder / "story", m_former = m_folder / "story.before";

	// The present one and the one before it; nothing else may gather there.
	std::size_t filesInFolder() const {
		const fs::directory_iterator files(m_folder.path());
		return static_cast<std::size_t>(std::distance(begin(files), end(files)));
	}
	static void overwrite(const fs::path& file, const std::string& text) { std::ofstream(file) << text; }
	// Renaming puts another file in its place, whereas overwrite writes into the one that is
	// there.
	void exchange(const fs::path& file, const std::string& text) const {
		overwrite(m_folder / "theirs", text);
		fs::rename(m_folder / "theirs", file);
	}
	// As a sync tool may: it writes the same text once more, or takes the file away.
	static void meddle(const fs::path& file, bool removes) {
		if (!fs::exists(file)) return;
		if (removes) return void(fs::remove(file));
		// One second later, so that the change shows even within one tick of the files' clock.
		const auto later = fs::last_write_time(file) + std::chrono::seconds(1);
		const std::string text = *Files::read(file);
		overwrite(file, text);
		fs::last_write_time(file, later);
	}
};

// Only a system_error counts as a failed write. Any other exception passes through and fails the
// test.
bool cannotWrite(GuardedStory& story, const std::string& text = "New.") {
	try {
		story.file.write(text, true);
		return false;
	} catch (const std::system_error&) {
		return true;
	}
}

// Each has a length of its own.
std::string chapter(int number) { return std::string(100'000 + number, 'a') + '.'; }
// The reverse of chapter: 100'000 + number letters and a full stop make 100'001 + number, so a
// length of 100'004 is chapter 3. An empty text gives a negative number.
int numberOf(const std::string& text) { return static_cast<int>(text.size()) - 100'001; }
} // namespace

TEST_F(GuardedFileTest, SurvivesAKillAtAnyMoment) {
	int number = 0;
	for (int round = 0; round < 40; ++round) {
		int progress[2];
		ASSERT_EQ(pipe(progress), 0);
		const pid_t child = fork();
		// The child writes until it is killed, and reports a number only after its write has
		// returned. The pipe therefore never names a chapter that wasn't written.
		if (child == 0) {
			GuardedStory story(m_file);
			for (int next = number + 1;; ++next) {
				story.file.write(chapter(next), next % 3 == 0);
				if (::write(progress[1], &next, sizeof next) != sizeof next) _exit(1);
			}
		}
		// The parent's copy of the writing end has to be closed, or the loop that empties the pipe
		// would wait forever after the child's death.
		close(progress[1]);
		int written = number;
		// Waits for the first finished write, so the kill comes while the child is busy with the
		// following ones.
		ASSERT_EQ(::read(progress[0], &written, sizeof written), static_cast<ssize_t>(sizeof written));
		// The pause grows by 137 microseconds each round, up to about 5 milliseconds, so the kills
		// fall into different steps of a write.
		usleep(static_cast<useconds_t>(round * 137));
		kill(child, SIGKILL);
		int status = 0;
		waitpid(child, &status, 0);
		ASSERT_TRUE(WIFSIGNALED(status));
		// Numbers reported before the kill still lie in the pipe, and the last of them is the
		// least that has to be found.
		for (int next; ::read(progress[0], &next, sizeof next) == sizeof next;) written = next;
		close(progress[0]);

		GuardedStory left(m_file);
		EXPECT_FALSE(left.file.takeDamagedFile());
		// The next round goes on from here. The number may be higher than the reported one, if the
		// kill came between a write and its report.
		number = numberOf(left.text);
		EXPECT_GE(number, written);
	}
	// One more write has to clear away whatever unfinished files the kills have left.
	GuardedStory(m_file).file.write("The end.", true);
	EXPECT_EQ(filesInFolder(), 2u);
}

// Whatever the program did before: it waited for the disk or not, was killed and started again, or lost its power. Nor
// does it matter what others do to the files between two writes.
TEST_F(GuardedFileTest, APowerCutTakesFiveMinutesAtMost) {
	constexpr int patience = 5;
	DateTime now(2027, 3, 1, 12);
	Random random(7);
	std::optional<GuardedStory> story;
	int number = 0, safe = 0;
	// Holds the chapter of each minute. The zeros in front let the first minutes look back too.
	// The last chapter that was waited for is kept in safe.
	std::vector<int> written(patience + 1, 0); // minute by minute
	for (int minute = 0; minute < 200; ++minute) {
		// The clock is turned by hand, one minute a round, so the five minutes needn't really
		// pass.
		Clock::set(now += TimeSpan::fromMinutes(1));
		// A new object stands for a program that was ended and started again. It knows only what
		// the files tell it.
		if (!story || random.range(0, 6) == 0) story.emplace(m_file);
		story->file.setFormerIsDraft(minute < 100);
		if (random.range(0, 4) == 0) meddle(random.range(0, 2) == 0 ? m_file : m_former, random.range(0, 3) == 0);
		const bool waits = random.range(0, 8) == 0;
		story->file.write(chapter(++number), waits);
		if (waits) safe = number;
		written.push_back(number);
		if (random.range(0, 6) > 0) continue;

		cutPower(m_folder.path());
		story.emplace(m_file);
		// The last element is this minute's chapter, so the sixth from the end is that of five
		// minutes ago. If chapter 11 was just written, 6 or a later one has to come back, or a
		// later one still if that was waited for.
		ASSERT_GE(numberOf(story->text), std::max(safe, written.end()[-patience - 1])) << "minute " << minute;
		// After a cut all counting starts from the text that was found. The old numbers would ask
		// for chapters that are gone.
		written.assign(patience + 1, number = safe = numberOf(story->text));
		if (const auto damaged = story->file.takeDamagedFile()) fs::remove(*damaged);
	}
}

// The last text isn't safe yet when somebody replaces the former one.
TEST_F(GuardedFileTest, APowerCutBringsBackNoTextOfAnothers) {
	GuardedStory story(m_file);
	for (const char* text : {"Mine 1.", "Mine 2."}) story.file.write(text, false);
	exchange(m_former, "Theirs.");
	story.file.write("Mine 3.", false);
	cutPower(m_folder.path());
	// The former file is now another's, so the last text has to be on the disk itself, although no
	// write was asked to wait.
	EXPECT_EQ(GuardedStory(m_file).text, "Mine 3.");
}

// A sync tool hears of each new file at once, maybe before the program has seen its own write through.
TEST_F(GuardedFileTest, TakesNoOthersFileForItsOwn) {
	GuardedStory story(m_file);
	for (const char* text : {"One.", "Two."}) story.file.write(text, true);
	// Lets the other program write the same text once more in the middle of the next write.
	whileFolderIsSynced([this] { meddle(m_file, false); });
	story.file.write("Waited for.", true);
	// This one isn't waited for and may be lost, but the text before it may not be lost with it.
	story.file.write("On.", false);
	cutPower(m_folder.path());
	EXPECT_EQ(GuardedStory(m_file).text, "Waited for.");
}

// It goes on writing the last text anew while that becomes the former one.
TEST_F(GuardedFileTest, MakesNoFormerFileOfWhatOthersTouch) {
	GuardedStory story(m_file);
	for (const char* text : {"One.", "Waited for."}) story.file.write(text, true);
	// One touch comes before the next write and another during it. Each leaves a file with the
	// right text that may not have reached the disk.
	meddle(m_file, false);
	whileFolderIsSynced([this] { meddle(m_file, false); });
	story.file.write("On.", false);
	cutPower(m_folder.path());
	EXPECT_EQ(GuardedStory(m_file).text, "Waited for.");
}

TEST_F(GuardedFileTest, NoticesWhoSetsTheOldTimeAgain) {
	GuardedStory story(m_file);
	story.file.write("Mine.", true);
	EXPECT_TRUE(story.file.isSafe());
	// Without the pause both writes could bear the same time, and nothing would tell them apart.
	usleep(20'000); // longer than a tick of the files' clock
	const auto time = fs::last_write_time(m_file);
	overwrite(m_file, "Mine.");
	// Text, length and time of writing are now as before. The time of the last change to the
	// file's entry is not, as no program can set that one directly.
	fs::last_write_time(m_file, time);
	EXPECT_FALSE(story.file.isSafe());
}

TEST_F(GuardedFileTest, KeepsTheOldTextOnAFullDisk) {
	GuardedStory story(m_file);
	story.file.write("Old.", true);
	rlimit before{};
	getrlimit(RLIMIT_FSIZE, &before);
	// Beyond the limit the system sends this signal, which would end the process. Ignored, it lets
	// the write fail with an error, as on a full disk.
	const auto handler = std::signal(SIGXFSZ, SIG_IGN);
	// Chapter 1 has 100'002 bytes, so the write breaks off about halfway.
	const rlimit small{50'000, before.rlim_max};
	setrlimit(RLIMIT_FSIZE, &small);
	EXPECT_THROW(story.file.write(chapter(1), true), std::system_error);
	// Lifted before anything else is checked, since the limit holds for the whole process.
	setrlimit(RLIMIT_FSIZE, &before);
	std::signal(SIGXFSZ, handler);
	EXPECT_EQ(GuardedStory(m_file).text, "Old.");
	// The present file and the former one; the half-written one is gone.
	EXPECT_EQ(filesInFolder(), 2u);
	story.file.write(chapter(1), true);
	EXPECT_EQ(GuardedStory(m_file).text, chapter(1));
}

TEST_F(GuardedFileTest, PutsADamagedFileAside) {
	overwrite(m_file, "Once upon a");
	GuardedStory story(m_file);
	EXPECT_EQ(story.text, "");
	story.file.write("New.", true);
	// Handed over only after a write, which shows that the new text hasn't cost the damaged one.
	EXPECT_EQ(Files::read(story.file.takeDamagedFile().value()), "Once upon a");
	EXPECT_EQ(GuardedStory(m_file).text, "New.");
}

TEST_F(GuardedFileTest, KeepsWhatOthersPutInItsPlace) {
	GuardedStory story(m_file);
	int number = 0;
	// What was found in its place.
	const auto write = [&] {
		const std::string text = joined("Mine ", ++number, '.');
		// Odd numbers wait for the disk and even ones don't, so both ways are tried in turn.
		story.file.write(text, number % 2);
		EXPECT_EQ(GuardedStory(m_file).text, text);
		const auto kept = story.file.takeReplacedFile();
		return kept ? *Files::read(*kept) : "";
	};
	exchange(m_file, "Where there was none.");
	EXPECT_EQ(write(), "Where there was none.");
	for (int i = 0; i < 3; ++i) EXPECT_EQ(write(), "");
	exchange(m_file, "By another file.");
	EXPECT_EQ(write(), "By another file.");
	// The file holds "Mine 5." by now, so neither the length nor perhaps the time gives the change
	// away.
	overwrite(m_file, "Main 5."); // as long as before, and within the same moment
	EXPECT_EQ(write(), "Main 5.");

	fs::copy_file(m_file, m_folder / "copy");
	EXPECT_EQ(write(), "");
	// An earlier text of the program's own counts as another's when somebody else puts it back.
	fs::rename(m_folder / "copy", m_file);
	EXPECT_EQ(write(), "Mine 6.") << "the player wants it back";

	story.file.renewFormer();
	exchange(m_former, "The former one.");
	EXPECT_EQ(write(), "The former one.");
	EXPECT_EQ(Files::read(m_former), GuardedStory(m_file).text) << "nothing older is to be fallen back on";

	// Whoever writes the same once more, or only touches it, has brought nothing.
	exchange(m_file, *Files::read(m_file));
	EXPECT_EQ(write(), "");
	overwrite(m_file, *Files::read(m_file));
	EXPECT_EQ(write(), "");
}

TEST_F(GuardedFileTest, KeepsAFormerTextThatIsNoEarlierState) {
	overwrite(m_former, "All that is left.");
	overwrite(m_file, "Another story.");
	GuardedStory story(m_file);
	// Without this the next writes would replace a former text that has nothing to do with the
	// present one.
	EXPECT_EQ(Files::read(story.file.putFormerAside().value()), "All that is left.");
	for (const char* text : {"On.", "And on."}) story.file.write(text, true);
	EXPECT_EQ(Files::read(m_former), "On.");
	EXPECT_FALSE(story.file.takeReplacedFile());
	// The present file, the former one and the one put aside.
	EXPECT_EQ(filesInFolder(), 3u);
}

TEST_F(GuardedFileTest, ADraftServesUntilTheFormerFileIsBegun) {
	// Each round makes a new story, as if the program were started again, so the draft has to be
	// found from an earlier run.
	for (const char* text : {"One.", "Two."}) {
		GuardedStory story(m_file);
		story.file.setFormerIsDraft(true);
		story.file.write(text, true);
	}
	EXPECT_FALSE(fs::exists(m_former)) << "a sync tool would bring it in the place of another computer's";
	// With the file itself gone, the text before the last has to come from the draft.
	fs::remove(m_file);
	GuardedStory story(m_file);
	EXPECT_EQ(story.text, "One.");
	story.file.setFormerIsDraft(false);
	story.file.write("Three.", false);
	// The former file begins with the text just written, not with the older one of the draft.
	EXPECT_EQ(Files::read(m_former), "Three.");
	EXPECT_EQ(filesInFolder(), 2u);

	// Of another computer, while the program runs.
	for (const fs::path& file : {m_file, m_former}) fs::remove(file);
	GuardedStory beginning(m_file);
	beginning.file.setFormerIsDraft(true);
	beginning.file.write("Once.", true);
	// This is no draft of the program's own. It has to be handed over and not written over.
	overwrite(m_former, "Theirs.");
	beginning.file.setFormerIsDraft(true);
	beginning.file.write("Upon.", true);
	EXPECT_EQ(Files::read(beginning.file.takeReplacedFile().value()), "Theirs.");
}

TEST_F(GuardedFileTest, WhatCannotBeReadStaysAsItIs) {
	for (const bool isFormer : {false, true}) {
		// In the second round the file itself is damaged, so the former one is needed and can't be
		// read either.
		if (isFormer) overwrite(m_file, "Damaged");
		const auto& closed = isFormer ? m_former : m_file;
		// A folder in the file's place fails to be read even for root, whom permissions wouldn't
		// stop.
		fs::create_directory(closed);
		GuardedStory story(m_file);
		ASSERT_TRUE(story.file.unread());
		EXPECT_EQ(story.file.unread()->file, closed);
		EXPECT_EQ(story.file.unread()->reason, std::errc::is_a_directory);
		// Nothing is put aside while something can't be read, so the damaged file stays under its
		// name too.
		EXPECT_EQ(filesInFolder(), isFormer ? 2u : 1u);
		EXPECT_TRUE(isFormer || cannotWrite(story));

		fs::remove(closed);
		overwrite(closed, "Old.");
		EXPECT_EQ(GuardedStory(m_file).text, "Old.");
	}

	// Without a former file the program goes on.
	fs::remove(m_former);
	fs::create_directory(m_former);
	overwrite(m_file, "Old.");
	GuardedStory story(m_file);
	for (const char* text : {"Newer.", "Newest."}) story.file.write(text, true);
	EXPECT_TRUE(fs::is_directory(m_former));
	EXPECT_EQ(GuardedStory(m_file).text, "Newest.");
}

// Its owner alone may read it, and is somebody else.
TEST_F(GuardedFileTest, AFileThatWasNeverReadIsNotReplaced) {
	if (geteuid() != 0) GTEST_SKIP() << "only root can become another user";
	overwrite(m_file, "Theirs.");
	fs::permissions(m_file, fs::perms::owner_read);
	// Everybody may replace files in this folder, so only the program's own restraint protects the
	// one it couldn't read.
	fs::permissions(m_folder.path(), fs::perms::all);
	// The child gives up root's rights, and the parent keeps them to read the file afterwards.
	const pid_t child = fork();
	if (child == 0) {
		const bool isStranger = seteuid(65'534) == 0;
		GuardedStory story(m_file);
		// Expectations that fail in the child wouldn't reach the parent, so the exit status
		// carries the outcome.
		_exit(isStranger && cannotWrite(story) ? 0 : 1);
	}
	int status = -1;
	waitpid(child, &status, 0);
	EXPECT_EQ(status, 0);
	EXPECT_EQ(Files::read(m_file), "Theirs.");
}

TEST_F(GuardedFileTest, ALinkStaysOne) {
	fs::create_directory(m_folder / "elsewhere");
	fs::create_symlink("elsewhere/second", m_file);
	// A link is read from the folder it lies in, so the chain ends at "third" in the test's own
	// folder.
	fs::create_symlink("../third", m_folder / "elsewhere/second");
	for (const char* text : {"First.", "Second."}) {
		GuardedStory(m_file).file.write(text, true);
		EXPECT_TRUE(fs::is_symlink(m_file) && fs::is_symlink(m_folder / "elsewhere/second"));
		EXPECT_EQ(Files::read(m_folder / "third"), text);
	}
	GuardedStory story(m_file);
	overwrite(m_folder / "third", "Theirs.");
	story.file.write("Mine.", true);
	EXPECT_EQ(Files::read(story.file.takeReplacedFile().value()), "Theirs.");
	EXPECT_EQ(Files::read(m_folder / "third"), "Mine.");

	// Of a drive that isn't there.
	fs::remove(m_file);
	fs::remove(m_former);
	fs::create_symlink("drive/story", m_file);
	fs::create_symlink("drive", m_folder / "linked");
	// The missing folder is met in two ways: the file is a link into it, or lies in a folder that
	// is such a link.
	for (const fs::path& file : {m_file, m_folder / "linked/story"}) {
		GuardedStory away(file);
		ASSERT_TRUE(away.file.unread());
		EXPECT_EQ(away.file.unread()->reason, std::errc::no_such_file_or_directory);
		EXPECT_TRUE(cannotWrite(away));
		// Making the folder would begin a new story where the drive's own should appear.
		EXPECT_FALSE(fs::exists(m_folder / "drive"));
	}
}

// Where two computers have changed it, rclone leaves no file of its name, be it what a link leads to.
TEST_F(GuardedFileTest, IsFoundUnderTheNameThatASyncToolHasGivenIt) {
	fs::create_directory(m_folder / "elsewhere");
	for (const fs::path& file : {m_file, m_folder / "elsewhere/story"}) {
		if (file != m_file) fs::create_symlink(file, m_file);
		overwrite(file.native() + "..path1", "Here.");
		overwrite(file.native() + "..path2", "There.");
		EXPECT_EQ(GuardedStory(m_file).text, "Here.");
		// The first of the two is now found under the proper name.
		EXPECT_EQ(Files::read(file), "Here.");
		// As long as the file has its proper name, a file of a further conflict doesn't count.
		overwrite(file.native() + "..path1", "Of the next conflict.");
		EXPECT_EQ(GuardedStory(m_file).text, "Here.");
		fs::remove(file.native() + "..path1");
		fs::remove(file);
		EXPECT_EQ(GuardedStory(m_file).text, "There.");
		fs::remove(m_file);
	}
}

TEST_F(GuardedFileTest, NoLeftoverStopsSaving) {
	// Both names are in the way of a new file. Writing through the link would destroy the player's
	// own file.
	fs::create_directory(m_file.native() + ".new");
	fs::create_symlink("important", m_file.native() + ".2.new");
	overwrite(m_folder / "important", "The player's own.");
	GuardedStory(m_file).file.write("New.", true);
	EXPECT_EQ(GuardedStory(m_file).text, "New.");
	EXPECT_EQ(Files::read(m_folder / "important"), "The player's own.");
}

// The folder can't be opened, so nobody can tell whether the new file has reached the disk. Each try is a failed one.
TEST_F(GuardedFileTest, TakesWhatAFailedWriteHasLeftForItsOwn) {
	if (geteuid() != 0) GTEST_SKIP() << "only root can become another user";
	constexpr uid_t stranger = 65'534;
	const fs::path folder = m_folder / "closed";
	fs::create_directory(folder);
	ASSERT_EQ(chown(folder.c_str(), stranger, stranger), 0);
	// The owner may make and rename files here but not open the folder itself.
	fs::permissions(folder, fs::perms::owner_write | fs::perms::owner_exec);
	fs::permissions(m_folder.path(), fs::perms::all);
	const pid_t child = fork();
	if (child == 0) {
		bool hasFailed = seteuid(stranger) == 0;
		GuardedStory story(folder / "story");
		// Each write reports a failure although its text gets into place, and the next one then
		// meets a file that the program has left itself.
		for (const char* text : {"One.", "Two.", "Three."}) hasFailed = hasFailed && cannotWrite(story, text);
		_exit(hasFailed ? 0 : 1);
	}
	int status = -1;
	waitpid(child, &status, 0);
	EXPECT_EQ(status, 0);
	EXPECT_EQ(GuardedStory(folder / "story").text, "Three.");
	// One file only: none of the program's own texts was put aside as another's, and no unfinished
	// file is left.
	EXPECT_EQ(std::distance(fs::directory_iterator(folder), fs::directory_iterator()), 1);
}
