/*
 * Answers control presses with the next take, unless SoundManager has begun a sound in the same
 * frame.
 */
#include "frame/sound/TapSound.h"

#include "engine/interface/Interface.h"
#include "frame/sound/SoundManager.h"

LISTED(TapSound)

void TapSound::created() {
	Persistent::created();
	Interface::OnControlPressed.add(this, &TapSound::play);
}

void TapSound::play() {
	if (s_sparedFrame == Time::frameCount() || !SoundManager::isOn()) return;
	// With three takes, the presses 0, 1, 2, 3 give the takes 0, 1, 2, 0. Silent presses don't
	// count.
	m_source->setClip(m_sound->m_takes[m_presses++ % m_sound->m_takes.size()]);
	m_source->play();
}
