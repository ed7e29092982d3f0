/*
 * Hands out the pool's children in turn and copies the template for a turn that has no child yet.
 */
#include "battle/enemies/EffectPool.h"

#include "engine/base/Random.h"

LISTED(EffectPool)

Ref<Object> EffectPool::next(Vec2 aside) {
	const auto turn = static_cast<std::size_t>(std::exchange(m_next, (m_next + 1) % m_size));
	const Ref<Object> effect = turn < object()->childCount() ? object()->child(turn) : copy(m_effect, object());
	// Off while it moves, so that it restarts in its new place.
	effect->setActive(false);
	Random& chance = Random::shared();
	effect->setLocalPosition(aside + Vec2{chance.range(-0.5f, 0.5f), chance.range(-0.5f, 0.5f)} * m_room);
	effect->setActive(true);
	return effect;
}
