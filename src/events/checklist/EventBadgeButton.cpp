/*
 * Fills two widgets from badge counts: a button for one kind of badge, with a mark on its bar for
 * each tier, and a row for a single tier. Neither keeps the counts, so whoever holds them has to
 * fill the widgets again after a change. A click only hands the button to the popup above it.
 */
#include "events/checklist/EventBadgeButton.h"

#include "events/checklist/EventBadgePopup.h"

LISTED(EventBadgeButton)
LISTED(EventBadgeProgress)

void EventBadgeButton::UpdateButton(const EventBadges& badges) {
	const auto& tiers = badges.list().getBadgeTiers(m_badgeType);
	const auto total = static_cast<float>(badges.list().getTotalToCollectInBadge(m_badgeType));
	// Places are shares of the last tier's need: tiers at 2, 5 and 10 put their marks at 0.2, 0.5
	// and 1.
	std::vector<ProgressMarkInfo> marks;
	for (const EventBadgeSettings::BadgeTier& tier : tiers)
		marks.push_back({static_cast<float>(tier.challReq) / total, tier.icon});
	m_progressBar->SetMarksAndObjects(marks);
	m_progressBar->UpdateBar(std::min(static_cast<float>(badges.getAmountCollected(m_badgeType)), total), total, false);

	const int earned = badges.getTiersCompletedInBadge(m_badgeType);
	// With three tiers earned this is tiers[2]. With none it is the first tier's icon, in the
	// unearned colour.
	m_badgeImage->setSprite(tiers[std::max(earned - 1, 0)].icon);
	m_badgeImage->setColor(earned > 0 ? Color::white : m_unearnedColor);
}

void EventBadgeButton::OnButtonClicked() { object()->findAbove<EventBadgePopup>()->BadgeOverviewButtonClicked(this); }

void EventBadgeProgress::SetBadgeInfo(Ref<Sprite> badgeSprite, const std::string& badgeName) {
	m_badgeImage->setSprite(badgeSprite);
	m_badgeText->setText(badgeName);
}

void EventBadgeProgress::UpdateProgress(bool isAvailable, int current, int max) {
	m_progressBar->UpdateBar(static_cast<float>(std::min(current, max)), static_cast<float>(max), isAvailable);
	m_badgeImage->setColor(current >= max ? Color::white : m_unearnedColor);
	m_checkMarkImage->setActive(current >= max);
	m_fadeImage->setActive(!isAvailable);
}
