/*
 * Flies a projectile and its trail from the owner to the target, shows the impact there and then
 * tells the owner.
 */
#include "battle/heroes/BattleCatUltimate.h"

#include "frame/sound/SoundManager.h"

LISTED(BattleCatUltimate)

namespace {
void showAnew(Object& effect) {
	effect.setActive(false);
	effect.setActive(true);
}
} // namespace

void BattleCatUltimate::setColor(Color color) {
	for (const Ref<Graphic>& graphic : m_colored) graphic->setColor(color);
}

void BattleCatUltimate::Play(Ref<Object> target, Action<> hit) {
	SoundManager::instance().Play(m_sound);
	showAnew(*m_start);
	// The target is turned into local space once, at the shot, so the flight doesn't follow an
	// enemy who moves later.
	start(shootProjectile(object()->placement().inverse().apply(target->position().xy()), std::move(hit)));
}

Task BattleCatUltimate::shootProjectile(Vec2 target, Action<> hit) {
	m_projectile->setActive(true);
	m_trail->play();
	for (double time = 0; time < m_animDuration; time += Time::frame()) {
		const auto step = static_cast<float>(time / m_animDuration);
		// Halfway to (4, 2), with a linear X curve and a height of 1, this is (2, 2).
		const Vec2 place = target * m_lerpCurveX(step) + Vec2{0, m_lerpCurveY(step)};
		m_projectile->setLocalPosition(place);
		m_projectile->setLocalAngles({0, 0, m_spin * step});
		m_trail->object()->setLocalPosition(place);
		co_await nextFrame();
	}
	m_projectile->setActive(false);
	m_trail->stop();

	m_impact->setLocalPosition(target);
	showAnew(*m_impact);
	SoundManager::instance().Play(m_hitSound);
	co_await seconds(m_delayedDamage);
	// Last of all, after the extra delay.
	hit();
}
