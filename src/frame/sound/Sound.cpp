/*
 * Demands a take in each sound, because TapSound divides by their number.
 */
#include "frame/sound/Sound.h"

#include "engine/assets/Rules.h"

LISTED(Sound)

namespace {
const Rule<Sound> s_soundRule([](const Sound& sound) {
	Rules::demand(!sound.m_takes.empty(), "A sound needs a take");
});
} // namespace
