#pragma once

#include "engine/interface/Button.h"
#include "frame/screens/Window.h"

class CountdownLabel;
class FlyingReward;
class RewardHolder;
class RoomQuestion;
class RowList;

// One gift for time played: what it holds, how long it takes yet, and the button that collects it.
class FreeTimedOfferDisplay : public Component {
public:
	void Setup(int index);
	void ClaimButton();

private:
	void refresh();

	Ref<RewardHolder> m_rewardSlotParent;
	Ref<CountdownLabel> m_claimTimerText;
	Ref<Button> m_claimButton;
	Ref<Object> m_claimNotif;
	Ref<RoomQuestion> m_roomQuestion;
	Ref<Object> m_rewardFadeImage; // covers a gift that was collected
	Ref<FlyingReward> m_flyingRewardPrefab;
	Ref<Sound> claimSound;

	int m_index = 0;

	FIELDS(FreeTimedOfferDisplay, m_rewardSlotParent, m_claimTimerText, m_claimButton, m_claimNotif, m_roomQuestion,
	       m_rewardFadeImage, m_flyingRewardPrefab, claimSound)
	OPERATIONS(FreeTimedOfferDisplay, ClaimButton)
};

// The next few gifts for time played. They stay in their places until the window is opened again.
class FreeTimedOfferPopup : public Window {
public:
	void Show() override;

private:
	Ref<RowList> m_displays;
	int m_displayCount = 3;

	FIELDS(FreeTimedOfferPopup, m_displays, m_displayCount)
};
