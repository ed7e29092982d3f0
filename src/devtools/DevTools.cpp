#include "devtools/DevTools.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "hall/MainUI.h"

namespace {
// The bundle lies beside the game's content, so that whoever ships that folder doesn't ship it.
void addToScene(std::string scene) {
	if (!Assets::bundle("devtools")) Assets::open(Assets::folder().parent_path() / "devtools.bundle");
	if (scene == "CreateCatTutorialScene") copy(Assets::find<Template>("PastLessons")->object());
	for (const Ref<MainUI>& hall : World::findAll<MainUI>())
		copy(Assets::find<Template>("InstantiatorDebugPanel")->object(), hall->object()->find("Top"));
}
} // namespace

void DevTools::install() { Scenes::OnLoaded.add(addToScene); }
