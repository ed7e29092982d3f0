#pragma once

#include "engine/sound/Samples.h"

#include <memory>

// What passes between clips, voices and the mixer. Nobody else needs it.

// The content of a clip. It is decoded when first played; a long one is forgotten again when nobody plays it.
struct Recording {
	std::string file;
	float length = 0; // in seconds
	bool decoding = false;
	std::weak_ptr<const Samples> samples;
	std::shared_ptr<const Samples> kept;
};

// What the mixer plays for a voice. It outlives its voice for a few milliseconds, to die away without a click.
struct Sounding {
	std::shared_ptr<Recording> recording;
	bool loop = false;
	float volume = 1, pitch = 1;
	float gain = volume, gainStep = 0; // the gain follows the volume by this step a sample
	bool paused = false, stopped = false, ended = false;
	double position = 0;                    // in pairs of samples
	std::shared_ptr<const Samples> samples; // none until the clip is decoded
};
