#include "core/save/History.h"

#include "core/save/Deeds.h"
#include "engine/base/Text.h"

#include <algorithm>
#include <random>
#include <ranges>

namespace {
// Of the openings before these, nothing is remembered: some months of play. A state that is older yet counts as one
// that has gone its own way.
constexpr std::size_t mostOpenings = 200;

// Of a state that was declined, so many are enough to know it and its earlier ones again.
constexpr int mostDeclined = 20;

// The server's Saves.cpp reads histories, too: it knows this number, and that the last opening decides.
constexpr std::string_view olderVersion = "000000";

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

// What is declined now comes first, and former answers as far as there is room. Where the other state had been chosen
// over this one, the latest answer counts: so this one becomes another than it was.
void History::prefer(const History& other) {
	const bool wasDeclined = other.isPreferredTo(*this);
	const Changes former = std::exchange(m_declined, {});
	const auto decline = [this](const auto& change) {
		const auto& [opening, count] = change;
		const auto own = m_changes.find(opening);
		if (own != m_changes.end() && own->second >= count) return; // from the time before they parted
		if (m_declined.size() == mostOpenings) return;
		int& most = m_declined[opening];
		most = std::max(most, count);
	};
	std::ranges::for_each(other.m_changes | std::views::reverse | std::views::take(mostDeclined), decline);
	std::ranges::for_each(former, decline);
	std::ranges::for_each(other.m_declined, decline);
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
	if (m_changes.size() > mostOpenings) m_changes.erase(m_changes.begin());
}

void History::beginAt(DateTime saved) {
	if (m_changes.empty() && saved != DateTime::min()) m_changes[joined(olderVersion, '-', saved.toUtc().ticks())] = 1;
}

bool History::isOfOlderVersion() const {
	return m_changes.empty() || m_changes.rbegin()->first.starts_with(olderVersion);
}
