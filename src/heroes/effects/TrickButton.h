#pragma once

#include "engine/scene/Calls.h"
#include "frame/sound/Sound.h"

class CheckTouch;

// The mess that a trick has left on a thing of the hall. Enough taps clear it away.
class TrickButton : public Component {
public:
	// In the order in which the statistics count them.
	CLASS_ENUM(Tricks, AlchemyFire, GildhallFog, StationVines, FortressSmoke)

	void TapFlame();

private:
	Tricks m_trick = Tricks::AlchemyFire;
	int m_tapToClear = 10;
	Ref<CheckTouch> m_catTouch; // which the trick has switched off
	Ref<Sound> m_soundFeedback;
	Calls m_cleared; // what the last tap sets off
	int m_tapExtinguish = 0;

	FIELDS(TrickButton, m_trick, m_tapToClear, m_catTouch, m_soundFeedback, m_cleared)
	OPERATIONS(TrickButton, TapFlame)
};
