#pragma once

#include <memory>

class SoundClip;
struct Sounding;

// One playing of a clip. It ends with the clip, when it is stopped, and when this object goes. Where nothing can be
// heard, for want of a sound device, time passes in it all the same.
class Voice {
public:
	// Plays nothing.
	Voice() = default;
	explicit Voice(const SoundClip& clip, bool loop = false, float volume = 1, float pitch = 1);
	Voice(Voice&&) noexcept = default;
	Voice& operator=(Voice&& other) noexcept;
	~Voice() { stop(); }

	void stop();
	void pause();
	void resume();

	// Neither ended nor stopped nor paused.
	bool isPlaying() const;
	// Seconds from the start of the clip. An ended voice stays at the clip's end, a stopped one is back at 0.
	float position() const;

	// From 0, silent, to 1, as recorded.
	void setVolume(float volume);
	// 2 plays twice as fast and an octave higher.
	void setPitch(float pitch);

private:
	std::shared_ptr<Sounding> m_sounding;
};
