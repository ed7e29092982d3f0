/*
 * Declares a window that works on one promotion at a time: Show sets it, and the button methods
 * then read and change its record through the pointer kept here.
 */
#pragma once

#include "engine/interface/Button.h"
#include "frame/screens/Window.h"
#include "online/promotion/CrossPromotionSettings.h"
#include "rewards/RewardHolder.h"

// Invites the player to another game and pays for the visit, or thanks one who has come from there.
class CrossPromotionPopup : public Window {
public:
	using Window::Show;
	// The using line above keeps the inherited Show callable, which this overload would otherwise
	// hide.
	void Show(const CrossPromotionInfo& info);
	void Hide() override;

	void openLinkButtonPressed();
	void claimOpenLinkReward();
	void claimDeeplinkRewardButtonPressed();
	void remindMeLaterButtonPressed();

private:
	void updateUI();
	bool rewardIsAvailable() const;
	// isClaimed must be the record's own flag for these rewards, because pay sets it through the
	// reference.
	void pay(const std::vector<Reward>& rewards, bool& isClaimed);

	Ref<Object> m_openLinkMenuTab, m_openLinkMenuRewardTab, m_receiveDeeplinkMenu;
	Ref<Button> m_openLinkMenuRewardButton, m_deeplinkRewardButton;
	Ref<RewardHolder> m_rewardSlots;
	// Not owned, and kept after Hide; the promotion must outlive its use here.
	const CrossPromotionInfo* m_crossPromotionInfo = nullptr;

	FIELDS(CrossPromotionPopup, m_openLinkMenuTab, m_openLinkMenuRewardTab, m_receiveDeeplinkMenu,
	       m_openLinkMenuRewardButton, m_deeplinkRewardButton, m_rewardSlots)
	OPERATIONS(CrossPromotionPopup, openLinkButtonPressed, claimOpenLinkReward, claimDeeplinkRewardButtonPressed,
	           remindMeLaterButtonPressed)
};
