/*
 * Opens the list of reward tiers and fills a row for each from the same EventBadges, comparing the
 * badges earned with what the tier needs and its index with the number of tiers claimed.
 */
#include "events/checklist/EventBadgeRewardPopup.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"

LISTED(EventBadgeRewardPopup)
LISTED(EventBadgeRewardInfo)

void EventBadgeRewardPopup::Show() {
	const EventBadges badges = EventBadges::ofCurrentEvent();
	// Checked before the window opens, because list() may not be used without an event's lists.
	if (!badges.exist()) return;
	Window::Show();
	const auto& tiers = badges.list().rewardTiers;
	const int most = tiers.back().badgesRequired;
	// Capped at the last tier's need, so 14 badges of 12 read "12/12".
	badgeProgressText->setText(joined(std::min(badges.getBadgesTotalCompletedInEvent(), most), "/", most));
	m_rewardInfos->show<EventBadgeRewardInfo>(
	    std::views::iota(0, static_cast<int>(tiers.size())),
	    [badges](EventBadgeRewardInfo& row, int tier) { row.Setup(badges, tier); });
}

void EventBadgeRewardInfo::Setup(const EventBadges& badges, int tier) {
	const EventBadgeSettings::BadgeRewardTier& reward = badges.list().rewardTiers.at(tier);
	const int total = badges.getBadgesTotalCompletedInEvent();
	m_prize = badges.prizeOf(tier);
	m_rewardImage->setSprite(m_prize.icon());
	m_amountText->setText(m_prize.amountText());
	m_titleText->setText(filled(ReadXML::getString(ReadXML::Game, "menu_event_badgesOf"),
	                            std::min(total, reward.badgesRequired), reward.badgesRequired));
	// Fading follows the badges earned and the check mark follows the claims, so a tier that is
	// reached but not yet claimed shows neither.
	m_fadeImage->setActive(total < reward.badgesRequired);
	m_checkMarkImage->setActive(tier < badges.claimedTiers());
	m_infoButton->setActive(!m_prize.partUnlockId.empty());
}
