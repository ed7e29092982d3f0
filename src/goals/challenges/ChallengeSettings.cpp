/*
 * Works out from the date which formula of a list is on offer and when the next takes over. Turns
 * are counted from the start date in days, weeks or months and wrap round the list, so the offer
 * follows from the clock and the data, and nothing is stored. Lookups hand out pointers and
 * references into the lists, which hold only while the lists stay unchanged.
 */
#include "goals/challenges/ChallengeSettings.h"

#include "core/ZevrinTimeWrapper.h"
#include "engine/assets/Rules.h"

#include <algorithm>

LISTED(ChallengeFormula)
LISTED(ChallengeSettings)

namespace {
const Rule<ChallengeSettings> s_challengesRule([](const ChallengeSettings& settings) {
	Rules::demandDay(settings.startDay, settings.startMonth, settings.startYear);
});
} // namespace

const std::vector<ChallengeFormula>& ChallengeSettings::formulas(ChallengeType type) const {
	return type == ChallengeType::Daily    ? dailyFormulas
	       : type == ChallengeType::Weekly ? weeklyFormulas
	                                       : monthlyFormulas;
}

int ChallengeSettings::turnsSinceStart(ChallengeType type) const {
	const DateTime start(startYear, startMonth, startDay), today = ZevrinTimeWrapper::Today();
	switch (type) {
	case ChallengeType::Daily:
		return (today - start).days();
	case ChallengeType::Weekly:
		// Both dates are first moved to the start of their week, so the difference is whole weeks,
		// and a start in midweek gives a short first turn.
		return (ZevrinTimeWrapper::StartOfWeek() - ZevrinTimeWrapper::StartOfWeekOnDate(start)).days() / 7;
	case ChallengeType::Monthly:
		// From a November to the February after it, 12 + 2 - 11 gives 3 turns; the day of the
		// month doesn't matter.
		return (today.year() - start.year()) * 12 + today.month() - start.month();
	}
	return 0;
}

const ChallengeFormula& ChallengeSettings::GetCurrentChallenge(ChallengeType type) const {
	const std::vector<ChallengeFormula>& list = formulas(type);
	const int count = static_cast<int>(list.size());
	// A remainder keeps its sign in C++: one turn before the start, a list of 5 gives -1, which
	// becomes 4, the last formula. The list mustn't be empty, as its size is the divisor.
	const int turn = turnsSinceStart(type) % count;
	return list.at(turn < 0 ? turn + count : turn); // before the start when the clock is wrong
}

const ChallengeFormula* ChallengeSettings::GetChallengeWithID(ChallengeType type, std::string_view challengeId) const {
	const std::vector<ChallengeFormula>& list = formulas(type);
	const auto found = std::ranges::find(list, challengeId, &ChallengeFormula::m_challengeId);
	return found == list.end() ? nullptr : &*found;
}

DateTime ChallengeSettings::NextChallengeTime(ChallengeType type) {
	const DateTime today = ZevrinTimeWrapper::Today();
	switch (type) {
	case ChallengeType::Daily:
		return today.addDays(1);
	case ChallengeType::Weekly:
		return ZevrinTimeWrapper::StartOfWeek().addDays(7);
	case ChallengeType::Monthly:
		// Goes back to the 1st before adding a month, so that a 31st can't run into a shorter
		// month.
		return today.addDays(1 - today.day()).addMonths(1);
	}
	return DateTime::min();
}

std::vector<const ChallengeFormula*> ChallengeSettings::GetAllPermanentFormulas() const {
	std::vector<const ChallengeFormula*> permanent;
	for (const auto* list : {&dailyFormulas, &weeklyFormulas, &monthlyFormulas}) {
		for (const ChallengeFormula& formula : *list) {
			if (formula.m_challengeRewardType == ChallengeRewardType::Permanent) permanent.push_back(&formula);
		}
	}
	return permanent;
}
