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
	const Ref<Template> content = Assets::find<Template>(path);
	if (!content) return {};
	s_load = std::make_shared<SceneLoad>();
	s_load->m_name = name;
	s_load->m_content = content;
	return s_load.get();
}

void Scenes::change() {
	if (!s_load || s_load->done() || !s_load->m_mayActivate) return;
	const std::shared_ptr<SceneLoad> load = s_load; // the new scene may ask for the next one while it is created
	World::clearScene();
	OnUnloaded();
	s_activeName = load->m_name;
	World::enterScene(*load->m_content->object());
	load->m_isDone = true;
	Log::info("Scene loaded: ", s_activeName);
	OnLoaded(s_activeName);
}
