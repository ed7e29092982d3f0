// Plays Tarnwick for a year as one of several kinds of player would, and prints what became of them week by week:
// tarnwick-year [--player NAME] [DAYS [FOLDER]]

#include "tests/play/Play.h"
#include "tests/play/year/Diary.h"
#include "tests/play/year/Temper.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <unistd.h>

namespace {
constexpr int firstSittings = 10;

struct Request {
	std::string player = Temper::all().front().name;
	int days = 365;
	std::filesystem::path folder; // none begins anew
};

// Returns nothing for arguments it can't use, which main answers with the usage text. A lone
// "--player" isn't taken off the list here, so the check for options below refuses it.
std::optional<Request> readArguments(std::vector<std::string> words) {
	Request request;
	if (words.size() > 1 && words[0] == "--player") {
		request.player = words[1];
		words.erase(words.begin(), words.begin() + 2);
	}
	const bool isOption = std::ranges::any_of(words, [](const std::string& word) { return word.starts_with("--"); });
	// Comparing the name of the Temper that was found with the one asked for refuses unknown
	// players.
	if (isOption || words.size() > 2 || Temper::named(request.player).name != request.player) return {};
	if (!words.empty()) {
		const char* const end = words[0].data() + words[0].size();
		const auto [read, error] = std::from_chars(words[0].data(), end, request.days);
		// The whole word must be a number of at least 1: "30" passes, while "30x" stops short of
		// the end and "0" is too small.
		if (error != std::errc() || read != end || request.days < 1) return {};
	}
	if (words.size() > 1) request.folder = words[1];
	return request;
}

void printUsage() {
	std::fprintf(stderr, "./year [--player NAME] [DAYS [FOLDER]]\nThe players:");
	for (const Temper& temper : Temper::all()) std::fprintf(stderr, " %s", temper.name);
	std::fprintf(stderr, "\n");
}

// The table alone goes to the player's terminal. What the game says goes to a file.
FILE* table = nullptr;

// Must run before anything is printed to the table. The duplicate of standard output is taken
// first, as it still leads to the terminal after freopen points stdout at the log. Standard error
// then joins stdout there.
void keepLog(const std::filesystem::path& file) {
	table = fdopen(dup(STDOUT_FILENO), "w");
	std::freopen(file.c_str(), "w", stdout);
	dup2(STDOUT_FILENO, STDERR_FILENO);
}

// The order of the values and their widths must match the heading that main prints. A kind missing
// from page.owned throws, since at() adds nothing.
void print(const std::string& when, const DiaryPage& page, const std::set<std::string>& news) {
	const auto owned = [&](RewardEnum kind) { return page.owned.at(kind); };
	using enum RewardEnum;
	std::fprintf(
	    table,
	    "%8s  %5d  %6d  %4d %7d %7d %5d  %7d  %5d %5d %5d        %4d  %4d  %4d   %2d %2d %2d        %2d %2d %2d  ",
	    when.c_str(), page.level, page.heroes, page.partyLevel, owned(Gold), page.goals, owned(Gem), page.chapters,
	    owned(Wood), owned(Metal), owned(Cloth), owned(RareWood), owned(RareMetal), owned(RareCloth), owned(SoulRed),
	    owned(SoulGreen), owned(SoulBlue), owned(SoulRedRare), owned(SoulGreenRare), owned(SoulBlueRare));
	const char* comma = "";
	// The exchange yields an empty string before the first thing and ", " before each later one.
	for (const std::string& thing : news) std::fprintf(table, "%s%s", std::exchange(comma, ", "), thing.c_str());
	std::fprintf(table, "\n");
	// Flushed so that the row shows at once, not after further sittings have been played.
	std::fflush(table);
}

// What came in and went out of each season's goods, beside what all its heroes and pets take.
void printSeasons(const std::vector<DiaryPage>& pages) {
	std::fprintf(table, "\nseason             levels      goods                   price  gained  spent\n");
	for (auto first = pages.begin(); first != pages.end();) {
		// Finds the end of a run of neighbouring pages with the same season. A season that comes
		// round again later therefore gets rows of its own.
		const auto end = std::ranges::find_if(
		    first, pages.end(), [&](const std::string& s) { return s != first->season; }, &DiaryPage::season);
		// Both pages are copies, because operator[] below adds a zero for a kind or name they
		// lack. The first season is measured against an empty page.
		DiaryPage before = first == pages.begin() ? DiaryPage() : first[-1], last = end[-1];
		for (const auto& [kind, price] : last.seasonPrices) {
			const std::string name = enumText(kind);
			const int gained = last.gained[name] - before.gained[name];
			// What was gained but didn't stay in stock was spent. If the total gained rises from
			// 50 to 200 and the stock from 10 to 40, then 150 came in and 150 - 30 = 120 went out.
			const int spent = gained - (last.owned[kind] - before.owned[kind]);
			std::fprintf(table, "%-17s  %3d to %-3d  %-22s  %5d  %6d  %5d\n", last.season.c_str(), first->level,
			             last.level, name.c_str(), price, gained, spent);
		}
		first = end;
	}
	std::fprintf(table, "\n");
}

// What a year should have little of.
void printReview(const std::vector<DiaryPage>& pages, const Temper& temper) {
	// Sets, so that a week with several sittings counts once. Weeks without a sitting aren't
	// counted at all.
	std::set<int> weeks, newWeeks, richWeeks;
	int chapters = 0, lastChapter = 0, pause = 0;
	for (int sitting = 0; sitting < std::ssize(pages); ++sitting) {
		const DiaryPage& page = pages[sitting];
		const int day = temper.dayOf(sitting), week = day / 7;
		weeks.insert(week);
		if (!page.news.empty()) newWeeks.insert(week);
		if (page.owned.at(RewardEnum::Gold) > page.goals) richWeeks.insert(week);
		// Measured before lastChapter can move, so the wait that ends today is counted in full.
		// Once the story is told, the pause grows no more.
		if (!page.isStoryTold) pause = std::max(pause, day - lastChapter);
		if (std::exchange(chapters, page.chapters) != chapters) lastChapter = day;
	}
	std::fprintf(
	    table,
	    "Of %zu weeks %zu brought something new, and in %zu there was more gold than the two dearest goals cost. "
	    "The story stood still for %d days at most.\n",
	    weeks.size(), newWeeks.size(), richWeeks.size(), pause);
}
} // namespace

