#pragma once

#include "engine/sound/SoundSource.h"
#include "frame/sound/SoundManager.h"

#include <algorithm>

// Plays a success, the higher the more of them have come in a row.
inline void playChainSound(SoundSource& sound, int inARow) {
	if (!SoundManager::isOn()) return;
	sound.setPitch(1 + 0.1f * static_cast<float>(std::min(inARow, 10)));
	sound.play();
}
