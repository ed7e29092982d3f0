#pragma once

#include "core/rewards/Reward.h"
#include "engine/animate/Animator.h"
#include "engine/draw/SpriteRenderer.h"
#include "frame/sound/Sound.h"

// One piece of a drop. It jumps out of the enemy, bounces, and after a moment flies off to the tiles.
class BattleLoot : public Component {
public:
	// A piece that is needed again before it has arrived hands over what it carried at once.
	void flyLoot(const Reward& reward, Ref<Object> tiles, Action<Reward> collected);
	void playLanding();

private:
	Task Fly(Ref<Object> tiles);
	Task MoveTo(Vec3 place, double duration);
	void collect() { std::exchange(m_collected, {})(m_reward); }

	Ref<Animator> m_animator;
	Ref<SpriteRenderer> m_img;
	Ref<Sound> m_landingSound, m_collectSound;

	Reward m_reward;
	Action<Reward> m_collected;

	FIELDS(BattleLoot, m_animator, m_img, m_landingSound, m_collectSound)
	OPERATIONS(BattleLoot, playLanding)
};
