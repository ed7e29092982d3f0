#include "engine/scene/Scenes.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "engine/scene/World.h"

namespace {
std::string s_activeName;
std::shared_ptr<SceneLoad> s_load; // the last one stays, so that its asker can see that it is done
} // namespace

const std::string& Scenes::activeName() { return s_activeName; }

Ref<SceneLoad> Scenes::load(std::string_view name) {
	const std::string path = joined("scenes/", name);
	if (!Assets::has<Template>(path)) {
		Log::error("There is no scene \"", name, "\"");
		return {};
	}
	s_load = std::make_shared<SceneLoad>();
	s_load->m_name = name;
	return s_load.get();
}

void Scenes::change() {
	if (!s_load || s_load->done()) return;
	const std::shared_ptr<SceneLoad> kept = s_load; // the new scene may ask for the next one while it is created
	SceneLoad& load = *kept;
	if (!load.m_content) { // read in one frame, shown at the earliest in the next
		load.m_content = Assets::find<Template>(joined("scenes/", load.m_name));
		load.m_progress = 0.9f;
		return;
	}
	if (!load.m_mayActivate) return;
	World::clearScene();
	OnUnloaded();
	s_activeName = load.m_name;
	World::enterScene(*load.m_content->object());
	load.m_progress = 1;
	OnLoaded(s_activeName);
}
