/*
 * Loads scenes in a running game and checks what the player sees meanwhile. A good load tells its
 * listeners at once, keeps the old scene for a moment and then swaps; a load of an unknown name
 * tells no listener, stays where it is and opens a popup. A Ref turns false once its object is
 * gone, which is how the swap is noticed.
 */
#include "core/ZevUtil.h"
#include "core/scenes/SceneChangeEventManager.h"
#include "engine/scene/Scenes.h"
#include "frame/StateManager.h"
#include "frame/scenes/SceneLoading.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

PLAY(ChangesScenesBehindTheLoadingScreen) {
	play.open("Game");
	const Ref<Object> oldHall = play.find("Hall");
	bool hasArrived = false;
	const auto arrive = [&] { hasArrived = true; };
	play.show("ExitPopup"); // goes with its scene
	SceneLoading::instance().ShowLoadingEarly();
	play.wait(2);
	play.picture("loading");
	const int early = std::stoi(play.label("SceneLoading/Overlay/Logo/Bar"));
	EXPECT_GT(early, 0);
	EXPECT_LT(early, 17) << "it only creeps while nobody knows how long it takes";

	// The event fires inside LoadScene, so the count is already 1 before a single frame has been
	// waited for.
	int told = 0;
	SceneChangeEventManager::instance().onSceneChanged.add([&] { ++told; });
	ZevUtil::LoadScene("Game", {&SceneLoading::instance(), arrive});
	EXPECT_EQ(told, 1);
	// The two waits bracket the swap: after 0.4 s the old hall still stands, after 0.6 s it is
	// gone and the callback has run.
	play.wait(0.4);
	EXPECT_TRUE(oldHall) << "a quick load must not flicker";
	EXPECT_FALSE(hasArrived);
	play.wait(0.2);
	EXPECT_FALSE(oldHall);
	EXPECT_TRUE(hasArrived);
	play.wait(1);
	EXPECT_TRUE(play.sees("Hall"));
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Mainhall);
	EXPECT_FALSE(play.sees("SceneLoading/Overlay"));
}

PLAY(StaysWhereItIsWhenASceneCantBeRead) {
	play.expectError("There is no scene");
	play.open("Game");
	SceneChangeEventManager::instance().onSceneChanged.add([] { ADD_FAILURE() << "the hall must go on listening"; });
	ZevUtil::LoadScene("Atlantis");
	play.wait(1);
	EXPECT_EQ(Scenes::activeName(), "Game");
	EXPECT_FALSE(play.sees("SceneLoading/Overlay")) << "the player must be able to go on";
	EXPECT_TRUE(play.sees("DamagedScenePopup"));
	play.picture("damaged-scene");
}
