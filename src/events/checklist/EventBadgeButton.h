#pragma once

#include "engine/assets/TextId.h"
#include "events/checklist/EventBadges.h"
#include "frame/bars/MarkedProgressBar.h"

// One kind of badge in the overview: the best one earned so far, and the way to the others.
class EventBadgeButton : public Component {
public:
	void UpdateButton(const EventBadges& badges);
	void OnButtonClicked();

	EventBadges::BadgeType m_badgeType = EventBadges::BadgeType::Story;
	TextId m_badgeName, m_badgeInfo; // the info says how it is earned

private:
	Ref<MarkedProgressBar> m_progressBar;
	Ref<Image> m_badgeImage;
	Color m_unearnedColor = Color::black;

	FIELDS(EventBadgeButton, m_badgeType, m_badgeName, m_badgeInfo, m_progressBar, m_badgeImage, m_unearnedColor)
	OPERATIONS(EventBadgeButton, OnButtonClicked)
};

// One tier of a badge, in the list of them all.
class EventBadgeProgress : public Component {
public:
	void SetBadgeInfo(Ref<Sprite> badgeSprite, const std::string& badgeName);
	// A tier is available once the one before it is earned.
	void UpdateProgress(bool isAvailable, int current, int max);

private:
	Ref<ProgressBar> m_progressBar;
	Ref<Label> m_badgeText;
	Ref<Image> m_badgeImage;
	Ref<Object> m_checkMarkImage, m_fadeImage;
	Color m_unearnedColor = Color::black;

	FIELDS(EventBadgeProgress, m_progressBar, m_badgeText, m_badgeImage, m_checkMarkImage, m_fadeImage, m_unearnedColor)
};
