#pragma once

#include "engine/base/Event.h"

#include <string>

class Template;

// A scene that is on its way. The old one runs on until this one may take its place.
class SceneLoad : public Referent {
public:
	bool done() const { return m_isDone; }
	void setMayActivate(bool may) { m_mayActivate = may; }

private:
	friend class Scenes;
	std::string m_name;
	Ref<Template> m_content;
	bool m_mayActivate = true, m_isDone = false;
};

// Changes from one scene to the next, at the start of a frame: the old objects go, their end is told, the new ones
// are created, the scene is told to be there, and only then do they start.
class Scenes {
public:
	// Reads it at once. Empty, with an error in the log, when there is no such scene or its file is damaged.
	static Ref<SceneLoad> load(std::string_view name);
	static const std::string& activeName();

	static inline Event<> OnUnloaded;
	static inline Event<std::string> OnLoaded;

private:
	friend class World;
	static void change();
};
