/*
 * Shows one daily quest with its goal, progress and claim button. Setup() copies the reward and
 * the claim action, so the bar keeps no reference to the quest and has to be set up again after
 * each change.
 */
#include "goals/daily/DailyQuestBar.h"

#include "core/texts/ReadXML.h"
#include "frame/bars/ProgressBar.h"
#include "frame/display/SpriteManager.h"
#include "frame/sound/SoundManager.h"
#include "frame/widgets/LevelupRewardImage.h"
#include "rewards/RoomQuestion.h"

LISTED(DailyQuestBar)

void DailyQuestBar::Setup(const OngoingDailyQuest& odq, Action<> claim) {
	m_gift = odq.quest.reward;
	m_claim = std::move(claim);
	const auto type = static_cast<std::size_t>(odq.quest.questType);
	// A type without a sprite of its own falls back to the first one.
	m_goalImage->setSprite(m_goalSprites.at(type < m_goalSprites.size() ? type : 0));
	m_questDescriptionText->setText(ReadXML::getString(ReadXML::Game, odq.quest.description));
	if (m_reward) m_reward->show(odq.quest.reward);
	UpdateBar(odq);
}

void DailyQuestBar::UpdateBar(const OngoingDailyQuest& odq) {
	const char* state = odq.rewardWasClaimed ? "button_dqclaimed" : "button_dqcollect";
	// Progress can overshoot the goal, so a completed quest shows a full bar: 7 of 5 would
	// otherwise give 1.4.
	m_progressBar->UpdateBar(odq.isCompleted() ? 1 : odq.completionProgress(),
	                         odq.isCompleted() ? ReadXML::getString(ReadXML::Game, state)
	                                           : joined(odq.amountCompleted, "/", odq.quest.amount));
	m_claimButton->setInteractable(odq.isClaimable());
	m_claimButton->object()->setActive(!odq.rewardWasClaimed);
	m_claimedMark->setActive(odq.rewardWasClaimed);
	m_notification->setActive(odq.isClaimable());
}

void DailyQuestBar::Claim() {
	if (!m_roomQuestion->mayTake(m_gift)) return;
	const Action<> claim = m_claim; // a copy, since it sets the bar up anew
	claim();
}

void DailyQuestBar::PlayRewardParticle(const Reward& reward) {
	// Between 1 and 10 particles, whatever the amount: 250 gives 10, and 0.5 is cut to 0 and
	// raised to 1.
	m_rewardParticle->setMaxCount(std::clamp(static_cast<int>(reward.amount), 1, 10));
	m_rewardParticle->setSprite(SpriteManager::instance().getReward(reward.Type));
	m_rewardParticle->play();
	SoundManager::instance().Play(m_claimSound);
}
