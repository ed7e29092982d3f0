#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/sound/Sound.h"

class FlyingReward;
class MissionBase;
class MissionsMenu;
class ProgressBar;
class RoomQuestion;
class SecondTap;

// One slot of the missions menu: what to do, how far the player is, and the reward, to be claimed or skipped.
class MissionDisplay : public Component {
public:
	void init(int id);
	void Hide();

	void ClaimButton();
	void SkipButton();

private:
	void UpdateMission();
	void showReward(const MissionBase& mission);
	// True for a hero, who needs the screen for itself.
	bool GiveReward(const MissionBase& mission);
	bool maySkip() const;
	MissionsMenu& menu() const;

	Ref<Label> m_headline, m_rewardText;
	Ref<ProgressBar> m_progressBar;
	Ref<Image> m_reward;
	Ref<Object> m_notif, m_claimButton;
	Ref<Button> m_skipButton;
	Ref<SecondTap> m_secondTap; // of the button that skips
	Ref<RoomQuestion> m_roomQuestion;
	Ref<FlyingReward> m_flyingReward;
	Ref<Sound> m_claimSound;

	int m_id = -1; // while the slot is empty
	Ref<RunningTask> m_loadingPortrait;

	FIELDS(MissionDisplay, m_headline, m_rewardText, m_progressBar, m_reward, m_notif, m_claimButton, m_skipButton,
	       m_secondTap, m_roomQuestion, m_flyingReward, m_claimSound)
	OPERATIONS(MissionDisplay, ClaimButton, SkipButton)
};
