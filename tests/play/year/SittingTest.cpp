#include "tests/play/year/Sitting.h"

#include "tests/ScratchFolder.h"
#include "tests/play/Play.h"
#include "tests/play/year/Diary.h"
#include "tests/play/year/Temper.h"

#include <gtest/gtest.h>

// By itself each is the first sitting of a new game. Others call for them again and again: ./year for the longer one.
PLAY(SpendsAQuarterOfAnHour) { playSitting(play, Temper::chosen()); }
PLAY(HasAQuickLook) { playSitting(play, Temper::named("busy")); }

TEST(Play, GetsOnInTheFirstWeek) {
	constexpr int days = 7;
	const ScratchFolder player;
	for (int day = 1; day <= days; ++day) ASSERT_TRUE(Play::goOn("HasAQuickLook", player.path())) << "day " << day;
	const Diary diary = Diary::read(player.path());
	for (int day = 3; day <= days; ++day) {
		const DiaryPage &today = diary.pages().at(day - 1), &before = diary.pages().at(day - 3);
		EXPECT_TRUE(today.level > before.level || today.chapters > before.chapters) << "two days until day " << day;
		EXPECT_FALSE(today.news.empty()) << "day " << day;
	}
}
