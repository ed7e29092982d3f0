/*
 * Derives badges and claims from the player's data each time it is asked; only the event's name
 * and its two lists are kept. Amounts collected become tiers completed, their sum over the four
 * kinds is held against the reward tiers, and the number of claims tells which reward comes next.
 */
#include "events/checklist/EventBadges.h"

#include "core/Player.h"
#include "events/ZevrinEventManager.h"

EventBadges::EventBadges(std::string eventName)
    : m_eventName(std::move(eventName)), m_badgeList(EventBadgeSettings::instance().GetBadgeList(m_eventName)),
      m_checkList(EventCheckListSettings::instance().getCheckList(m_eventName)) {}

EventBadges EventBadges::ofCurrentEvent() {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	return EventBadges(event ? event->name() : "");
}

int EventBadges::getAmountCollected(BadgeType badgeType) const {
	if (badgeType == BadgeType::AlchemyHero) return m_checkList->amountCollectedAlchemyHeroes();
	if (badgeType == BadgeType::PremiumHero) return m_checkList->amountCollectedPremiumHeroes();
	return badgeType == BadgeType::PlayerOutfit ? m_checkList->amountCollectedPlayerCatParts() : chaptersRead();
}

// A completed story counts as the last tier's need, whatever the quest index says. Otherwise the
// index counts only while the current quest belongs to this event, and a negative one counts as 0.
int EventBadges::chaptersRead() const {
	const Player& player = Player::instance();
	if (player.garrison.hasCompletedStory(m_eventName)) return list().getTotalToCollectInBadge(BadgeType::Story);
	return player.QuestM.m_currentEventName.ends_with(m_eventName) ? std::max(0, player.QuestM.m_currentEventStoryIndex)
	                                                               : 0;
}

int EventBadges::getTiersCompletedInBadge(BadgeType badgeType) const {
	const int amount = getAmountCollected(badgeType);
	const auto& tiers = list().getBadgeTiers(badgeType);
	// Works because the tiers ascend: with needs of 2, 5 and 10 and an amount of 5, the first
	// unmet tier has index 2, so two are completed.
	const auto unmet = std::ranges::find_if(tiers, [amount](const auto& tier) { return tier.challReq > amount; });
	return static_cast<int>(unmet - tiers.begin());
}

int EventBadges::getBadgesTotalCompletedInEvent() const {
	using enum EventBadgeSettings::BadgeType;
	int total = 0;
	for (const BadgeType badgeType : {AlchemyHero, PremiumHero, PlayerOutfit, Story})
		total += getTiersCompletedInBadge(badgeType);
	return total;
}

int EventBadges::claimedTiers() const { return Player::instance().GetChecklistRewardsClaimedInEvent(m_eventName); }

bool EventBadges::canClaim() const {
	// The order matters: exist() guards list(), and the comparison with the size guards the index
	// after it.
	return exist() && claimedTiers() < std::ssize(list().rewardTiers) &&
	       getBadgesTotalCompletedInEvent() >= list().rewardTiers[claimedTiers()].badgesRequired;
}

SeasonPrize EventBadges::prizeOf(int tier) const {
	const SeasonPrize prize = list().rewardTiers.at(tier).prize();
	// Only a tier that is still unclaimed goes through asItComes(); a claimed one is returned as
	// its settings have it.
	return tier < claimedTiers() ? prize : prize.asItComes();
}

SeasonPrize EventBadges::claim(bool losesNothing) const {
	if (!canClaim()) return {};
	// Must be read before the claim is recorded, because nextPrize() goes by the number of claims
	// and would then mean the tier after this one.
	SeasonPrize prize = nextPrize();
	prize.losesNothing = losesNothing;
	const SeasonPrize given = prize.give();
	Player::instance().AddCheckListRewardAsClaimedInEvent(m_eventName);
	Player::Save(false);
	return given;
}
