#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/Voice.h"

// Plays a clip, and others once over it. It falls silent when its object is hidden or destroyed.
class SoundSource : public Component {
public:
	Ref<SoundClip> clip() const { return m_clip; }
	// Another clip, or none, ends what plays.
	void setClip(Ref<SoundClip> clip);

	// From the start, whatever played before.
	void play();
	void stop() { m_voice.stop(); }
	void pause() { m_voice.pause(); }
	void resume() { m_voice.resume(); }
	// Over whatever plays.
	void playOnce(Ref<SoundClip> clip);

	// Neither ended nor stopped nor paused.
	bool isPlaying() const { return m_voice.isPlaying(); }
	// How many seconds of the clip were played; all of them once it has ended by itself.
	float position() const { return m_voice.position(); }

	float volume() const { return m_volume; }
	void setVolume(float volume);
	// 2 is an octave higher and twice as fast.
	void setPitch(float pitch);

protected:
	void disabled() override;

private:
	Ref<SoundClip> m_clip;
	float m_volume = 1;
	float m_pitch = 1;
	bool m_loop = false;
	Voice m_voice;
	std::vector<Voice> m_once;

	FIELDS(SoundSource, m_clip, m_volume, m_pitch, m_loop)
	OPERATIONS(SoundSource, play, stop, pause, resume, setVolume, setPitch)
};
