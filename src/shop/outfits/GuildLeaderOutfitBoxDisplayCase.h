#pragma once

#include "avatar/PlayerCatPartDisplayCase.h"
#include "core/rewards/Reward.h"

#include <optional>

// The part that came out of an outfit box, and beside it what the player gets instead for one that they had.
class GuildLeaderOutfitBoxDisplayCase : public PlayerCatPartDisplayCase {
public:
	// By what unlocks it. The reward is set where the player had it.
	void show(const std::string& unlockableId, CustomizePart kind, const std::optional<Reward>& duplicateReward);

private:
	Ref<Object> m_duplicateHolderObject;
	Ref<Image> m_rewardImage;
	Ref<Label> m_rewardAmountText;

	FIELDS(GuildLeaderOutfitBoxDisplayCase, m_duplicateHolderObject, m_rewardImage, m_rewardAmountText)
};
