/*
 * Lists a few gifts and lets each tile collect its own. The popup hands every tile an index, and
 * the tile asks FreeTimedOffers about it whenever it refreshes: at setup, when the countdown calls
 * back, and after a claim.
 */
#include "shop/gifts/FreeTimedOfferPopup.h"

#include "frame/display/SpriteManager.h"
#include "frame/sound/SoundManager.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/RowList.h"
#include "rewards/FlyingReward.h"
#include "rewards/RewardHolder.h"
#include "rewards/RoomQuestion.h"
#include "shop/gifts/FreeTimedOffers.h"

LISTED(FreeTimedOfferDisplay)
LISTED(FreeTimedOfferPopup)

void FreeTimedOfferPopup::Show() {
	Window::Show();
	m_displays->show<FreeTimedOfferDisplay>(FreeTimedOffers::window(m_displayCount), &FreeTimedOfferDisplay::Setup);
}

void FreeTimedOfferDisplay::Setup(int index) {
	m_index = index;
	// A tile may be set up more than once, and the old slots would add up.
	m_rewardSlotParent->clearRewardHolder();
	for (const Reward& reward : FreeTimedOffers::rewards(index)) m_rewardSlotParent->createRewardSlot(reward);
	m_claimTimerText->follow([index] { return FreeTimedOffers::timeLeft(index); },
	                         {this, &FreeTimedOfferDisplay::refresh});
	refresh();
}

void FreeTimedOfferDisplay::refresh() {
	const bool isCollected = FreeTimedOffers::isCollected(m_index), isReady = FreeTimedOffers::isReady(m_index);
	m_rewardFadeImage->setActive(isCollected);
	m_claimButton->object()->setActive(!isCollected);
	// A gift that is still running shows its button, but it can't be pressed.
	m_claimButton->setInteractable(isReady);
	m_claimNotif->setActive(isReady);
	if (isCollected) m_claimTimerText->stop();
}

void FreeTimedOfferDisplay::ClaimButton() {
	// The question about room comes first, because collect() gives the rewards at once.
	if (!m_roomQuestion->mayTake(FreeTimedOffers::rewards(m_index)) || !FreeTimedOffers::collect(m_index)) return;
	refresh();
	SoundManager::instance().Play(claimSound);
	// Only for show: one copy flies from each slot, while the player has the goods already.
	for (const Ref<RewardSlot>& slot : m_rewardSlotParent->getRewardSlots()) {
		const Ref<FlyingReward> flight = copy(m_flyingRewardPrefab, object());
		flight->object()->setPosition(slot->object()->position());
		flight->Show(SpriteManager::instance().getReward(slot->type()), static_cast<int>(slot->reward().amount));
	}
}
