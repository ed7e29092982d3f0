/*
 * Starts sounds and holds their voices until they have ended. Play and PlaySolo both go through
 * begin, which also tells TapSound to keep quiet for the frame.
 */
#include "frame/sound/SoundManager.h"

#include "core/Player.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "frame/sound/TapSound.h"

SoundManager& SoundManager::instance() {
	static SoundManager manager;
	return manager;
}

bool SoundManager::isOn() { return Player::isLoaded && Player::instance().SoundOn; }

void SoundManager::Play(Ref<Sound> sound) { begin(sound, false); }

void SoundManager::PlaySolo(Ref<Sound> sound) { begin(sound, true); }

void SoundManager::begin(Ref<Sound> sound, bool isSolo) {
	// Done before anything else, so that the solo test below meets only voices that can still be
	// heard.
	std::erase_if(m_playing, [](const Playing& playing) { return !playing.voice.isPlaying(); });
	if (!sound || !isOn()) return;
	// Only an earlier PlaySolo blocks; the same sound begun by Play doesn't.
	const auto isSame = [&](const Playing& playing) { return playing.isSolo && playing.sound == sound; };
	if (isSolo && std::ranges::any_of(m_playing, isSame)) return;
	if (sound->m_takes.empty()) return Log::warning("The sound ", sound->name(), " has no takes");
	m_playing.push_back({sound, isSolo, Voice(*Random::shared().pick(sound->m_takes))});
	TapSound::spare();
}
