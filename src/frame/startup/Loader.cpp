#include "frame/startup/Loader.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "frame/scenes/SceneLoading.h"
#include "frame/texts/ReadXML.h"
#include "heroes/CatTypeDatabase.h"

LISTED(Loader)

void Loader::PlayGame() {
	if (std::exchange(hasStartedGame, true)) return;
	start(LoadGame());
}

Task Loader::LoadGame() {
	SceneLoading::instance().ShowLoadingEarly();
	co_await nextFrame();
	co_await LoadGameSteps();
	ZevUtil::LoadScene("Game");
}

Task Loader::LoadGameSteps() {
	co_await until(&Player::isPlayerLoaded);
	CatTypeDatabase::instance().setBundle(Assets::open(Assets::folder() / "catspritepackbundle.bundle"));
	co_await nextFrame();
	CatTypeDatabase::instance().setLocBundle(Assets::open(Assets::folder() / "loc_eng.bundle"));
	for (const Ref<TextFile>& sheet : Assets::all<TextFile>("text/ENG")) ReadXML::LoadOneXMLFile(*sheet);
}
