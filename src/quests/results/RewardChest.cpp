/*
 * Runs the chest through three states: Shut, Opening and Open. The first click only starts the
 * animation, whose callback opens the lid and reveals the first reward; later clicks reveal the
 * rest, and the last reward sets off OnEmptied.
 */
#include "quests/results/RewardChest.h"

#include "engine/application/Input.h"
#include "frame/display/SpriteManager.h"
#include "rewards/RewardHolder.h"

LISTED(RewardChest)

void RewardChest::setRewardAmount(bool hasWon) {
	for (const Ref<Image>& image : m_chestImages) image->setMaterial(SpriteManager::instance().greyUnless(hasWon));
	showRewardsLeft();
	if (rewardHolder->getRewardSize() == 0) clickChest(); // nothing to tap for
}

void RewardChest::update() {
	constexpr double patience = 0.4, pause = 0.25;
	const bool isHeld = Input::held() || Input::held(Key::Space) || Input::held(Key::Enter);
	m_heldFor = isHeld ? m_heldFor + Time::frame() : 0;
	if (m_heldFor < patience) return;
	// Only the pause is taken off, so clicks come after about 0.4, 0.65 and 0.9 seconds of
	// holding.
	m_heldFor -= pause;
	clickChest();
}

void RewardChest::clickChest() {
	// A click while the lid is Opening does nothing, so no reward can come before the callback.
	if (m_lid == Lid::Shut) {
		m_lid = Lid::Opening;
		m_animator->setTrigger("Open");
	} else if (m_lid == Lid::Open && m_rewardsCollected < rewardHolder->getRewardSize()) {
		m_animator->setTrigger("Click");
		revealNext();
	}
}

void RewardChest::firstClickCallback() {
	m_lid = Lid::Open;
	OnOpened();
	revealNext();
}

void RewardChest::revealNext() {
	// An empty chest skips this and still reaches OnEmptied.
	if (m_rewardsCollected < rewardHolder->getRewardSize()) rewardHolder->showRewards(m_rewardsCollected++);
	showRewardsLeft();
	if (m_rewardsCollected < rewardHolder->getRewardSize()) return;
	m_hint->setActive(false);
	OnEmptied();
}

void RewardChest::showRewardsLeft() {
	const int left = rewardHolder->getRewardSize() - m_rewardsCollected;
	m_rewardsLeftPrompt->setActive(left > 0);
	m_rewardsLeftText->setText(joined(left));
}
