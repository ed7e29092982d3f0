/*
 * Keeps one replaceable voice for the clip and a list of others over it. Later changes of volume
 * and pitch reach only the first.
 */
#include "engine/sound/SoundSource.h"

LISTED(SoundSource)

void SoundSource::setClip(Ref<SoundClip> clip) {
	m_voice = Voice();
	m_clip = clip;
}

void SoundSource::play() {
	if (isLive() && m_clip) m_voice = Voice(*m_clip, m_loop, m_volume, m_pitch);
}

void SoundSource::playOnce(Ref<SoundClip> clip) {
	// Voices that have ended leave the list here, before another joins it.
	std::erase_if(m_once, [](const Voice& voice) { return !voice.isPlaying(); });
	if (isLive() && clip) m_once.emplace_back(*clip, false, m_volume, m_pitch);
}

void SoundSource::setVolume(float volume) {
	m_volume = volume;
	m_voice.setVolume(volume);
}

void SoundSource::setPitch(float pitch) {
	m_pitch = pitch;
	m_voice.setPitch(pitch);
}

void SoundSource::disabled() {
	m_voice.stop();
	m_once.clear();
}
