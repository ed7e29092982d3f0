/*
 * Drives a component through its life: created once, live or not as its switch and its object
 * demand, then destroyed. refreshLive compares the wanted state with the stored one and acts only
 * on a difference, so it can be called after any change. Hooks run through guarded, so a
 * std::exception thrown in one doesn't reach the caller.
 */
#include "engine/scene/Component.h"

#include "engine/base/Log.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"

#include <utility>

LISTED(Component)

Component::~Component() = default;

Ref<Object> Component::object() const { return m_object; }

std::string Component::described() const {
	const ClassInfo* info = ClassInfo::of(typeid(*this));
	return joined(info ? info->name : "a component", m_object ? joined(" of ", m_object->described()) : "");
}

void Component::guarded(const char* hook, const std::function<void()>& call) {
	try {
		call();
	} catch (const std::exception& error) {
		Log::error(described(), " failed when ", hook, ": ", error.what());
	}
}

void Component::setEnabled(bool enabled) {
	m_isEnabled = enabled;
	refreshLive();
}

void Component::runCreated() {
	if (m_wasCreated) return;
	// Set before the hook runs, so that a hook which shows or hides its own object can't get here
	// twice.
	m_wasCreated = true;
	guarded("created", [this] { created(); });
}

void Component::runStarted() {
	if (m_wasStarted) return;
	m_wasStarted = true;
	guarded("started", [this] { started(); });
}

void Component::refreshLive() {
	const bool live = m_isEnabled && m_wasCreated && m_object && m_object->shown();
	if (live == m_isLive) return;
	m_isLive = live;
	if (live) {
		World::enter(*this);
		guarded("enabled", [this] { this->enabled(); });
	} else {
		World::leave(*this);
		guarded("disabled", [this] { disabled(); });
	}
}

Ref<RunningTask> Component::start(Task task) {
	if (!m_object || !m_object->shown()) {
		Log::warning(described(), " is hidden and can't start a task");
		return {};
	}
	return RunningTask::begin(std::move(task), *this);
}

void Component::stopTasks() {
	// A copy, since forget erases from m_tasks and would upset a loop over the member itself.
	const std::vector<Ref<RunningTask>> tasks = m_tasks;
	for (const Ref<RunningTask>& task : tasks) task->m_stopped = true; // so that none goes on when another ends
	for (const Ref<RunningTask>& task : tasks) {
		if (task) task->stop();
	}
}

void Component::destroyNow() {
	setEnabled(false);
	// The flag is cleared first: a hook that switches the component on again can't make it live.
	if (std::exchange(m_wasCreated, false)) guarded("destroyed", [this] { destroyed(); });
	stopTasks(); // what the hook started as well
}

void Component::forget(RunningTask& task) { std::erase(m_tasks, Ref<RunningTask>(task)); }
