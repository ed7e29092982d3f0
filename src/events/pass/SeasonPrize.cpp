/*
 * Turns a mission's reward into a prize, which is an amount, an avatar part or a hero, and then
 * gives it, shows it or describes it for a progress bar. Before giving, asItComes swaps a part
 * that is already owned for gems, and give answers the swapped prize, so calling present on that
 * answer shows what really arrived. Saving is left to callers such as PassTrack.
 */
#include "events/pass/SeasonPrize.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "avatar/profile/PlayerCatPopup.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/RewardManager.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/display/SpriteManager.h"
#include "rewards/FlyingReward.h"
#include "shop/gifts/HeroGift.h"

// m_rewardString holds a part's id for an outfit and a type id for a hero; the other types use the
// amount.
SeasonPrize SeasonPrize::of(const MissionBase& mission) {
	if (mission.m_RewardType == RewardEnum::NONE) return {};
	if (mission.m_RewardType == RewardEnum::CatOutfit) return {.partUnlockId = mission.m_rewardString};
	if (mission.rewardsHero()) return {.hero = mission.m_rewardString};
	return {{Reward(static_cast<float>(mission.m_RewardAmount), mission.m_RewardType)}};
}

SeasonPrize SeasonPrize::asItComes() const {
	const bool isOwned = !partUnlockId.empty() && Player::instance().garrison.hasBought(partUnlockId);
	// The swapped prize has 20 gems in rewards and an empty partUnlockId, so give skips the
	// purchase of the part.
	return isOwned ? SeasonPrize{{Reward(gemsForOwnedPart, RewardEnum::Gem)}} : *this;
}

SeasonPrize SeasonPrize::give() const {
	const SeasonPrize given = asItComes();
	if (!given.partUnlockId.empty()) {
		Player::instance().garrison.addBoughtItem(partUnlockId);
		ZevUtil::buyLeaderPart(partUnlockId);
	}
	// The flag is read from this prize and not from given, since the swap for gems builds a new
	// one in which losesNothing is false again.
	for (const Reward& reward : given.rewards)
		losesNothing ? RewardManager::givePaid(reward) : RewardManager::giveReward(reward);
	if (!hero.empty()) HeroGift::giveWithBed(hero);
	return given;
}

// A hero comes out of its box by itself.
void SeasonPrize::present(FlyingReward& flight) const {
	// For an amount the flight starts and preview returns at once; for a part it is the other way
	// round.
	if (!rewards.empty()) flight.Show(icon(), static_cast<int>(rewards.front().amount));
	preview();
}

Ref<Sprite> SeasonPrize::icon() const {
	if (!partUnlockId.empty())
		return Assets::find<Sprite>(
		    ZevUtil::getPlayerPartTypeSpriteString(PlayerCatSpriteDatabase::GetPartTypeFromId(partUnlockId)));
	// Without amounts the contract's picture is used, which is how a hero is promised.
	return SpriteManager::instance().getReward(
	    enumText(rewards.empty() ? RewardEnum::CatContract : rewards.front().Type));
}

std::string SeasonPrize::amountText() const {
	if (rewards.empty()) return "";
	const std::string amount = ZevUtil::displayNumber(static_cast<int>(rewards.front().amount));
	if (rewards.front().Type != RewardEnum::VIP_Days) return amount;
	return filled(ReadXML::getString(ReadXML::Game, "game_days"), amount);
}

void SeasonPrize::preview() const {
	if (partUnlockId.empty()) return;
	lazy<PlayerCatPopup>()->ShowFromUnlockableId(PlayerCatSpriteDatabase::GetPartTypeFromId(partUnlockId), partUnlockId,
	                                             false);
}

ProgressMarkInfo SeasonPrize::markAt(float progress) const {
	ProgressMarkInfo mark{progress, icon(), amountText()};
	// The mark takes a copy of the prize, since its preview may run after this one is gone.
	if (!partUnlockId.empty()) mark.preview = [prize = *this] { prize.preview(); };
	return mark;
}
