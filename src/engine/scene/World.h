#pragma once

#include "engine/scene/Object.h"

#include <array>
#include <string>

// Everything that lives: the scene, the objects that outlive it and the templates. Runs them a frame at a time.
class World {
public:
	// One step of the game before drawing: starts, updates, tasks, animations, late updates.
	static void step();
	// What follows drawing: tasks that waited for it, then whatever was destroyed goes.
	static void finishFrame();

	static void setFocus(bool focused);
	static void quit();
	// Ends the scene and what outlives it, so that a new world can begin.
	static void clear();

	static Object& scene();
	static Object& persistent();
	// Things here never run; they are there to be copied.
	static Object& templates();

	// The first component of a class in the scene and among what outlives it.
	template<class T> static Ref<T> find() {
		const Ref<T> found = scene().findBelow<T>();
		return found ? found : persistent().findBelow<T>();
	}
	template<class T> static std::vector<Ref<T>> findAll() {
		std::vector<Ref<T>> all = scene().findAllBelow<T>();
		const auto kept = persistent().findAllBelow<T>();
		all.insert(all.end(), kept.begin(), kept.end());
		return all;
	}

private:
	friend class Component;
	friend class Object;
	friend class Scenes;
	friend void destroy(Ref<Object>, double);
	friend void destroy(Ref<Component>, double);
	friend void destroyNow(Ref<Object>);

	static Object& makeRoot(const char* name, bool shown);
	static void clearScene();
	static void enterScene(Object& content);
	static void enter(Component& component);
	static void leave(Component& component);
	static void runStarts();
	template<class Update> static void run(Component::Phase phase, Update update);
	static void closeGaps(Component::Phase phase);
	static void destroyDue();
	static void removeComponent(Component& component);
};
