/*
 * Moves the object to a share of the screen on the chosen axes; the other coordinates and the
 * depth stay.
 */
#include "battle/heroes/BattleParticle.h"

#include "engine/draw/Camera.h"
#include "engine/scene/Object.h"

LISTED(BattleParticle)

void BattleParticle::SetupBattleParticle() {
	const Vec2 onScreen = Camera::main()->shareToWorld({m_screenSpaceXDist, m_screenSpaceYDist});
	const Vec3 own = object()->position();
	object()->setPosition({m_screenSpaceX ? onScreen.x : own.x, m_screenSpaceY ? onScreen.y : own.y, own.z});
}
