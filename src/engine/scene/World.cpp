/*
 * Holds the three root objects and runs the components frame by frame. enter() puts a component
 * into the list of every phase and, before its first start, into s_starting; step() runs the lists
 * phase by phase and starts newcomers before each. Removal has two stages: hooks run and handles
 * are retired first, but the memory stays in the buried lists until finishFrame(). The phase lists
 * may change while they are walked, so run() goes by index and leave() empties a slot.
 */
#include "engine/scene/World.h"

#include "engine/base/Log.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"

#include <algorithm>

namespace {
// Either object or component is set, the other stays empty. The due time is scaled game time, so a
// delay doesn't run out while the game is held.
struct Doomed {
	Ref<Object> object;
	Ref<Component> component;
	double due;
};

std::unique_ptr<Object> s_scene, s_persistent, s_templates;
std::array<std::vector<Component*>, 3> s_phases; // gone ones leave a gap until the next frame
std::array<bool, 3> s_hasGaps{};
std::vector<Ref<Component>> s_starting;
std::vector<Doomed> s_doomed;
// What was destroyed while its own operations may still be running; freed when the frame ends.
std::vector<std::unique_ptr<Object>> s_buried;
std::vector<std::unique_ptr<Component>> s_buriedComponents;
} // namespace

Object& World::makeRoot(const char* name, bool shown) {
	auto* root = new Object(name);
	root->m_isSceneRoot = true;
	root->m_shown = shown;
	return *root;
}

Object& World::scene() {
	if (!s_scene) s_scene.reset(&makeRoot("Scene", true));
	return *s_scene;
}

Object& World::persistent() {
	if (!s_persistent) s_persistent.reset(&makeRoot("Persistent", true));
	return *s_persistent;
}

Object& World::templates() {
	if (!s_templates) s_templates.reset(&makeRoot("Templates", false));
	return *s_templates;
}

void World::enter(Component& component) {
	for (std::size_t phase = 0; phase < s_phases.size(); ++phase) {
		component.m_places[phase] = static_cast<std::uint32_t>(s_phases[phase].size());
		s_phases[phase].push_back(&component);
	}
	if (!component.m_wasStarted) s_starting.emplace_back(component);
}

void World::leave(Component& component) {
	for (const auto phase : {Component::Phase::Update, Component::Phase::Animate, Component::Phase::LateUpdate}) {
		component.leave(phase);
	}
}

void Component::leave(Phase phase) {
	auto& place = m_places[static_cast<std::size_t>(phase)];
	if (place == nowhere) return;
	// Erasing would shift the later components away from their m_places and under the loop in
	// run().
	s_phases[static_cast<std::size_t>(phase)][place] = nullptr;
	s_hasGaps[static_cast<std::size_t>(phase)] = true;
	place = nowhere;
}

void World::runStarts() {
	// A start may show further components, which enter() appends here and this same pass still
	// starts. The Ref is copied because the list may move as it grows.
	for (std::size_t i = 0; i < s_starting.size(); ++i) {
		const Ref<Component> component = s_starting[i];
		if (component && component->m_isLive) component->runStarted();
	}
	s_starting.clear();
}

void World::closeGaps(Component::Phase phase) {
	auto& components = s_phases[static_cast<std::size_t>(phase)];
	std::size_t kept = 0;
	for (Component* component : components) {
		if (!component) continue;
		component->m_places[static_cast<std::size_t>(phase)] = static_cast<std::uint32_t>(kept);
		// The write position never passes the slot being read, so the list is packed in place and
		// in order: A, gap, B becomes A, B, and B's place goes from 2 to 1.
		components[kept++] = component;
	}
	components.resize(kept);
}

// Nobody takes part before it has started, so whoever is shown meanwhile has to wait.
template<class Update> void World::run(Component::Phase phase, Update update) {
	runStarts();
	if (std::exchange(s_hasGaps[static_cast<std::size_t>(phase)], false)) closeGaps(phase);
	auto& components = s_phases[static_cast<std::size_t>(phase)];
	// Fixed before the first update. A component that enters during Update is therefore left out
	// of it, started before Animate and takes part from there on.
	const std::size_t count = components.size();
	std::size_t i = 0;
	while (i < count) { // one net below many steps costs nothing while none fails
		try {
			for (; i < count; ++i) {
				if (Component* component = components[i]) update(*component);
			}
		} catch (const std::exception& error) {
			// Steps past the failed one, so that the loop goes on with its successor. The slot may
			// be empty by now if the component left during its own update.
			Component* failed = components[i++];
			Log::error(failed ? failed->described() : "a component that is gone",
			           " failed in an update: ", error.what());
		}
	}
}

