/*
 * Answers what a formula makes, whether the player has had it and whether its event allows it now.
 * The event's name carries both the season and, after an underscore, the year. A rule registered
 * here demands a text and a valid season of each formula it checks.
 */
#include "hall/alchemy/AlchemyFormula.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "events/SeasonRule.h"

#include <charconv>

LISTED(AlchemyFormula)

namespace {
std::string withoutPrefix(std::string_view text, std::string_view prefix) {
	return std::string(text.starts_with(prefix) ? text.substr(prefix.size()) : text);
}

std::string seasonOf(const AlchemyFormula& formula) {
	return withoutPrefix(ZevUtil::getStartString(formula.m_eventName), "Mid");
}

const Rule<AlchemyFormula> s_alchemyRule([](const AlchemyFormula& formula) {
	Rules::demandText({"Alchemy", formula.m_description});
	demandSeason(seasonOf(formula), true);
});
} // namespace

// "pet_fox" gives "fox"; a type without the prefix is returned whole.
std::string AlchemyFormula::petId() const { return withoutPrefix(m_catType, "pet_"); }

bool AlchemyFormula::isCollected() const {
	if (makesPet()) return Player::instance().garrison.hasUnlockedAlchemyOutfit(petId());
	return makesHero() && ZevUtil::getCatAnyTypeCollected(m_catType);
}

bool AlchemyFormula::isInSeason() const {
	if (m_eventName.empty() || ZevrinEventManager::isEventLive(m_eventName)) return true;
	// In 2026 "Winter_2026" needs that very event to be live; from 2027 on a live winter is
	// enough. A name without a year gives 0 and so counts as past.
	return eventYear() < ZevrinTimeWrapper::Now().year() && ZevrinEventManager::isSeasonLive(seasonOf(*this));
}

int AlchemyFormula::eventYear() const {
	int year = 0;
	// If no digits follow the underscore, the year stays 0.
	if (const std::size_t dash = m_eventName.find('_'); dash != std::string::npos)
		std::from_chars(m_eventName.data() + dash + 1, m_eventName.data() + m_eventName.size(), year);
	return year;
}
