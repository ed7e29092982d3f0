/*
 * Checks the badge lists' data by rules and answers lookups in them, by kind of badge and by
 * event.
 */
#include "events/checklist/EventBadgeSettings.h"

#include "avatar/PartRule.h"
#include "core/ZevUtil.h"
#include "events/SeasonRule.h"

LISTED(EventBadgeSettings)

namespace {
const Rule<EventBadgeSettings::BadgeRewardTier> s_badgeRule([](const EventBadgeSettings::BadgeRewardTier& tier) {
	const std::string& part = tier.partUnlockId;
	// An empty part is allowed, as the tier then gives its list of rewards.
	if (!part.empty()) demandPart(part, PlayerCatSpriteDatabase::GetPartTypeFromId(part));
});
const Rule<EventBadgeSettings::EventBadgeList> s_badgeListRule([](const EventBadgeSettings::EventBadgeList& badges) {
	demandSeason(badges.eventId);
});
} // namespace

auto EventBadgeSettings::EventBadgeList::getBadgeTiers(BadgeType badgeType) const -> const std::vector<BadgeTier>& {
	if (badgeType == BadgeType::AlchemyHero) return alchemyHeroTiers;
	if (badgeType == BadgeType::PremiumHero) return premiumHeroTiers;
	// Whatever isn't matched before ends up with the story, so a new kind of badge needs its own
	// case here.
	return badgeType == BadgeType::PlayerOutfit ? playerCatPartTiers : storyTiers;
}

// The result points into eventBadgeLists and lasts only as long as that vector stays unchanged.
auto EventBadgeSettings::GetBadgeList(const std::string& eventId) const -> const EventBadgeList* {
	const auto found = std::ranges::find(eventBadgeLists, ZevUtil::getStartString(eventId), &EventBadgeList::eventId);
	return found == eventBadgeLists.end() ? nullptr : &*found;
}
