#include "frame/sound/TapSound.h"

#include "engine/interface/Interface.h"
#include "frame/sound/SoundManager.h"

LISTED(TapSound)

void TapSound::created() {
	Persistent::created();
	Interface::OnControlPressed.add(this, &TapSound::play);
}

void TapSound::play() {
	if (s_sparedFrame != Time::frameCount() && SoundManager::isOn()) m_source->play();
}
