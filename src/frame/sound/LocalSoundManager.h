#pragma once

#include "engine/sound/SoundSource.h"
#include "frame/sound/Sound.h"

// What a single object is heard doing, such as an enemy in battle; also for its animations to call. It is silent when
// the player has switched sounds off.
class LocalSoundManager : public Component {
public:
	// Ends what its object played before; the others sound over it.
	void Play(Ref<SoundClip> clip);
	void PlayOneShot(Ref<SoundClip> clip);
	// The same with one of the sound's takes.
	void PlayTake(Ref<Sound> sound);
	// Plays the clip at this volume in place of the source's own.
	void PlayOneShotAtVolume(Ref<SoundClip> clip, float vol);

private:
	Ref<SoundSource> m_audioSource;

	FIELDS(LocalSoundManager, m_audioSource)
	OPERATIONS(LocalSoundManager, Play, PlayOneShot, PlayTake)
};
