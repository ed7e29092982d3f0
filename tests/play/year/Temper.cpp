/*
 * Holds the ways of playing and finds one by its name; an entry sets just what differs from the
 * defaults in Temper.
 */
#include "tests/play/year/Temper.h"

#include <algorithm>
#include <array>
#include <cstdlib>

std::span<const Temper> Temper::all() {
	constexpr int saturday = 5; // the first day is a Monday
	// Static, because the span that is returned points into it after the call.
	static constexpr std::array tempers{
	    Temper{.name = "steady"},
	    Temper{.name = "busy", .sittingsADay = 1, .minutes = 5},
	    Temper{.name = "weekend", .minutes = 30, .firstDay = saturday, .daysApart = 7},
	    Temper{.name = "thrifty", .spendsGold = false},
	    Temper{.name = "loner", .keepsHeroes = false},
	    Temper{.name = "stubborn", .takesAdvice = false},
	    Temper{.name = "buyer", .spendsPocketMoney = true},
	    Temper{.name = "greedy", .looksForBargains = true},
	};
	return tempers;
}

const Temper& Temper::named(const std::string& name) {
	const auto found = std::ranges::find(all(), name, &Temper::name);
	return found == all().end() ? all().front() : *found;
}

const Temper& Temper::chosen() {
	const char* name = std::getenv("TARNWICK_GAMER");
	// getenv gives null for a variable that isn't set, and no std::string can be made from null.
	return named(name ? name : "");
}
