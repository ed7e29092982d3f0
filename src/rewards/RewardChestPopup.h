#pragma once

#include "heroes/CatData.h"
#include "quests/reputation/ReputationSettings.h"
#include "rewards/GiftBox.h"

#include <optional>

class PlayerCatPartDisplayCase;

// A chest with rewards, the thanks of a guild, or a part of an outfit. Whoever shows rewards or an outfit has given
// them already; a guild's thanks are the player's once the chest is open. Putting it away saves.
class RewardChestPopup : public GiftBox {
public:
	using Window::Show;
	void ShowSeveralRewards(const std::vector<Reward>& rewards);
	void Show(const ReputationReward& reward, Guild guild);
	void ShowOutfitBox(Ref<Sprite> reward, Action<> onCloseCallback);

private:
	void open() override;
	bool tryOn() override;
	void Close() override;
	void GiveRepReward();
	void giveCat(const std::string& typeId);

	Ref<PlayerCatPartDisplayCase> m_playerDisplayCase; // only a guild's chest has one
	std::optional<ReputationReward> m_repReward;
	Guild m_guild = Guild::NONE;
	Ref<CatData> m_newCat;    // who steps forward when the chest is gone
	Action<> m_closeCallback; // for an outfit's box

	FIELDS(RewardChestPopup, m_playerDisplayCase)
};
