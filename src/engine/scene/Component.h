#pragma once

#include "engine/base/Event.h"
#include "engine/data/Fields.h"
#include "engine/scene/Task.h"

#include <array>

class Object;
class Visual;

// What an object does: one of possibly many parts, each with hooks that the engine calls. A failing hook is
// logged and everything else goes on.
class Component : public Referent {
public:
	Component() = default;
	~Component() override;

	Ref<Object> object() const;

	// Another component of the same object, if there is one of that class.
	template<class T> Ref<T> find() const;

	// A component that is switched off no longer updates; its tasks go on.
	bool isEnabled() const { return m_isEnabled; }
	void setEnabled(bool enabled);
	// Switched on, and its object shown.
	bool isLive() const { return m_isLive; }

	// Runs a task that ends with this component, or when its object is hidden. On a hidden object it is not started.
	Ref<RunningTask> start(Task task);
	void stopTasks();

	// Whether it can only be on an object with a rectangle, which then gets one by itself.
	virtual bool needsRect() const { return false; }
	// Whether it sets the size or the places of rectangles.
	virtual bool arranges() const { return false; }

	// Itself, when it takes part in drawing.
	virtual Visual* visual() { return nullptr; }

	std::string described() const override;

protected:
	// Inside the call that makes the object, or that first shows it.
	virtual void created() {}
	// Each time the object is shown or the component switched on.
	virtual void enabled() {}
	// Once, before the first update.
	virtual void started() {}
	// In each frame. A class that leaves one of these out is asked only once.
	virtual void update() { leave(Phase::Update); }
	virtual void animate() { leave(Phase::Animate); }
	virtual void lateUpdate() { leave(Phase::LateUpdate); }
	virtual void disabled() {}
	virtual void destroyed() {}
	// The window was left or returned to.
	virtual void focusChanged(bool /*focused*/) {}
	// The program ends. What is written here is written.
	virtual void quitting() {}

private:
	friend class Object;
	friend class RunningTask;
	friend class World;
	enum class Phase { Update, Animate, LateUpdate };
	static constexpr std::uint32_t nowhere = ~0u;

	void runCreated();
	void runStarted();
	void refreshLive();
	void leave(Phase phase);
	void forget(RunningTask& task);
	void destroyNow();
	void guarded(const char* hook, const std::function<void()>& call);

	Ref<Object> m_object;
	std::vector<Ref<RunningTask>> m_tasks;
	std::array<std::uint32_t, 3> m_places{nowhere, nowhere, nowhere}; // in the world's lists, one a phase
	bool m_isEnabled = true;
	bool m_isLive = false;
	bool m_wasCreated = false;
	bool m_wasStarted = false;

	FIELDS(Component, m_isEnabled)
	OPERATIONS(Component, setEnabled)
};
