#pragma once

#include "core/rewards/Reward.h"
#include "frame/popups/HallPopup.h"

class RewardHolder;

// Hands over a gift.
class FreeRewardPopup : public HallPopup {
public:
	using HallPopup::Show;
	// The callback follows when the player has taken it.
	void Show(Action<> callback);
	void ClaimReward();

private:
	Reward m_reward;
	Ref<RewardHolder> m_gift;
	Action<> m_hideCallback;

	FIELDS(FreeRewardPopup, m_reward, m_gift)
	OPERATIONS(FreeRewardPopup, ClaimReward)
};
