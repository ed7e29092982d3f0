/*
 * A window and its rows: the window hands each row the badges and a tier's index, and the row
 * keeps only the prize, for its preview.
 */
#pragma once

#include "events/checklist/EventBadges.h"
#include "frame/screens/Window.h"
#include "frame/widgets/RowList.h"

// Lists what the live event's badges bring, tier by tier.
class EventBadgeRewardPopup : public Window {
public:
	void Show() override;

private:
	Ref<Label> badgeProgressText;
	Ref<RowList> m_rewardInfos;

	FIELDS(EventBadgeRewardPopup, badgeProgressText, m_rewardInfos)
};

// One row of that list.
class EventBadgeRewardInfo : public Component {
public:
	// The tier counts from 0 and must be below the number of reward tiers, or at() throws.
	void Setup(const EventBadges& badges, int tier);
	void onInfoButtonClicked() { m_prize.preview(); }

private:
	Ref<Image> m_rewardImage;
	Ref<Label> m_amountText, m_titleText;
	Ref<Object> m_fadeImage, m_checkMarkImage, m_infoButton;

	// Set by Setup() and kept for the info button, which shows only when the prize has an avatar
	// part.
	SeasonPrize m_prize;

	FIELDS(EventBadgeRewardInfo, m_rewardImage, m_amountText, m_titleText, m_fadeImage, m_checkMarkImage, m_infoButton)
	OPERATIONS(EventBadgeRewardInfo, onInfoButtonClicked)
};