int main(int count, char** arguments) {
	// Comes before readArguments, which would refuse GoogleTest's own options for starting with
	// two dashes.
	if (std::getenv("TARNWICK_PLAYED_TEST")) { // it plays a sitting for this very program
		testing::InitGoogleTest(&count, arguments);
		return RUN_ALL_TESTS();
	}
	const std::optional<Request> request = readArguments({arguments + 1, arguments + count});
	if (!request) {
		printUsage();
		return 2;
	}
	setenv("TARNWICK_GAMER", request->player.c_str(), 1);
	const Temper& temper = Temper::chosen();
	std::filesystem::path folder = request->folder;
	if (folder.empty()) {
		// Only this default folder, beside the program, is emptied. A folder named by the user is
		// kept, and the pages already in it are read back and printed without being played again.
		folder = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "year";
		std::filesystem::remove_all(folder);
	}
	std::filesystem::create_directories(folder);
	keepLog(folder / "log");
	std::fprintf(table, "sittings  level  heroes  best    gold   goals  gems  chapter   wood metal cloth  rare: wood "
	                    "metal cloth  embers: rgb  rare: rgb  new\n");
	Diary diary = Diary::read(folder);
	std::set<std::string> news;
	for (int sitting = 0; temper.dayOf(sitting) < request->days; ++sitting) {
		// Plays only when the diary has no page for this sitting yet, then reads it afresh. This
		// must come before the reference to the page is taken, as the assignment replaces the
		// diary.
		if (sitting == std::ssize(diary.pages())) {
			if (!Play::goOn("SpendsAQuarterOfAnHour", folder)) return 1;
			diary = Diary::read(folder);
		}
		const DiaryPage& page = diary.pages().at(sitting);
		news.insert(page.news.begin(), page.news.end());
		const int week = temper.dayOf(sitting) / 7;
		// A week ends when the next sitting falls in a later one: with sittings on days 6 and 7, 6
		// / 7 is 0 and 7 / 7 is 1, so the first of them closes "week 1".
		const bool endsWeek = temper.dayOf(sitting + 1) / 7 > week;
		// The first ten sittings get a row each, later ones only at the end of a week. News of the
		// skipped sittings stays in the set until the next row prints it.
		if (sitting >= firstSittings && !endsWeek) continue;
		print(endsWeek ? joined("week ", week + 1) : joined(sitting + 1), page, news);
		news.clear();
	}
	printSeasons(diary.pages());
	printReview(diary.pages(), temper);
}
