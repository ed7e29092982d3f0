#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

struct ReputationReward;

// One reward in a guild's list, with its amount or its name. What can be owned only once is grey until it is.
class ReputationRewardImage : public Component {
public:
	void Init(const ReputationReward& reward, bool isLevelReached);
	// Shows the avatar in the part that the reward is.
	void ShowItemPopup();

private:
	Ref<Image> image;
	Ref<Object> infoImg; // says that a tap shows more
	Ref<Object> checkmark;
	Ref<Label> m_caption;
	const ReputationReward* m_reward = nullptr; // in the guilds' settings

	FIELDS(ReputationRewardImage, image, infoImg, checkmark, m_caption)
	OPERATIONS(ReputationRewardImage, ShowItemPopup)
};
