#pragma once

#include "engine/draw/ParticleSystem.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "frame/sound/Sound.h"
#include "goals/daily/DailyQuest.h"

class LevelupRewardImage;
class ProgressBar;
class RoomQuestion;

// One of today's quests: what it asks, how far the player is, and the button that pays it.
class DailyQuestBar : public Component {
public:
	void Setup(const OngoingDailyQuest& odq, Action<> claim);
	void Claim();
	void PlayRewardParticle(const Reward& reward);

private:
	void UpdateBar(const OngoingDailyQuest& odq);

	std::vector<Ref<Sprite>> m_goalSprites; // by DailyQuestType
	Ref<Image> m_goalImage;
	Ref<Label> m_questDescriptionText;
	Ref<ProgressBar> m_progressBar;
	Ref<LevelupRewardImage> m_reward; // unset for the final quest
	Ref<Button> m_claimButton;
	Ref<Object> m_notification, m_claimedMark;
	Ref<ParticleSystem> m_rewardParticle;
	Ref<RoomQuestion> m_roomQuestion;
	Ref<Sound> m_claimSound;

	Reward m_gift;
	Action<> m_claim;

	FIELDS(DailyQuestBar, m_goalSprites, m_goalImage, m_questDescriptionText, m_progressBar, m_reward, m_claimButton,
	       m_notification, m_claimedMark, m_rewardParticle, m_roomQuestion, m_claimSound)
	OPERATIONS(DailyQuestBar, Claim)
};
