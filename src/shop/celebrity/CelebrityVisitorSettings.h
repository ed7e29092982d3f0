#pragma once

#include "engine/assets/Assets.h"
#include "engine/base/DateTime.h"

class ShopItem;

// The stars, and their tour: one after the other visits for some days, with a gap after each, round and round.
class CelebrityVisitorSettings : public Asset {
public:
	// Places in catIDs; -1 where there is nobody.
	struct Turns {
		int current = -1, next = -1, afterNext = -1;

		bool operator==(const Turns&) const = default;
	};

	static const CelebrityVisitorSettings& instance() { return Assets::settings<CelebrityVisitorSettings>(); }

	DateTime startDate() const { return {startYear, startMonth, startDay}; }
	Turns getCurrentCatIndex() const;
	// Of a star's present visit, or else of the next one.
	DateTime getStartDate(int catIndex) const;
	DateTime getEndDate(int catIndex) const { return getStartDate(catIndex).addDays(daysLasting); }
	std::vector<Ref<ShopItem>> getShopItem(int index) const;

	float daysBetween = 3, daysLasting = 4;
	int startYear = 1, startMonth = 1, startDay = 1;
	std::vector<std::string> catIDs; // shop items; those who travel together are joined by colons

private:
	double daysOnTour() const;

	FIELDS(CelebrityVisitorSettings, daysBetween, daysLasting, startYear, startMonth, startDay, catIDs)
};
