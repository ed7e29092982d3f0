#include "core/Player.h"
#include "engine/data/Preferences.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

PLAY(HearsOfADamagedSaveOnce) {
	Preferences& preferences = Preferences::instance();
	preferences.set("lostSave", "/home/anna/.local/share/tarnwick/preferences.json.damaged-20270301-120000");
	play.open("Game");
	play.wait(1);
	play.picture("lost-save");
	EXPECT_TRUE(play.sees("DamagedSave/Panel")) << "who begins anew knows it before the first lesson";
	play.tap("DamagedSave/Panel/Go");
	EXPECT_FALSE(play.sees("DamagedSave/Panel"));

	Player::instance().tutManager.m_isTutorial = false;
	preferences.set("damagedSave", "somewhere");
	play.open("Game");
	play.wait(1);
	play.picture("damaged-save");
	EXPECT_FALSE(play.sees("News/Panel")) << "one after the other";
	play.tap("DamagedSave/Panel/Go");
	play.wait(1);
	EXPECT_TRUE(play.sees("News/Panel"));
	EXPECT_FALSE(preferences.has("damagedSave") || preferences.has("lostSave"));
}
