/*
 * Looks a hero up in the live event's checklist and shows the badge it counts for, or hides the
 * mark.
 */
#include "events/checklist/EventBadgeMark.h"

#include "engine/scene/Object.h"
#include "events/ZevrinEventManager.h"
#include "events/checklist/EventCheckListSettings.h"

LISTED(EventBadgeMark)

void EventBadgeMark::showFor(const std::string& catID) {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	const auto* list = event ? EventCheckListSettings::instance().getCheckList(event->kind()) : nullptr;
	// A listed "aila" matches "aila" and "aila_common", but no id with another ending.
	const auto isThisHero = [&](const std::string& hero) { return catID == hero || catID == hero + "_common"; };
	const bool isRecruited = list && std::ranges::any_of(list->premiumHeroes, isThisHero);
	const bool isHatched = list && std::ranges::any_of(list->alchemyHeroes, isThisHero);
	// A hero on both lists gets the recruiter's badge.
	m_eventBadgeImage->setSprite(isRecruited ? m_recruiterBadge : m_alchemistBadge);
	object()->setActive(isRecruited || isHatched);
}
