/*
 * Finds the group of parts on sale today, and the midnight at which it ends, from the days since
 * the start date. The groups' durations add up to one cycle, which repeats without end.
 */
#include "events/butterfly/ButterflyPlayerCatSettings.h"

#include "core/ZevrinTimeWrapper.h"
#include "engine/assets/Rules.h"

#include <algorithm>
#include <utility>

LISTED(ButterflyPlayerCatSettings)

namespace {
const Rule<ButterflyPlayerCatSettings> s_butterflyShopRule([](const ButterflyPlayerCatSettings& settings) {
	Rules::demandDay(settings.m_startDay, settings.m_startMonth, settings.m_startYear);
});

// The shop's timer asks for the group in each frame.
void logIfNew(std::ptrdiff_t group) {
	static std::ptrdiff_t s_logged = -1;
	// exchange() stores the new group and returns the one before, so a line is logged only when
	// the group changes.
	if (std::exchange(s_logged, group) == group) return;
	Log::info("ButterflyPlayerCatSettings Current Butterfly PlayerCat Item Group: ", group);
}
} // namespace

ButterflyPlayerCatSettings::Run ButterflyPlayerCatSettings::GetCurrentItemGroup() const {
	int cycleDays = 0;
	for (const ButterflyPlayerCatItemGroup& group : m_itemGroups) cycleDays += group.duration;
	// Also keeps a cycle of 0 days from becoming a divisor below.
	if (cycleDays <= 0) return {};

	const DateTime start(m_startYear, m_startMonth, m_startDay);
	// Before the start date the difference is negative; it counts as day 0, so the first group is
	// shown.
	const int today = std::max((ZevrinTimeWrapper::Today() - start).days(), 0);
	// Begins at the first day of the present cycle. With durations of 3 and 4, day 12 gives 12 - 5
	// = 7; the first group ends on day 10, which is past, and the second on day 14, which is
	// returned.
	int endDay = today - today % cycleDays;
	for (const ButterflyPlayerCatItemGroup& group : m_itemGroups) {
		endDay += group.duration;
		if (today >= endDay) continue;
		logIfNew(&group - m_itemGroups.data());
		return {group.items, start.addDays(endDay)};
	}
	return {};
}
