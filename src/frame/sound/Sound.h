#pragma once

#include "engine/assets/Asset.h"
#include "engine/sound/SoundClip.h"

#include <vector>

// Something that is heard when it happens in the game, in one or several takes that differ a little: chance picks one.
class Sound : public Asset {
public:
	std::vector<Ref<SoundClip>> m_takes;

	FIELDS(Sound, m_takes)
};
