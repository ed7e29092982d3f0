#include "frame/sound/Sound.h"

#include "engine/base/Random.h"

LISTED(Sound)

Ref<SoundClip> Sound::nextTake() {
	std::vector<Ref<SoundClip>> takes = m_takes;
	if (takes.size() > 1) std::erase(takes, m_lastTake);
	return m_lastTake = Random::shared().pick(takes);
}
