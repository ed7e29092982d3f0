#pragma once

#include "avatar/PlayerCatPartDisplayCase.h"
#include "core/rewards/Reward.h"

// The part that came out of an outfit box, and beside it what the player gets instead for one that they had.
class GuildLeaderOutfitBoxDisplayCase : public PlayerCatPartDisplayCase {
public:
	void SetDuplicateReward(const Reward& reward);

private:
	Ref<Object> m_duplicateHolderObject;
	Ref<Image> m_rewardImage;
	Ref<Label> m_rewardAmountText;

	FIELDS(GuildLeaderOutfitBoxDisplayCase, m_duplicateHolderObject, m_rewardImage, m_rewardAmountText)
};