void World::step() {
	Scenes::change();
	Time::advance();
	run(Component::Phase::Update, [](Component& component) { component.update(); });
	Tasks::runFrame();
	run(Component::Phase::Animate, [](Component& component) { component.animate(); });
	run(Component::Phase::LateUpdate, [](Component& component) { component.lateUpdate(); });
}

void World::finishFrame() {
	Tasks::runEndOfFrame();
	destroyDue();
	s_buried.clear();
	s_buriedComponents.clear();
}

void World::destroyDue() {
	for (std::size_t i = 0; i < s_doomed.size();) {
		if (s_doomed[i].due > Time::now()) {
			++i;
			continue;
		}
		// Copied and erased first, since a hook may call destroy() and move the list. What it adds
		// without a delay is reached by this same loop.
		const Doomed doomed = s_doomed[i];
		s_doomed.erase(s_doomed.begin() + static_cast<std::ptrdiff_t>(i));
		if (doomed.object) doomed.object->remove();
		if (doomed.component) removeComponent(*doomed.component);
	}
}

void World::removeComponent(Component& component) {
	component.destroyNow();
	if (!component.m_object) return; // which its hook destroyed
	auto& siblings = component.m_object->m_components;
	const auto place =
	    std::find_if(siblings.begin(), siblings.end(), [&](const auto& other) { return other.get() == &component; });
	component.retire();
	s_buriedComponents.push_back(std::move(*place));
	siblings.erase(place);
}

// Hooks run while everything still stands in its place; then all of it goes at once.
void Object::remove() {
	if (!m_parent) return;
	setActive(false);
	// Collected beforehand because hooks may destroy or move objects; the handles of those
	// destroyed read as empty.
	std::vector<Ref<Object>> below;
	collectAll(below);
	for (const Ref<Object>& object : below) {
		if (!object) continue;
		for (const Ref<Component>& component : object->components()) {
			if (component) component->destroyNow();
		}
	}
	if (!m_parent) return; // a hook was quicker
	retireAll();
	s_buried.push_back(release());
}

void Object::collectAll(std::vector<Ref<Object>>& below) {
	below.emplace_back(this);
	for (const auto& child : m_children) child->collectAll(below);
}

void Object::retireAll() {
	for (const auto& component : m_components) component->retire();
	for (const auto& child : m_children) child->retireAll();
	retire();
}

void destroy(Ref<Object> object, double seconds) {
	// With now() at 2, a delay of 0.5 gives 2.5, while 0 or less gives 0, which destroyDue() takes
	// at the end of this frame.
	if (object) s_doomed.push_back({object, {}, seconds > 0 ? Time::now() + seconds : 0});
}

void destroy(Ref<Component> component, double seconds) {
	if (component) s_doomed.push_back({{}, component, seconds > 0 ? Time::now() + seconds : 0});
}

void destroyNow(Ref<Object> object) {
	if (object) object->remove();
}

void World::clearScene() {
	while (const Ref<Object> object = scene().child(0)) object->remove();
	// Stays hidden until refreshShown(), which enterScene() calls when the new children are in
	// place.
	scene().m_shown = false;
}

void World::setFocus(bool focused) {
	for (const Ref<Component>& component : findAll<Component>()) {
		if (component && component->m_wasCreated) {
			component->guarded("focus changed", [&] { component->focusChanged(focused); });
		}
	}
}

void World::quit() {
	for (const Ref<Component>& component : findAll<Component>()) {
		if (component && component->m_wasCreated) component->guarded("quitting", [&] { component->quitting(); });
	}
}

void World::clear() {
	clearScene();
	scene().refreshShown();
	while (const Ref<Object> object = persistent().child(0)) object->remove();
	// Comes before the lists are dropped, so that the hooks and tasks it runs can't leave entries
	// behind for the next world.
	finishFrame();
	s_starting.clear();
	s_doomed.clear();
}

// The content's children become the scene's, and only then is anything created.
void World::enterScene(Object& content) {
	const Ref<Object> made = copy(Ref<Object>(content));
	for (const Ref<Object>& object : made->children()) object->setParent({});
	made->remove();
	scene().refreshShown();
}
