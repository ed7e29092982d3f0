/*
 * Uses one kind of box for plain rewards, a guild's thanks and outfits. Only a guild's thanks set
 * m_repReward, and with it opening the chest hands the reward over and records the claim. The next
 * tap tries on a player item if its part is found, and otherwise closes. Closing saves, brings
 * forward a new cat if there is one, calls back and lets the chest fade.
 */
#include "rewards/RewardChestPopup.h"

#include "avatar/PlayerCatPartDisplayCase.h"
#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/RewardManager.h"
#include "core/rewards/TheRedeemer.h"
#include "heroes/IceboxLimit.h"
#include "services/AnalyticsManager.h"
#include "shop/ShopDatabase.h"

LISTED(RewardChestPopup)

namespace {
using Thanks = ReputationReward::ReputationRewardType;
} // namespace

void RewardChestPopup::ShowSeveralRewards(const std::vector<Reward>& rewards) {
	for (const Reward& reward : rewards) put(icon(reward), reward.getFullAmount());
}

void RewardChestPopup::Show(const ReputationReward& reward, Guild guild) {
	m_repReward = reward;
	m_guild = guild;
	// A reward with an id is a single thing, and the 0 makes put leave its number out.
	put(reward.rewardSprite, reward.rewardId.empty() ? static_cast<float>(reward.rewardAmount) : 0);
}

void RewardChestPopup::ShowOutfitBox(Ref<Sprite> reward, Action<> onCloseCallback) {
	m_closeCallback = std::move(onCloseCallback);
	put(reward);
}

void RewardChestPopup::open() {
	if (m_repReward) GiveRepReward();
}

void RewardChestPopup::GiveRepReward() {
	const ReputationReward& reward = *m_repReward;
	Player& player = Player::instance();
	Log::debug("rewardchestPopup ", reward.rewardType);
	// Without an id it is a plain amount, whose kind is worked out with the guild.
	if (reward.rewardId.empty()) {
		RewardManager::giveReward({static_cast<float>(reward.rewardAmount), reward.kindFrom(m_guild)});
	} else if (reward.rewardType == Thanks::SpecialCat) {
		giveCat(reward.rewardId);
	} else if (reward.rewardType == Thanks::PlayerItem) {
		player.notifManager.setPartUnlockedBy(reward.rewardId, reward.playerCatPartType);
	}

	if (reward.claimType == ReputationReward::ClaimType::Permanent) {
		player.garrison.addClaimedReputationReward(reward.rewardId);
		// The level is read before the claim below is recorded; at a GetRepLevel of 2 the event
		// reports 3.
		AnalyticsManager::LogFirebaseEvent(
		    "reputation_reward",
		    {{"guild", m_guild}, {"reward", reward.rewardId}, {"level", ZevUtil::GetRepLevel(m_guild) + 1}});
	}
	ZevUtil::ClaimRepReward(m_guild);
	ZevUtil::SetRepLevel(m_guild);
	player.m_rewardOpeningGuild = Guild::NONE;
	// Saves on opening too, so the claim doesn't hang on the player closing the chest.
	Player::Save(false);
}

void RewardChestPopup::giveCat(const std::string& typeId) {
	Log::debug("rewardchestpopup TRY GIVE EXTRA SLOOT!");
	// Room has to be made before the cat is granted.
	IceboxLimit().makeRoomForGift();
	m_newCat = ShopDatabase::getContract("hero")->GrantCatWithID(typeId);
}

bool RewardChestPopup::tryOn() {
	if (!m_repReward || m_repReward->rewardType != Thanks::PlayerItem) return false;
	const CustomizePart kind = m_repReward->playerCatPartType;
	const auto* part =
	    PlayerCatSpriteDatabase::instance().GetPlayerCatPartFromUnlockableId(m_repReward->rewardId, kind);
	if (part) m_playerDisplayCase->show(*part, kind);
	// Where no part was found this is false, and the same tap closes the chest.
	return part;
}

void RewardChestPopup::Close() {
	Player::Save(false);
	if (m_newCat) TheRedeemer::OnContractRedeem(ShopDatabase::GetItemByID("CatBoxHero"), m_newCat);
	m_closeCallback();
	vanish();
}
