// Plays Tarnwick for a year as somebody would who has half an hour a day, and prints what became of them week by week:
// tarnwick-year DAYS FOLDER

#include "tests/play/Play.h"
#include "tests/play/year/Diary.h"

#include <gtest/gtest.h>

#include <cstdio>
#include <cstdlib>
#include <unistd.h>

namespace {
constexpr int sittingsADay = 2, sittingsAWeek = 7 * sittingsADay, firstSittings = 10;

// The table alone goes to the player's terminal. What the game says goes to a file.
FILE* table = nullptr;

void keepLog(const std::filesystem::path& file) {
	table = fdopen(dup(STDOUT_FILENO), "w");
	std::freopen(file.c_str(), "w", stdout);
	dup2(STDOUT_FILENO, STDERR_FILENO);
}

void print(const std::string& when, const DiaryPage& page, const std::set<std::string>& news) {
	const auto owned = [&](RewardEnum kind) { return page.owned.at(kind); };
	using enum RewardEnum;
	std::fprintf(table, "%8s  %5d  %6d  %4d %7d %5d  %7d  %5d %5d %5d        %4d  %4d  %4d  ", when.c_str(), page.level,
	             page.heroes, page.partyLevel, owned(Gold), owned(Gem), page.chapters, owned(Wood), owned(Metal),
	             owned(Cloth), owned(RareWood), owned(RareMetal), owned(RareCloth));
	const char* comma = "";
	for (const std::string& thing : news) std::fprintf(table, "%s%s", std::exchange(comma, ", "), thing.c_str());
	std::fprintf(table, "\n");
	std::fflush(table);
}
} // namespace

int main(int count, char** arguments) {
	testing::InitGoogleTest(&count, arguments);
	if (std::getenv("TARNWICK_PLAYED_TEST")) return RUN_ALL_TESTS(); // it plays a sitting for this very program
	const int days = std::atoi(arguments[1]);
	const std::filesystem::path folder = arguments[2], log = folder / "log";
	keepLog(log);
	std::fprintf(
	    table,
	    "sittings  level  heroes  best    gold  gems  chapter   wood metal cloth  rare: wood metal cloth  new\n");
	std::set<std::string> news;
	Diary diary = Diary::read(folder);
	for (int sitting = 1; sitting <= sittingsADay * days; ++sitting) {
		if (sitting > std::ssize(diary.pages())) {
			if (!Play::goOn("SpendsAQuarterOfAnHour", folder)) return 1;
			diary = Diary::read(folder);
		}
		const DiaryPage& page = diary.pages().at(sitting - 1);
		news.insert(page.news.begin(), page.news.end());
		const bool endsWeek = sitting % sittingsAWeek == 0;
		if (sitting > firstSittings && !endsWeek) continue;
		print(endsWeek ? joined("week ", sitting / sittingsAWeek) : joined(sitting), page, news);
		news.clear();
	}
}
