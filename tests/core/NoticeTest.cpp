/*
 * Schedules notices some minutes ahead, then moves clock and world forward together and compares
 * what the platform has shown. The clock is set by hand, so hours pass in an instant, and a
 * restart is played by loading the saved text again. Both have to move: the clock makes a notice
 * due, and a world step lets it appear.
 */
#include "core/Player.h"
#include "core/markers/LocalPushManager.h"
#include "engine/assets/Assets.h"
#include "engine/data/Preferences.h"
#include "engine/scene/World.h"
#include "services/NotificationPlatform.h"

#include <gtest/gtest.h>

namespace {
using Kind = PushNotifEnum;
using Notices = std::vector<std::string>;

class NoticeTest : public testing::Test {
protected:
	void SetUp() override {
		if (!Assets::bundle("resources")) Assets::openBuiltIn();
		Clock::set(DateTime(2027, 3, 1, 12));
		startGame(R"({"SoundOn": true})");
	}
	void TearDown() override {
		World::clear();
		Clock::release();
	}
	void startGame(const std::string& save) {
		World::clear();
		Player::Load(save);
		// Added for each game; a notice would be listed twice if the listener of the former game
		// still heard it.
		NotificationPlatform::instance().OnShown.add([this](const std::string& notice) { m_shown.push_back(notice); });
		LocalPushManager::ScheduleAllNotifications();
		World::setFocus(false);
	}
	// What appears in that time, while the player looks elsewhere.
	Notices in(int minutes) {
		for (; minutes > 0; --minutes) {
			Clock::advance(TimeSpan(0, 1, 0));
			World::step();
			World::finishFrame();
		}
		// Empties the list, so that the next call reports only what is new.
		return std::exchange(m_shown, {});
	}
	Notices m_shown;
};
} // namespace

TEST_F(NoticeTest, OneOfEachKind) {
	LocalPushManager::Notification(Kind::Quest, 10, "mill");
	LocalPushManager::Notification(Kind::Alchemy, 20, "potion");
	LocalPushManager::Notification(Kind::Quest, 30, "tower");
	// The mill was due at minute 10, but the tower, of the same kind, has taken its place.
	EXPECT_EQ(in(19), Notices());
	EXPECT_EQ(in(100), (Notices{"potion", "tower"}));
}

TEST_F(NoticeTest, OutlastARestart) {
	LocalPushManager::Notification(Kind::Quest, 10, "mill");
	LocalPushManager::Notification(Kind::Alchemy, 60, "potion");
	Player::Save(true);
	const std::string save = Preferences::instance().text("save");
	Clock::advance(TimeSpan(0, 30, 0)); // closed, and past the first one
	startGame(save);
	// The mill came due while the game was closed and is not made up for; the potion has 30
	// minutes left.
	EXPECT_EQ(in(100), (Notices{"potion"}));
}

TEST_F(NoticeTest, OnlyWantedKinds) {
	LocalPushManager::Notification(Kind::Quest, 10, "mill");
	LocalPushManager::Notification(Kind::Alchemy, 10, "potion");
	LocalPushManager::SetPreference(Kind::Quest, false);
	LocalPushManager::SetPreference(Kind::Calendar, false);
	// Refused, and therefore it does not replace the mill either.
	LocalPushManager::Notification(Kind::Quest, 30, "tower");
	LocalPushManager::Notification(Kind::Calendar, 10, "gift");
	EXPECT_EQ(in(100), (Notices{"potion", "mill"})) << "what was to come still comes";
}

TEST_F(NoticeTest, ReachTheDesktopOnlyWhileThePlayerLooksElsewhere) {
	LocalPushManager::Notification(Kind::Quest, 10, "mill");
	LocalPushManager::Notification(Kind::Alchemy, 20, "potion");
	LocalPushManager::Notification(Kind::Calendar, 30, "gift");
	World::setFocus(true);
	EXPECT_EQ(in(15), Notices());
	World::setFocus(false);
	// Covers minutes 16 to 25. The mill came due at 10 under the player's eyes and is not shown
	// later.
	EXPECT_EQ(in(10), Notices{"potion"});
	World::setFocus(true);
	EXPECT_EQ(in(10), Notices());
}
