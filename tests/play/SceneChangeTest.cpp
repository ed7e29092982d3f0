#include "core/ZevUtil.h"
#include "engine/scene/Scenes.h"
#include "frame/scenes/SceneLoading.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

PLAY(ChangesScenesBehindTheLoadingScreen) {
	play.open("Yard");
	const Ref<Object> oldFortress = play.find("Fortress");
	bool hasArrived = false;
	const auto arrive = [&] { hasArrived = true; };
	SceneLoading::instance().ShowLoadingEarly();
	play.wait(2);
	const int early = std::stoi(play.label("SceneLoading/Overlay/Logo/Bar"));
	EXPECT_GT(early, 0);
	EXPECT_LT(early, 17) << "it only creeps while nobody knows how long it takes";

	ZevUtil::LoadScene("Yard", {&SceneLoading::instance(), arrive});
	play.wait(0.4);
	EXPECT_TRUE(oldFortress) << "a quick load must not flicker";
	EXPECT_FALSE(hasArrived);
	play.wait(0.2);
	EXPECT_FALSE(oldFortress);
	EXPECT_TRUE(hasArrived);
	play.wait(1);
	EXPECT_TRUE(play.sees("Fortress"));
	EXPECT_FALSE(play.sees("SceneLoading/Overlay"));
}

PLAY(StaysWhereItIsWhenThereIsNoSuchScene) {
	play.open("Yard");
	ZevUtil::LoadScene("Atlantis");
	play.wait(1);
	EXPECT_EQ(Scenes::activeName(), "Yard");
	EXPECT_FALSE(play.sees("SceneLoading/Overlay")) << "the player must be able to go on";
}
