#pragma once

#include "avatar/PlayerCatPartDisplayCase.h"

struct ReputationReward;

// One reward in a guild's list, with its amount or its name. An amount is grey until its level is reached, and a hero
// or a part of the avatar until the player has it.
class ReputationRewardImage : public Component {
public:
	void Init(const ReputationReward& reward, bool isLevelReached);
	// Shows the avatar in the part that the reward is.
	void ShowItemPopup();

private:
	void showIcon(bool isGrey);

	Ref<Image> image;
	Ref<PlayerCatPartDisplayCase> m_display; // in its place where the reward is a part of the avatar; writes its name
	Ref<Object> infoImg;                     // says that a tap shows more
	Ref<Object> checkmark;
	Ref<Label> m_caption;
	const ReputationReward* m_reward = nullptr; // in the guilds' settings

	FIELDS(ReputationRewardImage, image, m_display, infoImg, checkmark, m_caption)
	OPERATIONS(ReputationRewardImage, ShowItemPopup)
};
