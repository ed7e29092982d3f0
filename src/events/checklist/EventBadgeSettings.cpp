#include "events/checklist/EventBadgeSettings.h"

#include "core/ZevUtil.h"

LISTED(EventBadgeSettings)

auto EventBadgeSettings::EventBadgeList::getBadgeTiers(BadgeType badgeType) const -> const std::vector<BadgeTier>& {
	if (badgeType == BadgeType::AlchemyHero) return alchemyHeroTiers;
	if (badgeType == BadgeType::PremiumHero) return premiumHeroTiers;
	return badgeType == BadgeType::PlayerOutfit ? playerCatPartTiers : storyTiers;
}

auto EventBadgeSettings::GetBadgeList(const std::string& eventId) const -> const EventBadgeList* {
	const auto found = std::ranges::find(eventBadgeLists, ZevUtil::getStartString(eventId), &EventBadgeList::eventId);
	return found == eventBadgeLists.end() ? nullptr : &*found;
}
