#pragma once

#include "engine/animate/Animator.h"
#include "engine/interface/Control.h"
#include "frame/sound/Sound.h"

class WorldPlayerCat;

// Where an avatar in the hall is touched. It puts up with a few quick taps, then answers with its next fixed line.
class PlayerCatTouchCheck : public Control {
public:
	void clicked(Vec2) override { submit(); }
	void submit() override;

private:
	Ref<WorldPlayerCat> m_playerCat;
	int m_tapsNeeded = 5;
	float m_tapTime = 2; // seconds after which the taps so far are forgotten
	Ref<Animator> m_flinch;
	Ref<Sound> m_tapSound, m_answerSound;

	int m_tapCount = 0;
	double m_lastTapAt = 0;
	int m_dialogIndex = 0;

	FIELDS(PlayerCatTouchCheck, m_playerCat, m_tapsNeeded, m_tapTime, m_flinch, m_tapSound, m_answerSound)
};
