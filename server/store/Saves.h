#pragma once

#include "server/store/Database.h"

namespace server {
// Two copies of each account's game: the slot holds whatever the game last put there, and the upload the game that has
// come furthest. Another garrison that had to make way for that one is kept beside it.
class Saves {
public:
	static constexpr std::size_t largest = 4 << 20;

	explicit Saves(Database& database) : m_database(database) {}

	// Empty while nothing was written.
	std::string readSlot(const std::string& account);
	void writeSlot(const std::string& account, std::string_view data, std::int64_t playedSeconds,
	               std::string_view description);

	// Keeps the document, unless the one that is kept has come further: by its level, then its experience, then its
	// number of saves. The answer is what the player may miss: that one then, or else the other garrison. What is no
	// whole game raises a Refusal.
	std::optional<std::string> upload(const std::string& account, std::string_view document);

private:
	bool isSameMoment(std::string_view one, std::string_view other);

	Database& m_database;
};
} // namespace server
