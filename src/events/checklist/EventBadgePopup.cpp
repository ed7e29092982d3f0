/*
 * Runs the badge page on one piece of state, the shown badge: empty means the overview, otherwise
 * that badge's tiers. Clicks and the way back change it and then call refresh(), which redraws the
 * visible half and the reward bar from fresh counts. Show() must set m_badges first, as everything
 * else here reads it.
 */
#include "events/checklist/EventBadgePopup.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "frame/screens/KeyLocks.h"
#include "frame/screens/ScreenStack.h"
#include "frame/sound/SoundManager.h"
#include "frame/widgets/WhileShown.h"
#include "rewards/FlyingReward.h"
#include "rewards/RoomQuestion.h"

LISTED(EventBadgePopup)

void EventBadgePopup::Show() {
	// Made anew at each opening, since another event may be live by now. It stores no counts, so
	// refresh() can go on using it.
	m_badges = EventBadges::ofCurrentEvent();
	if (!m_badges->exist()) return Hide();
	Menu::Show();
	SetupRewardMarks();
	RewardRedeemCheck();
	BackToBadgeOveriew();
	// A shop that was open over this page may have sold a hero or a part that counts.
	WhileShown::listen(page(), ScreenStack::instance().OnChanged, this, &EventBadgePopup::refresh);
}

void EventBadgePopup::disabled() { KeyLocks::remove(*this); }

void EventBadgePopup::BackToBadgeOveriew() {
	m_shownBadge = {};
	KeyLocks::remove(*this);
	refresh();
}

void EventBadgePopup::BadgeOverviewButtonClicked(Ref<EventBadgeButton> badge) {
	m_shownBadge = badge;
	// While tiers are shown, Escape leads back to the overview. The key is released on the way
	// back, and also in disabled() for a page that closes with its tiers still open.
	KeyLocks::add(*this, {Key::Escape}, {this, &EventBadgePopup::BackToBadgeOveriew});
	refresh();
}

void EventBadgePopup::refresh() {
	m_badgeOverviewParent->setActive(!m_shownBadge);
	m_badgeProgressParent->setActive(bool(m_shownBadge));
	if (m_shownBadge) {
		showTiers(*m_shownBadge);
	} else {
		for (const Ref<EventBadgeButton>& button : m_badgeOverviewParent->findAllBelow<EventBadgeButton>())
			button->UpdateButton(*m_badges);
	}
	updateRewards();
}

void EventBadgePopup::showTiers(const EventBadgeButton& badge) {
	m_badgeInfoText->setText(ReadXML::getString(badge.m_badgeInfo));
	const auto& tiers = m_badges->list().getBadgeTiers(badge.m_badgeType);
	const int amount = m_badges->getAmountCollected(badge.m_badgeType);
	const auto fill = [&tiers, amount, name = ReadXML::getString(badge.m_badgeName)](EventBadgeProgress& row, int i) {
		row.SetBadgeInfo(tiers[i].icon, joined(name, " ", ZevUtil::ToRoman(i + 1)));
		// With needs of 2, 5 and 10 and an amount of 3, the first row is complete, the second is
		// available at 3 of 5, and the third is faded because 3 is below 5.
		row.UpdateProgress(i == 0 || amount >= tiers[i - 1].challReq, amount, tiers[i].challReq);
	};
	m_badgeProgressRows->show<EventBadgeProgress>(std::views::iota(0, static_cast<int>(tiers.size())), fill);
}

void EventBadgePopup::SetupRewardMarks() {
	const auto& tiers = m_badges->list().rewardTiers;
	std::vector<ProgressMarkInfo> marks;
	for (const EventBadgeSettings::BadgeRewardTier& tier : tiers) {
		// One mark is added per tier, so the number of marks so far is the index of this tier.
		const SeasonPrize prize = m_badges->prizeOf(static_cast<int>(marks.size()));
		// The last tier sits at the bar's end: needs of 3, 6 and 12 give 0.25, 0.5 and 1.
		marks.push_back(
		    prize.markAt(static_cast<float>(tier.badgesRequired) / static_cast<float>(tiers.back().badgesRequired)));
		if (prize.isCounted()) marks.back().markString.insert(0, "x");
	}
	m_progressBar->SetMarksAndObjects(marks);
}

// A saved game that has claimed a tier without ever being looked at here gets the first tier's amounts once more.
void EventBadgePopup::RewardRedeemCheck() {
	// The flag is set before anything is decided, so the check runs once per saved game, whether
	// or not it gives something.
	if (std::exchange(Player::instance().checkedChecklistRedeem, true)) return;
	if (m_badges->claimedTiers() > 0)
		SeasonPrize{m_badges->list().rewardTiers.front().reward}.give().present(*m_flyingReward);
	Player::Save(false);
}

void EventBadgePopup::updateRewards() {
	const int most = m_badges->list().rewardTiers.back().badgesRequired;
	// Badges beyond the last reward tier don't count here: 14 of 12 fills the bar as 12 would.
	const int total = std::min(m_badges->getBadgesTotalCompletedInEvent(), most);
	m_progressBar->UpdateBar(static_cast<float>(total), static_cast<float>(most), false);
	int tier = 0;
	// Relies on the marks coming in the order of the tiers. With two tiers claimed, the marks 0
	// and 1 are set.
	for (const Ref<ProgressMark>& mark : m_progressBar->progressMarks())
		mark->SetClaimed(tier++ < m_badges->claimedTiers());
	m_claimButton->setInteractable(m_badges->canClaim());
}

void EventBadgePopup::ClaimRewardButton() {
	// canClaim() has to come first: once every tier is claimed, nextPrize() would ask for a tier
	// past the end, and at() throws.
	if (!m_badges->canClaim() || !m_roomQuestion->mayTake(m_badges->nextPrize().rewards)) return;
	m_badges->claim().present(*m_flyingReward);
	SoundManager::instance().Play(m_claimSound);
	refresh();
}
