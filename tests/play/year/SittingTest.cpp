#include "tests/play/year/Sitting.h"

#include "tests/ScratchFolder.h"
#include "tests/play/Play.h"
#include "tests/play/year/Diary.h"
#include "tests/play/year/Temper.h"

#include <gtest/gtest.h>

// By itself each is the first sitting of a new game. Others call for the longer one again and again, as ./year does.
PLAY(SpendsAQuarterOfAnHour) { playSitting(play, Temper::chosen()); }
PLAY(HasAQuickLook) { playSitting(play, Temper::named("busy")); }

TEST(Play, GetsOnInTheFirstWeek) {
	constexpr int sittings = 14; // so that each habit has had its turn
	const ScratchFolder player;
	for (int sitting = 1; sitting <= sittings; ++sitting)
		ASSERT_TRUE(Play::goOn("SpendsAQuarterOfAnHour", player.path())) << "sitting " << sitting;
	const Diary diary = Diary::read(player.path());
	for (int sitting = 4; sitting <= sittings; ++sitting) {
		const DiaryPage &now = diary.pages().at(sitting - 1), &before = diary.pages().at(sitting - 4);
		EXPECT_TRUE(now.level > before.level || now.chapters > before.chapters) << "three sittings until " << sitting;
		EXPECT_FALSE(now.news.empty() && diary.pages().at(sitting - 2).news.empty()) << "sittings until " << sitting;
	}
}
