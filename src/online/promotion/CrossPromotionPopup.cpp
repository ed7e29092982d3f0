/*
 * Shows one of three menus, chosen from the promotion's saved record: thanks for coming from the
 * other game, the invitation to go there, or the reward for having gone. The buttons change that
 * record, then redraw or hide the popup. Show with a promotion has to come before them, as they
 * use m_crossPromotionInfo without a check.
 */
#include "online/promotion/CrossPromotionPopup.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "engine/application/Platform.h"

LISTED(CrossPromotionPopup)

namespace {
void rememberAsSeen(CrossPromotionData& record) {
	record.lastTimePopupShown = ZevrinTimeWrapper::Now();
	record.highlightButton = false;
}
} // namespace

void CrossPromotionPopup::Show(const CrossPromotionInfo& info) {
	Window::Show();
	m_crossPromotionInfo = &info;
	updateUI();
}

void CrossPromotionPopup::Hide() {
	// The pointer is tested because Hide may run before a promotion has been set.
	if (m_crossPromotionInfo && m_crossPromotionInfo->isPartOfPass())
		m_crossPromotionInfo->record().highlightButton = true;
	Window::Hide();
}

// In a pass the reward waits until the link has been opened. Outside one it counts as available
// before that too, so the invitation can already show what the visit brings.
bool CrossPromotionPopup::rewardIsAvailable() const {
	const CrossPromotionData& record = m_crossPromotionInfo->record();
	if (m_crossPromotionInfo->isPartOfPass() && !record.deepLinkToOtherGameOpened) return false;
	return !record.deeplinkRewardInThisGameClaimed;
}

void CrossPromotionPopup::updateUI() {
	const CrossPromotionInfo& info = *m_crossPromotionInfo;
	const CrossPromotionData& record = info.record();
	const bool hasComeFromThere = record.deeplinkFromOtherGameAvailable;
	// Exactly one of the three menus is active: having come from there outweighs the rest, and
	// otherwise deepLinkToOtherGameOpened picks between the other two.
	m_receiveDeeplinkMenu->setActive(hasComeFromThere);
	m_openLinkMenuTab->setActive(!hasComeFromThere && !record.deepLinkToOtherGameOpened);
	m_openLinkMenuRewardTab->setActive(!hasComeFromThere && record.deepLinkToOtherGameOpened);
	m_deeplinkRewardButton->setInteractable(!record.deeplinkRewardFromOtherGameClaimed);
	m_openLinkMenuRewardButton->setInteractable(rewardIsAvailable());

	// Cleared before the early return, so the slots of a claimed reward disappear.
	m_rewardSlots->clearRewardHolder();
	if (hasComeFromThere ? record.deeplinkRewardFromOtherGameClaimed : !rewardIsAvailable()) return;
	for (const Reward& reward : hasComeFromThere ? info.rewardDeeplinkReceive : info.rewardDeeplinkSend) {
		m_rewardSlots->createRewardSlot(reward);
	}
}

void CrossPromotionPopup::openLinkButtonPressed() {
	CrossPromotionData& record = m_crossPromotionInfo->record();
	rememberAsSeen(record);
	if (rewardIsAvailable()) record.deepLinkToOtherGameOpened = true;
	// Saved before the page opens, since the player leaves the game for it and may not come back.
	Player::Save(false);
	Platform::openAddress(m_crossPromotionInfo->url);
	updateUI();
}

void CrossPromotionPopup::pay(const std::vector<Reward>& rewards, bool& isClaimed) {
	// Sets the flag and reads its former value in one step, so a second press pays nothing. The
	// flag lies in the player's record, and the save below therefore stores it together with the
	// rewards.
	if (std::exchange(isClaimed, true)) return;
	// Comparing addresses makes the second argument true for the first reward only, even if an
	// equal one follows.
	for (const Reward& reward : rewards) RewardManager::giveReward(reward, &reward == &rewards.front());
	Player::Save(false);
}

void CrossPromotionPopup::claimOpenLinkReward() {
	const CrossPromotionInfo& info = *m_crossPromotionInfo;
	if (rewardIsAvailable()) pay(info.rewardDeeplinkSend, info.record().deeplinkRewardInThisGameClaimed);
	Hide();
}

void CrossPromotionPopup::claimDeeplinkRewardButtonPressed() {
	const CrossPromotionInfo& info = *m_crossPromotionInfo;
	// Needs no test beforehand, as pay does nothing once the flag is set.
	pay(info.rewardDeeplinkReceive, info.record().deeplinkRewardFromOtherGameClaimed);
	updateUI();
}

void CrossPromotionPopup::remindMeLaterButtonPressed() {
	rememberAsSeen(m_crossPromotionInfo->record());
	Hide();
}
