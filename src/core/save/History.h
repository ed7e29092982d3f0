#pragma once

#include "engine/base/DateTime.h"
#include "engine/data/Fields.h"

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

// Tells which of two states of a garrison is the later one. Each time that the game is opened, it counts what the
// player changes from then on, under an id that no other opening has, and after all that was counted before.
class History {
public:
	// Whether this state has all that the player did and got in the other one.
	bool includes(const History& other) const { return reaches(m_changes, other); }

	// The player goes on with this state rather than with the other one, and need not be asked again.
	void prefer(const History& other);
	bool isPreferredTo(const History& other) const { return reaches(m_declined, other); }

	// Begins to count, with the player's document as it is before any change.
	void open(std::string_view document);
	// True when something was done since the last document, and counted as a change.
	bool count(std::string_view document);

	// Older versions of the game kept no history. Such a game is known by the time at which it was saved.
	void beginAt(DateTime saved);
	bool isOfOlderVersion() const;

private:
	using Changes = std::map<std::string, int>; // by the id of the opening, the latest one last
	static bool reaches(const Changes& changes, const History& other);
	void countOne();

	Changes m_changes, m_declined;
	// Of this opening: the id, once there is a change, and a sum of the last document.
	std::string m_opening;
	std::uint64_t m_deeds = 0;

	FIELDS(History, m_changes, m_declined)
};
