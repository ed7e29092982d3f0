#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "quests/party/RewardPreview.h"

// Something that may come on top of a quest's rewards, with its chance and the trait or buff that brings it.
class FakeRewardSlot : public Component {
public:
	void initFakeReward(const RewardPreview& preview);

private:
	Ref<Image> m_img, m_sourceImage;
	Ref<Label> m_text;

	FIELDS(FakeRewardSlot, m_img, m_sourceImage, m_text)
};
