#pragma once

#include "engine/draw/ParticleSystem.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "frame/widgets/RowList.h"
#include "quests/widgets/QuestPlace.h"

class Quest;
class RewardChest;
class RewardHolder;

// Tells how a quest has ended, with its party and its chest. It is made anew for each result, and closes only by the
// claim.
class RewardPopup : public Window {
public:
	void showPopup(Ref<Quest> quest);

	// What comes next, for the keys: a tap on the chest, the offer that the claim would end, and then the claim.
	void proceed();
	void claimButton() { claim(false); }
	void retryQuestClicked();
	void openBonusRollPopup();

private:
	void showOutcome();
	void checkSuccess();
	void setCatsWin();
	void ChestEmptied() { start(offerClaim()); }
	Task offerClaim();
	Task playOutcomeSound();
	bool isOver() const;
	void setNewQuestSuccess();
	void giveBonusRoll();
	void claim(bool watchedAd);

	Ref<Label> m_questTitle, m_questLevel, m_chance;
	Ref<Object> m_storyQMarker, m_winHeadline, m_failHeadline;
	Ref<QuestPlace> m_place;
	Ref<RowList> Slots;
	Ref<RewardHolder> rewardHolder;
	Ref<RewardChest> m_rewardChest;
	Ref<Object> m_claimButton, m_retryButton, m_bonusRollButton;
	Ref<ParticleSystem> m_winParticle;
	Ref<Sound> m_winSound, m_failSound;

	Ref<Quest> m_quest; // empty once it is claimed
	bool m_hasOffered = false;

	FIELDS(RewardPopup, m_questTitle, m_questLevel, m_chance, m_storyQMarker, m_winHeadline, m_failHeadline, m_place,
	       Slots, rewardHolder, m_rewardChest, m_claimButton, m_retryButton, m_bonusRollButton, m_winParticle,
	       m_winSound, m_failSound)
	OPERATIONS(RewardPopup, proceed, claimButton, retryQuestClicked, openBonusRollPopup)
};
