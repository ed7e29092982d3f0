/*
 * Works out from the clock who visits now and when a given star comes. No state is kept: the
 * answers follow from daysOnTour, cut into turns of daysLasting plus daysBetween, which start over
 * once catIDs has been gone through.
 */
#include "shop/celebrity/CelebrityVisitorSettings.h"

#include "core/ZevrinTimeWrapper.h"
#include "engine/assets/Rules.h"
#include "shop/ShopDatabase.h"

#include <cmath>
#include <ranges>

LISTED(CelebrityVisitorSettings)

namespace {
const Rule<CelebrityVisitorSettings> s_tourRule([](const CelebrityVisitorSettings& tour) {
	Rules::demandDay(tour.startDay, tour.startMonth, tour.startYear);
	Rules::demand(tour.daysLasting > 0, "Nobody comes for no days");
	for (const std::string& stars : tour.catIDs) {
		for (const auto id : std::views::split(stars, ':'))
			Rules::demandAsset<ShopItem>(std::string(id.begin(), id.end()));
	}
});
} // namespace

CelebrityVisitorSettings::Turns CelebrityVisitorSettings::getCurrentCatIndex() const {
	const double days = daysOnTour();
	if (days < 0) return {-1, 0, 1};
	if (catIDs.empty()) return {};
	const double turnLength = daysLasting + daysBetween;
	// With 4 days of visit, 3 of gap and five stars, day 9 is in turn 1 and 2 days into it, so
	// star 1 is here and 2 and 3 follow. On day 12 the gap has begun, and current is -1.
	const auto star = [&](int later) { return (static_cast<int>(days / turnLength) + later) % int(catIDs.size()); };
	const bool isVisiting = std::fmod(days, turnLength) < daysLasting;
	return {isVisiting ? star(0) : -1, star(1), star(2)};
}

DateTime CelebrityVisitorSettings::getStartDate(int catIndex) const {
	const double turnLength = daysLasting + daysBetween;
	const double firstVisit = turnLength * catIndex, roundLength = turnLength * static_cast<double>(catIDs.size());
	// Counts the rounds in which this star's visit is already over. With three stars and turns of
	// 4 + 3 days, star 0 on day 5 gives ceil(1 / 21) = 1, so its next visit starts on day 21. On
	// day 2 it gives 0, the present visit. The max keeps times long before the visit from going
	// below the first round.
	const double roundsOver = std::max(std::ceil((daysOnTour() - firstVisit - daysLasting) / roundLength), 0.0);
	return startDate().addDays(firstVisit + roundsOver * roundLength);
}

std::vector<Ref<ShopItem>> CelebrityVisitorSettings::getShopItem(int index) const {
	std::vector<std::string> ids;
	// The -1 that stands for nobody makes at() throw, so callers must rule it out first.
	for (const auto id : std::views::split(catIDs.at(index), ':')) ids.emplace_back(id.begin(), id.end());
	return ShopDatabase::LoadItemsByName(ids);
}

double CelebrityVisitorSettings::daysOnTour() const { return (ZevrinTimeWrapper::Now() - startDate()).totalDays(); }
