#pragma once

#include "engine/animate/Animator.h"
#include "engine/scene/Object.h"
#include "frame/sound/Sound.h"

class EffectPool;

// A ballista that shoots by itself for a while, and then falls apart.
class BattleItemBallista : public Component {
public:
	// `hit` is told of each arrow that arrives.
	void shootAt(Ref<Object> target, int seconds, Action<> hit);
	// Arrows that are under way fly on.
	void stop();
	int secondsLeft() const { return autoTapDuration; }

private:
	void update() override;
	void tick();
	Task Shoot();

	Ref<Animator> m_animator;
	Ref<EffectPool> m_arrows;
	Ref<Sound> m_shootSound;
	Curve m_lerpCurveY; // an arrow's height above the straight line, by the share of its flight

	Ref<Object> m_target;
	Action<> m_hit;
	int autoTapDuration = 0;
	double attackTimer = 0;

	FIELDS(BattleItemBallista, m_animator, m_arrows, m_shootSound, m_lerpCurveY)
};
