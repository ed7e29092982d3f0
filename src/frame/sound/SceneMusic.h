#pragma once

#include "engine/scene/Component.h"

// Says which songs suit its scene, and begins one. Where there is none of these, the last scene's music goes on.
class SceneMusic : public Component {
public:
	CLASS_ENUM(Place, Hall, Battle, Minigame, Story)

private:
	void started() override;

	Place m_place = Place::Hall;

	FIELDS(SceneMusic, m_place)
};
