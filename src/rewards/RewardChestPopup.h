#pragma once

#include "heroes/CatData.h"
#include "quests/reputation/ReputationSettings.h"
#include "rewards/GiftBox.h"

#include <optional>

class PlayerCatPartDisplayCase;

// A chest with rewards, the thanks of a guild, or a part of an outfit. The player has it all once the chest is open;
// putting it away saves, and then tells whoever showed it.
class RewardChestPopup : public GiftBox {
public:
	using Window::Show;
	// A caller that grants the rewards itself tells the chest not to give them. Without a sprite of its own a reward
	// has that of its kind.
	void Show(const Reward& reward, Action<> onCloseCallback, bool giveReward, Ref<Sprite> sprite = {});
	void ShowSeveralRewards(const std::vector<Reward>& rewards, Action<> onCloseCallback, bool giveReward);
	void Show(const ReputationReward& reward, Guild guild, Action<> onCloseCallback);
	void ShowOutfitBox(Ref<Sprite> reward, Action<> onCloseCallback);

private:
	void open() override;
	void Close() override;
	void GiveRepReward();
	void giveCat(const std::string& typeId);
	void givePart(const std::string& unlockableId, CustomizePart kind);

	Ref<PlayerCatPartDisplayCase> m_playerDisplayCase; // only a guild's chest has one
	std::vector<Reward> m_rewards;                     // to be given
	std::optional<ReputationReward> m_repReward;
	Guild m_guild = Guild::NONE;
	Ref<CatData> m_newCat; // who steps forward when the chest is gone
	Action<> m_closeCallback;

	FIELDS(RewardChestPopup, m_playerDisplayCase)
};
