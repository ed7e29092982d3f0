#pragma once

#include "engine/assets/Assets.h"
#include "events/butterfly/ButterflyListCat.h"

#include <optional>

// Who visits on which day. Each stays for one, and after the last the first comes again.
class ButterflyCalendar : public Asset {
public:
	struct Arrival {
		ButterflyListCat visitor;
		DateTime day;
	};
	static inline const DateTime m_startTime{2022, 1, 17};

	static const ButterflyCalendar& instance() { return Assets::settings<ButterflyCalendar>(); }

	std::optional<ButterflyListCat> visitorOn(DateTime date) const;
	// The first after that date; none only where the list is empty.
	std::optional<Arrival> nextArrival(DateTime date) const;

	std::vector<ButterflyListCat> m_butterflyCatList;

private:
	int cycleDays() const;

	FIELDS(ButterflyCalendar, m_butterflyCatList)
};
