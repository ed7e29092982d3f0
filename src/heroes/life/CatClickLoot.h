#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/animate/Animator.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "frame/sound/Sound.h"

// Something that was shaken out of a hero. It falls to the floor of the hall and lies there until it is collected.
class CatClickLoot : public Component {
public:
	void showLoot(RewardEnum kind);
	// Gives what it holds, once, and shows that at once or some seconds later. False when it has nothing to give.
	bool collect(double shownAfter);
	void click() { collect(0); }

	// Its animations call these: when it has landed, and when what it gave has been shown.
	void activateLoot();
	void removeLoot();

private:
	void showKind();
	Task drop();
	int give() const;
	Task showGain(double after);

	float RandomDropRange = 6; // how far it may fly to either side
	Ref<Animator> m_animator;
	Ref<Object> m_rewardObject;
	Ref<Image> m_rewardImage, m_flyImage; // what lies there, and what rises beside the amount
	Ref<Label> m_amountText;
	Ref<Button> m_collider;
	Ref<Sprite> m_goldSp, m_goldTextSp, m_gemSp, m_gemTextSp, m_snowball;
	std::vector<Ref<Sprite>> m_easterEggSp;
	std::vector<Ref<Sound>> landingSounds;
	Ref<Sound> flyingSound;

	RewardEnum m_rewardType = RewardEnum::Gold;
	bool m_isFull = false;

	FIELDS(CatClickLoot, RandomDropRange, m_animator, m_rewardObject, m_rewardImage, m_flyImage, m_amountText,
	       m_collider, m_goldSp, m_goldTextSp, m_gemSp, m_gemTextSp, m_snowball, m_easterEggSp, landingSounds,
	       flyingSound)
	OPERATIONS(CatClickLoot, click, activateLoot, removeLoot)
};
