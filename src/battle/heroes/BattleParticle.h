#pragma once

#include "engine/scene/Component.h"

// Puts an effect at a share of the screen's width or height whenever it is shown, whatever shape the window has.
class BattleParticle : public Component {
	void enabled() override { SetupBattleParticle(); }
	void SetupBattleParticle();

	bool m_screenSpaceX = false, m_screenSpaceY = false;
	float m_screenSpaceXDist = 0, m_screenSpaceYDist = 0;

	FIELDS(BattleParticle, m_screenSpaceX, m_screenSpaceXDist, m_screenSpaceY, m_screenSpaceYDist)
};
