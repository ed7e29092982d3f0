/*
 * Collects checks by class name and runs them on a record, base class first; a broken rule is
 * reported by throwing.
 */
#include "engine/assets/Rules.h"

namespace {
std::multimap<std::string_view, Rules::Check>& rules() {
	static std::multimap<std::string_view, Rules::Check> rules;
	return rules;
}
} // namespace

void Rules::add(std::string_view className, Check check) { rules().emplace(className, std::move(check)); }

void Rules::check(const ClassInfo& info, const void* record) {
	// The base's rules get the same pointer, so a base must lie at the start of its record.
	if (info.base) check(*info.base, record);
	const auto [first, last] = rules().equal_range(info.name);
	for (auto rule = first; rule != last; ++rule) rule->second(record);
}

void Rules::demand(bool isKept, const std::string& otherwise) {
	if (!isKept) throw std::runtime_error(otherwise);
}

void Rules::demandText(const TextId& text) {
	const bool isThere = !TextId::exists || TextId::exists(text);
	demand(isThere, joined("There is no text \"", text.sheet, "/", text.id, "\""));
}

void Rules::demandDay(int day, int month, int year) {
	// Has no 29 February, so day 29 of month 2 without a year is refused, while in 2024 it passes.
	constexpr int anyCommonYear = 2001;
	try {
		DateTime(year ? year : anyCommonYear, month, day);
	} catch (const std::invalid_argument&) {
		const std::string when = year ? joined("in ", year) : "in every year";
		throw std::runtime_error(joined("There is no day ", day, " of month ", month, " ", when));
	}
}
