#pragma once

#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "events/pass/SeasonPrize.h"

// How much of an event's checklist earns a badge, and what so many badges bring, for each kind of event.
class EventBadgeSettings : public Asset {
public:
	CLASS_ENUM(BadgeType, AlchemyHero, PremiumHero, PlayerOutfit, Story)

	struct BadgeTier {
		int challReq = 0;
		Ref<Sprite> icon;

		FIELDS(BadgeTier, challReq, icon)
	};

	struct BadgeRewardTier {
		int badgesRequired = 0;
		std::vector<Reward> reward;
		std::string partUnlockId; // a part of the avatar, in place of those

		SeasonPrize prize() const { return partUnlockId.empty() ? SeasonPrize{reward} : SeasonPrize{{}, partUnlockId}; }

		FIELDS(BadgeRewardTier, badgesRequired, reward, partUnlockId)
	};

	// Each list ascends, and has at least one tier.
	struct EventBadgeList {
		const std::vector<BadgeTier>& getBadgeTiers(BadgeType badgeType) const;
		int getTotalToCollectInBadge(BadgeType badgeType) const { return getBadgeTiers(badgeType).back().challReq; }

		std::string eventId; // the event's kind
		std::vector<BadgeTier> alchemyHeroTiers, premiumHeroTiers, playerCatPartTiers, storyTiers;
		std::vector<BadgeRewardTier> rewardTiers;

		FIELDS(EventBadgeList, eventId, alchemyHeroTiers, premiumHeroTiers, playerCatPartTiers, storyTiers, rewardTiers)
	};

	static const EventBadgeSettings& instance() { return Assets::settings<EventBadgeSettings>(); }
	// By an event's kind or name; null when there is none.
	const EventBadgeList* GetBadgeList(const std::string& eventId) const;

	std::vector<EventBadgeList> eventBadgeLists;

	FIELDS(EventBadgeSettings, eventBadgeLists)
};
