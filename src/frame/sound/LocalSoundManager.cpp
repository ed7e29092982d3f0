/*
 * Plays clips on one object's own source and asks the player's sound switch at the start of each.
 */
#include "frame/sound/LocalSoundManager.h"

#include "engine/base/Random.h"
#include "frame/sound/SoundManager.h"

LISTED(LocalSoundManager)

void LocalSoundManager::Play(Ref<SoundClip> clip) {
	if (!SoundManager::isOn()) return;
	m_audioSource->setClip(clip);
	m_audioSource->play();
}

void LocalSoundManager::PlayOneShot(Ref<SoundClip> clip) {
	if (SoundManager::isOn()) m_audioSource->playOnce(clip);
}

// The take is picked before the switch is asked, so the sound is needed even while sounds are off.
void LocalSoundManager::PlayTake(Ref<Sound> sound) { PlayOneShot(Random::shared().pick(sound->m_takes)); }

void LocalSoundManager::PlayOneShotAtVolume(Ref<SoundClip> clip, float vol) {
	const float usual = m_audioSource->volume();
	m_audioSource->setVolume(vol);
	PlayOneShot(clip);
	// Put back even if nothing was played, so later clips keep the usual volume.
	m_audioSource->setVolume(usual);
}
