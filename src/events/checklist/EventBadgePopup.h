#pragma once

#include "engine/interface/Button.h"
#include "events/checklist/EventBadgeButton.h"
#include "frame/menus/Menu.h"
#include "frame/sound/Sound.h"
#include "frame/widgets/RowList.h"

class RoomQuestion;

// The page of the live event's badges: the four kinds at a glance or one of them tier by tier, and below either the
// rewards for their sum.
class EventBadgePopup : public Menu {
public:
	// On the overview.
	void Show() override;
	void BadgeOverviewButtonClicked(Ref<EventBadgeButton> badge);
	void BackToBadgeOveriew();
	void ClaimRewardButton();

private:
	void disabled() override;
	void SetupRewardMarks();
	void RewardRedeemCheck();
	void refresh();
	void showTiers(const EventBadgeButton& badge);
	void updateRewards();

	Ref<Object> m_badgeOverviewParent, m_badgeProgressParent;
	Ref<RowList> m_badgeProgressRows;
	Ref<Label> m_badgeInfoText;
	Ref<MarkedProgressBar> m_progressBar;
	Ref<Button> m_claimButton;
	Ref<RoomQuestion> m_roomQuestion;
	Ref<FlyingReward> m_flyingReward;
	Ref<Sound> m_claimSound;

	std::optional<EventBadges> m_badges;
	Ref<EventBadgeButton> m_shownBadge; // empty on the overview

	FIELDS(EventBadgePopup, m_badgeOverviewParent, m_badgeProgressParent, m_badgeProgressRows, m_badgeInfoText,
	       m_progressBar, m_claimButton, m_roomQuestion, m_flyingReward, m_claimSound)
	OPERATIONS(EventBadgePopup, BackToBadgeOveriew, ClaimRewardButton)
};
