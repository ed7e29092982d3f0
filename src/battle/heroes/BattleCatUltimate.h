#pragma once

#include "engine/assets/TextId.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/scene/Object.h"
#include "frame/sound/Sound.h"

// What an ultimate looks like: something flies from its owner to the enemy and bursts there.
class BattleCatUltimate : public Component {
public:
	// What the owner's figure does meanwhile: it throws, conjures, whirls or leaps.
	CLASS_ENUM(UltimateAnimation, Ult1, Ult2, Ult3, Ult4)

	void setColor(Color color);
	// `hit` is told when the damage begins.
	void Play(Ref<Object> target, Action<> hit);

	TextId m_title;
	UltimateAnimation m_ultAnim = UltimateAnimation::Ult1;
	std::vector<float> m_damageTimers{0}; // the wait before each part of the damage

private:
	Task shootProjectile(Vec2 target, Action<> hit);

	Ref<Object> m_projectile;
	Ref<Object> m_start, m_impact; // shown anew at each use: at the owner, and at the enemy
	Ref<ParticleSystem> m_trail;
	std::vector<Ref<Graphic>> m_colored; // in the colour of the owner's embers
	Ref<Sound> m_sound, m_hitSound;
	// By the share of the flight's time: the share of the way, and the height above the straight line.
	Curve m_lerpCurveX = Curve::linear(), m_lerpCurveY{{{0, 0}}};
	float m_spin = 0; // degrees in the whole flight
	float m_animDuration = 0.8f, m_delayedDamage = 0;

	FIELDS(BattleCatUltimate, m_title, m_ultAnim, m_damageTimers, m_projectile, m_start, m_impact, m_trail, m_colored,
	       m_sound, m_hitSound, m_lerpCurveX, m_lerpCurveY, m_spin, m_animDuration, m_delayedDamage)
};
