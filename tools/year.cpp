// Plays Tarnwick for a year as somebody would who has half an hour a day, and prints what became of them week by week.

#include "tests/ScratchFolder.h"
#include "tests/play/Play.h"
#include "tests/play/year/Diary.h"

#include <gtest/gtest.h>

#include <cstdio>
#include <cstdlib>

namespace {
void print(int number, const DiaryPage& page) {
	const auto owned = [&](RewardEnum kind) { return page.owned.at(kind); };
	std::printf("%3d.%d lv %2d, %3d heroes (lv %2d), ch %2d, %7d gold, %4d gems, %4d wood, %4d metal, %4d cloth:",
	            number / 2 + 1, number % 2 + 1, page.level, page.heroes, page.partyLevel, page.chapters,
	            owned(RewardEnum::Gold), owned(RewardEnum::Gem), owned(RewardEnum::Wood), owned(RewardEnum::Metal),
	            owned(RewardEnum::Cloth));
	for (const std::string& thing : page.news) std::printf(" %s", thing.c_str());
	std::printf("\n");
	std::fflush(stdout);
}
} // namespace

int main(int count, char** arguments) {
	testing::InitGoogleTest(&count, arguments);
	if (std::getenv("TARNWICK_PLAYED_TEST")) return RUN_ALL_TESTS(); // it plays a sitting for this very program
	const int days = count > 1 ? std::atoi(arguments[1]) : 365;
	const ScratchFolder own;
	const std::filesystem::path folder = count > 2 ? std::filesystem::path(arguments[2]) : own.path();
	for (int number = static_cast<int>(Diary::read(folder).pages().size()); number < 2 * days; ++number) {
		if (!Play::goOn("SpendsAQuarterOfAnHour", folder)) return 1;
		print(number, Diary::read(folder).pages().at(number));
	}
}
