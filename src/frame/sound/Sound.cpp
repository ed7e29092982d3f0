#include "frame/sound/Sound.h"

#include "engine/assets/Rules.h"
#include "engine/base/Random.h"

LISTED(Sound)

namespace {
const Rule<Sound> s_soundRule([](const Sound& sound) {
	Rules::demand(!sound.m_takes.empty(), "A sound needs a take");
});
} // namespace

Ref<SoundClip> Sound::nextTake() {
	std::vector<Ref<SoundClip>> takes = m_takes;
	if (takes.size() > 1) std::erase(takes, m_lastTake);
	return m_lastTake = Random::shared().pick(takes);
}
