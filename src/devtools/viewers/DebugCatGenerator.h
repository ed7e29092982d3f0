#pragma once

#include "engine/scene/Component.h"

class Cat;
class CatType;

// Shows one hero of an authored type by itself, walking, running or dangling on the spot.
class DebugCatGenerator : public Component {
public:
	// A new figure takes the place of the last.
	void setCat();
	void StartWalk() { move("Walking"); }
	void StartRun() { move("Run"); }
	void StartDrag() { move("Drag"); }

private:
	void started() override { setCat(); }
	void move(std::string_view way);

	Ref<CatType> m_catType;
	Ref<Cat> m_cat;

	FIELDS(DebugCatGenerator, m_catType)
};
