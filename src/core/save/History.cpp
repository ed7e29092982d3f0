#include "core/save/History.h"

#include "core/save/Deeds.h"
#include "engine/base/Text.h"

#include <iterator>
#include <random>

namespace {
// Of the openings before these, nothing is remembered: some months of play. A state that is older yet counts as one
// that has gone its own way.
constexpr std::size_t mostOpenings = 200;

constexpr std::string_view olderVersion = "000000";

void forgetOldest(std::map<std::string, int>& changes) {
	while (changes.size() > mostOpenings) changes.erase(changes.begin());
}

// After the one before it, by its number. Two computers may give the same number, but not the same rest.
std::string idAfter(const std::string& before) {
	std::random_device chance; // the game's own could be the same elsewhere
	char id[32];
	std::snprintf(id, sizeof id, "%06d-%08x", std::atoi(before.c_str()) + 1, chance());
	return id;
}
} // namespace

// The openings follow one another, so whoever has the last change of them all has the others, too.
bool History::reaches(const Changes& changes, const History& other) {
	if (other.m_changes.empty()) return false;
	const auto& [opening, count] = *other.m_changes.rbegin();
	const auto found = changes.find(opening);
	return found != changes.end() && found->second >= count;
}

// Where the other state had been chosen over this one, the latest answer counts: so this one becomes another than it
// was.
void History::prefer(const History& other) {
	const bool wasDeclined = other.isPreferredTo(*this);
	for (const Changes* declined : {&other.m_changes, &other.m_declined}) {
		for (const auto& [opening, count] : *declined) {
			const auto own = m_changes.find(opening);
			if (own != m_changes.end() && own->second >= count) continue; // from the time before they parted
			int& most = m_declined[opening];
			most = std::max(most, count);
		}
	}
	forgetOldest(m_declined);
	if (wasDeclined) countOne();
}

void History::open(std::string_view document) {
	m_opening.clear();
	m_deeds = sumOfDeeds(document);
}

bool History::count(std::string_view document) {
	const std::uint64_t before = std::exchange(m_deeds, sumOfDeeds(document));
	if (m_deeds == before) return false;
	countOne();
	return true;
}

void History::countOne() {
	if (m_opening.empty()) m_opening = idAfter(m_changes.empty() ? "" : m_changes.rbegin()->first);
	++m_changes[m_opening];
	forgetOldest(m_changes);
}

void History::beginAt(DateTime saved) {
	if (m_changes.empty() && saved != DateTime::min()) m_changes[joined(olderVersion, '-', saved.toUtc().ticks())] = 1;
}

bool History::isOfOlderVersion() const {
	return m_changes.empty() || m_changes.rbegin()->first.starts_with(olderVersion);
}
