#include "core/rewards/RewardManager.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/SpecialCatRewardManager.h"

namespace {
Guild guildOf(RewardEnum token) {
	return static_cast<Guild>(static_cast<int>(token) - static_cast<int>(RewardEnum::WhiskersToken));
}

// What finds no room is lost, and nobody should have to find that out alone.
void store(RewardEnum kind, int amount) {
	GarrsionData& garrison = Player::instance().garrison;
	if (garrison.room(kind) < amount) NotificationManager::OnAnnounced({"Game", "menu_market_noRoom"});
	garrison.add(kind, amount);
}

void giveTokens(RewardEnum token, int amount, bool keepsRest) {
	GarrsionData& garrison = Player::instance().garrison;
	const int rest = amount - garrison.room(token);
	if (keepsRest && rest > 0) {
		garrison.setAmount(token, garrison.capacity(token));
		ZevUtil::AddBoughtRepTokens(guildOf(token), rest);
	} else {
		store(token, amount);
	}
}

void give(const Reward& reward, bool overrideReputationLimit) {
	Player& player = Player::instance();
	const int amount = static_cast<int>(reward.getFullAmount());
	switch (reward.Type) {
	case RewardEnum::Experience:
		return player.garrison.setExp(player.garrison.Exp() + amount);
	case RewardEnum::VIP_Days:
		return player.vipManager.addDays(amount);
	case RewardEnum::SpecialCat:
		return SpecialCatRewardManager::giveSpecialCat(reward.extra);
	case RewardEnum::CatContract:
		return; // a matter of the shop
	case RewardEnum::Red_Plushi:
	case RewardEnum::Green_Plushi:
	case RewardEnum::Blue_Plushi:
	case RewardEnum::HonorToken:
		break;
	default:
		if (RewardManager::isGuildToken(reward.Type))
			return giveTokens(reward.Type, static_cast<int>(reward.amount), overrideReputationLimit);
		if (GarrsionData::counts(reward.Type)) return store(reward.Type, amount);
	}
	Log::error("RewardManager : GiveReward() couln't find RewardEnum : Type: ", reward.Type);
}
} // namespace

void RewardManager::giveReward(const Reward& reward, bool showPopup, bool overrideReputationLimit) {
	give(reward, overrideReputationLimit);
	if (showPopup) OnShowReward(reward.Type);
}
