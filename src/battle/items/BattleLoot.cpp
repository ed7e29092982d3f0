/*
 * Moves one piece of loot to its resting place and, after a pause, to the tiles, where its reward
 * is handed over and the object is switched off. flyLoot stores the reward and starts Fly, which
 * awaits MoveTo for both ways.
 */
#include "battle/items/BattleLoot.h"

#include "engine/base/Random.h"
#include "engine/scene/Object.h"
#include "frame/display/SpriteManager.h"
#include "frame/sound/SoundManager.h"

LISTED(BattleLoot)

void BattleLoot::flyLoot(const Reward& reward, Ref<Object> tiles, Action<Reward> collected) {
	// Comes first, because the lines below overwrite the reward and callback of a flight that
	// hasn't ended.
	collect();
	m_reward = reward;
	m_collected = std::move(collected);
	m_img->setSprite(SpriteManager::instance().getReward(reward.Type));
	start(Fly(tiles));
}

void BattleLoot::playLanding() { SoundManager::instance().PlaySolo(m_landingSound); }

// The pool has put it where it comes to lie. Its animation does the jumping.
Task BattleLoot::Fly(Ref<Object> tiles) {
	const Vec3 ground = object()->position();
	// The resting place has to be read before this, since the piece now goes back to its parent's
	// origin and flies from there.
	object()->setLocalPosition({});
	co_await seconds(Random::shared().range(0.f, 0.2f));
	m_animator->setTrigger("Fly");
	co_await MoveTo(ground, 0.7);
	co_await seconds(Random::shared().range(1.6f, 1.9f));
	m_animator->setTrigger("Collect");
	co_await MoveTo(tiles->position(), 0.35);
	SoundManager::instance().Play(m_collectSound);
	collect();
	object()->setActive(false);
}

Task BattleLoot::MoveTo(Vec3 place, double duration) {
	const Vec3 from = object()->position();
	for (double time = 0; time < duration; time += Time::frame()) {
		object()->setPosition(lerp(from, place, static_cast<float>(time / duration)));
		co_await nextFrame();
	}
}
