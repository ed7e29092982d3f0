#pragma once

#include "engine/data/Values.h"

#include <algorithm>
#include <string_view>
#include <vector>

// A document from the disk or from a server may be well formed and still hold what no game could have come to. Such
// values are mended while the document is read, so that no other code has to reckon with them.
//
// Every record gets this for nothing: null is left out of lists and maps of records, and a number that isn't finite or
// that no member of its enumeration has is passed over. What only the record itself can know, it says in a function
// `void mend()`, which may be private. It runs when the record and all records within it are read, after the mend() of
// its base class. It sees to its own fields only: neither the player nor the content may be there yet.
namespace Mend {
// Leaves room to go on counting and adding.
constexpr int mostCounted = 1'000'000'000;

template<class Number>
void within(Number& value, std::type_identity_t<Number> least, std::type_identity_t<Number> most) {
	value = std::clamp(value, least, most);
}

// For what is counted from 0 upwards: a number, a list of numbers, or the values of a map.
template<class Counted> void counts(Counted& counted) {
	if constexpr (std::is_arithmetic_v<Counted>) {
		within(counted, 0, mostCounted);
	} else if constexpr (requires { typename Counted::mapped_type; }) {
		for (auto& [key, value] : counted) counts(value);
	} else {
		for (auto& value : counted) counts(value);
	}
}
template<class... Counted> void counts(Counted&... counted) { (counts(counted), ...); }

// Sets a counter that hands out ids so that none of those in use comes up again. No id is below the first.
void nextId(int& counter, std::vector<int> usedIds, int firstId);

// The same for a list of owned records with an `id`. Of two records with one id, the later gets a new one.
template<class List> void ids(List& records, int& counter, int firstId) {
	std::vector<int> used;
	for (const auto& record : records) used.push_back(record->id);
	nextId(counter, std::move(used), firstId);
	std::set<int> seen;
	for (const auto& record : records) {
		if (record->id < firstId || !seen.insert(record->id).second) record->id = counter++;
	}
}
} // namespace Mend

// Reads a whole document into a record and mends it. Raises JsonError for what can't be read, unless the text is well
// formed and the handler passes over the value.
template<class T> void readDocument(std::string_view document, T& record, JsonErrorHandler onUnusable = {}) {
	JsonReader reader(document);
	reader.mendValues();
	reader.setErrorHandler(std::move(onUnusable));
	readValue(reader, record);
	reader.end();
}
