#pragma once

#include "engine/assets/Asset.h"
#include "engine/sound/SoundClip.h"

#include <vector>

// Something that is heard when it happens in the game, in one or several takes that differ a little.
class Sound : public Asset {
public:
	std::vector<Ref<SoundClip>> m_takes;
	// One of them by chance, and another one each time, where there are several.
	Ref<SoundClip> nextTake();

private:
	Ref<SoundClip> m_lastTake;

	FIELDS(Sound, m_takes)
};
