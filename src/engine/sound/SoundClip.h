#pragma once

#include "engine/assets/Asset.h"

#include <memory>
#include <string>

struct Recording;

// A recorded sound, an effect or a tune, that any number of voices can play.
class SoundClip : public Asset {
public:
	// Takes the bytes of an Ogg Vorbis or WAV file; raises std::runtime_error when they are neither.
	explicit SoundClip(std::string file);

	// In seconds.
	float length() const;

private:
	friend class Voice;
	std::shared_ptr<Recording> m_recording;
};
