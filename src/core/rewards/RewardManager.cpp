/*
 * Pays out one reward at a time: a switch sends its kind to the part of the player's record that
 * keeps it. Kinds that the garrison counts go through a function chosen by the caller, and that
 * choice is the whole difference between an ordinary reward and one that was paid for.
 */
#include "core/rewards/RewardManager.h"

#include "core/Player.h"
#include "core/rewards/SpecialCatRewardManager.h"

namespace {
// What finds no room is lost, and nobody should have to find that out alone.
void store(RewardEnum kind, int amount) {
	GarrsionData& garrison = Player::instance().garrison;
	// Asked before adding, because adding uses up the room: with room for 3 and an amount of 5,
	// the notice goes out.
	if (garrison.room(kind) < amount) NotificationManager::OnAnnounced({"Game", "menu_market_noRoom"});
	garrison.add(kind, amount);
}

void storePaid(RewardEnum kind, int amount) { Player::instance().garrison.addPaid(kind, amount); }

void give(const Reward& reward, void (*put)(RewardEnum, int)) {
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
		// Guild tokens are paid by `amount` alone, cut to a whole number, where the other counted
		// kinds use getFullAmount().
		if (RewardManager::isGuildToken(reward.Type)) return put(reward.Type, static_cast<int>(reward.amount));
		if (GarrsionData::counts(reward.Type)) return put(reward.Type, amount);
	}
	Log::error("RewardManager : GiveReward() couln't find RewardEnum : Type: ", reward.Type);
}
} // namespace

void RewardManager::giveReward(const Reward& reward, bool showPopup) {
	give(reward, &store);
	if (showPopup) OnShowReward(reward.Type);
}

void RewardManager::givePaid(const Reward& reward) { give(reward, &storePaid); }
