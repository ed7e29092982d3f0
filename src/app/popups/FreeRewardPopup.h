#pragma once

#include "core/rewards/Reward.h"
#include "frame/screens/Window.h"

class RewardHolder;

// Hands over a gift.
class FreeRewardPopup : public Window {
public:
	using Window::Show;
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
