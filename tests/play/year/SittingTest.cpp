#include "tests/play/year/Sitting.h"

#include "tests/ScratchFolder.h"
#include "tests/play/Play.h"
#include "tests/play/year/Diary.h"

#include <gtest/gtest.h>

// By itself the first one. GetsOnInTheFirstWeek and ./year call for it again and again.
PLAY(PlaysASitting) { playSitting(play); }

TEST(Play, GetsOnInTheFirstWeek) {
	constexpr int days = 7;
	const ScratchFolder player;
	for (int sitting = 0; sitting < 2 * days; ++sitting)
		ASSERT_TRUE(Play::goOn("PlaysASitting", player.path())) << "sitting " << sitting + 1;
	const Diary diary = Diary::read(player.path());
	const std::vector<DiaryPage>& pages = diary.pages();
	for (int day = 1; day < days; ++day) {
		const DiaryPage &evening = pages.at(2 * day + 1), &before = pages.at(2 * day - 1);
		EXPECT_TRUE(evening.level > before.level || evening.chapters > before.chapters) << "day " << day + 1;
		EXPECT_FALSE(evening.news.empty() && pages.at(2 * day).news.empty())
		    << "day " << day + 1 << " brought nothing new";
	}
}
