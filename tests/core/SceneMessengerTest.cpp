#include "core/scenes/SceneMessenger.h"

#include "engine/base/Files.h"
#include "engine/scene/Time.h"
#include "tests/GameTest.h"

using SceneMessengerTest = GameTest;

// Whatever the player did last must be on the disk when the game ends, also in the middle of an ad, which holds time.
TEST_F(SceneMessengerTest, SavesBeforeTheGameEnds) {
	SceneMessenger::instance();
	Time::setScale(0);
	const auto saved = [] { return Preferences(Files::dataFolder() / "preferences.json").text("save"); };

	Player::instance().m_lastShownNewsVersion = "before looking away";
	World::setFocus(false);
	EXPECT_NE(saved().find("before looking away"), std::string::npos);

	Player::instance().m_lastShownNewsVersion = "before leaving";
	World::quit();
	EXPECT_NE(saved().find("before leaving"), std::string::npos);

	Time::setScale(1);
	World::clear();
}
