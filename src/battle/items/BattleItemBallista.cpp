/*
 * Shoots at one target for a number of seconds. shootAt stores target and callback and joins the
 * timer, tick counts the seconds down, and update starts a Shoot task about every 0.23 seconds
 * until none are left. Shots are tasks of their own, and each calls m_hit when it lands.
 */
#include "battle/items/BattleItemBallista.h"

#include "battle/enemies/EffectPool.h"
#include "core/ExternalTimer.h"
#include "frame/sound/SoundManager.h"

LISTED(BattleItemBallista)

void BattleItemBallista::shootAt(Ref<Object> target, int seconds, Action<> hit) {
	m_target = target;
	m_hit = std::move(hit);
	autoTapDuration = seconds;
	ExternalTimer::OnTimerTick.add(this, &BattleItemBallista::tick);
}

void BattleItemBallista::tick() {
	// The last second goes to stop() uncounted: if it were 0 already, stop() would return early
	// and the ballista would stay.
	if (autoTapDuration == 1) return stop();
	if (autoTapDuration > 0) --autoTapDuration;
}

void BattleItemBallista::stop() {
	if (std::exchange(autoTapDuration, 0) == 0) return;
	m_animator->clearTrigger("Shoot");
	m_animator->setTrigger("Stop");
	destroy(object(), 5);
}

void BattleItemBallista::update() {
	constexpr double attackInterval = 0.23;
	attackTimer += Time::frame();
	if (autoTapDuration == 0 || attackTimer < attackInterval) return;
	attackTimer = 0;
	start(Shoot());
}

Task BattleItemBallista::Shoot() {
	constexpr double flight = 0.13;
	m_animator->setTrigger("Shoot");
	SoundManager::instance().Play(m_shootSound);
	const Ref<Object> arrow = m_arrows->next();
	const Vec3 from = arrow->position(), to = m_target->position();
	for (double time = 0; time < flight; time += Time::frame()) {
		const auto step = static_cast<float>(time / flight);
		arrow->setPosition(lerp(from, to, step) + Vec3{0, m_lerpCurveY(step)});
		co_await nextFrame();
	}
	arrow->setActive(false);
	m_hit();
}
