#pragma once

#include "engine/animate/Animator.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "engine/scene/Object.h"

class RewardHolder;

// The chest that a party brings home. The first tap opens it, and each tap lets one more reward fly out. Who holds the
// pointer or a key down goes on opening.
class RewardChest : public Component {
public:
	// Holds the tiles that its holder has now.
	void setRewardAmount(bool hasWon);

	void clickChest();
	// The opening animation calls this as the lid flies up.
	void firstClickCallback();

	Event<> OnOpened, OnEmptied;

private:
	void update() override;
	enum class Lid { Shut, Opening, Open };
	void revealNext();
	void showRewardsLeft();

	Ref<RewardHolder> rewardHolder;
	Ref<Animator> m_animator;
	Ref<Object> m_rewardsLeftPrompt, m_hint;
	Ref<Label> m_rewardsLeftText;
	std::vector<Ref<Image>> m_chestImages; // grey after a lost quest

	Lid m_lid = Lid::Shut;
	int m_rewardsCollected = 0;
	double m_heldFor = 0; // seconds, less those that have counted as taps

	FIELDS(RewardChest, rewardHolder, m_animator, m_rewardsLeftPrompt, m_hint, m_rewardsLeftText, m_chestImages)
	OPERATIONS(RewardChest, clickChest, firstClickCallback)
};
