#pragma once

#include "core/rewards/GiftBox.h"

// A chest with rewards, or a box with a part of an outfit. The player has it all once the chest is open;
// putting it away saves, and then tells whoever showed it.
class RewardChestPopup : public GiftBox {
public:
	// Who has paid already, or will do so afterwards, doesn't let the chest give. Without a sprite of its own a reward
	// has that of its kind.
	void Show(const Reward& reward, Action<> onCloseCallback, bool giveReward, Ref<Sprite> sprite = {});
	void ShowSeveralRewards(const std::vector<Reward>& rewards, Action<> onCloseCallback, bool giveReward);
	void ShowOutfitBox(Ref<Sprite> reward, Action<> onCloseCallback);

private:
	void open() override;
	void Close() override;

	std::vector<Reward> m_rewards; // to be given
	Action<> m_closeCallback;

	FIELDS(RewardChestPopup)
};
