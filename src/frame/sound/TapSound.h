#pragma once

#include "engine/scene/Persistent.h"
#include "engine/scene/Time.h"
#include "engine/sound/SoundSource.h"
#include "frame/sound/Sound.h"

// Answers each press on a button, switch, slider or field that is answered by no other sound.
class TapSound : public Persistent<TapSound> {
public:
	void play();
	// Something else is heard in this frame, so that a press needs no more.
	static void spare() { s_sparedFrame = Time::frameCount(); }

private:
	void created() override;

	static inline std::int64_t s_sparedFrame = -1;
	Ref<SoundSource> m_source;
	Ref<Sound> m_sound; // its takes are heard in turn
	std::size_t m_presses = 0;

	FIELDS(TapSound, m_source, m_sound)
};
