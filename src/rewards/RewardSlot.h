#pragma once

#include "core/rewards/Reward.h"
#include "engine/animate/Animator.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

// A tile with a reward: its icon, how much of it there is, and what a bonus comes from. Whatever grew shines.
class RewardSlot : public Component {
public:
	void InitSlot(Ref<Sprite> sprite, const Reward& reward);
	// Shows a part of the reward: without its bonuses, or, marked with a plus, all of it.
	void InitSlot(Ref<Sprite> sprite, const Reward& reward, float percent, bool showBonus);
	// The party's traits multiply the base amount by so much; the number counts up or down to the new total.
	void updateSlot(float multi);
	// Where the player's stores have no room for it, its number takes the colour of full ones, and can say why.
	void showRoom(bool fits);

	void showAnim();
	void hideAnim() { m_animator->setTrigger("Hide"); }
	// Flies from one place to another, both beside the tile's own.
	void fly(Vec2 from, Vec2 to);

	const Reward& reward() const { return m_reward; }
	RewardEnum type() const { return m_reward.Type; }
	bool isRare() const;
	Ref<Label> text() const { return m_text; }

private:
	void stopCounting();
	void updateMaterial();
	Task Fly(Vec2 to);

	Ref<Object> m_imgParent;
	Ref<Image> m_img;
	Ref<Object> m_boostText, m_traitText;
	Ref<Label> m_text;
	Ref<ParticleSystem> m_showParticle; // of rare tiles
	Ref<Animator> m_animator;
	Ref<Material> m_standardMaterial;
	Ref<Object> m_noRoom; // says so when it is pressed

	Reward m_reward;
	float m_shownTotal = 1;
	Ref<RunningTask> m_counting, m_flight;
	bool m_showBonus = true;

	FIELDS(RewardSlot, m_imgParent, m_img, m_boostText, m_traitText, m_text, m_showParticle, m_animator,
	       m_standardMaterial, m_noRoom)
};
