#include "engine/scene/Scenes.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

PLAY(StartsANewGame) {
	play.open("Start");
	play.tap("Play");
	play.wait(0.4);
	play.picture("loading");
	play.waitUntil("the hall", [] { return Scenes::activeName() == "Game"; });
	play.wait(1);
	play.picture("new-game");
	EXPECT_FALSE(play.sees("SceneLoading/Overlay"));
}
