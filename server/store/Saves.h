#pragma once

#include "server/store/Database.h"

namespace server {
// Two copies of each account's game: the slot holds whatever the game last put there, and the upload the game that has
// come furthest. Beside that one another is kept that has what it lacks: another garrison, or a state of the same one
// that has gone its own way on another computer.
class Saves {
public:
	static constexpr std::size_t largest = 4 << 20;

	explicit Saves(Database& database) : m_database(database) {}

	// Empty while nothing was written.
	std::string readSlot(const std::string& account);
	// False, with nothing changed, when the slot no longer holds the version that the data is to replace: another
	// computer has written to it meanwhile. Whoever names none replaces any.
	bool writeSlot(const std::string& account, std::string_view data, std::int64_t playedSeconds,
	               std::string_view description, std::string_view replacedVersion = "");
	static std::string versionOf(std::string_view data);
	static bool isGame(std::string_view document);

	// Keeps the document, unless it is an earlier state of one that is kept. Of three that lack something of each
	// other, the two stay that have come furthest: by their level, then their experience, then their number of saves.
	// The answer is what the player may miss: another garrison, or a state of this one that they haven't declined yet.
	// What is no whole game raises a Refusal.
	std::optional<std::string> upload(const std::string& account, std::string_view document);

	void remove(const std::string& account);

private:
	struct Game;
	std::optional<std::string> keepBeside(const std::string& account, const Game& uploaded);
	bool isSameMoment(std::string_view one, std::string_view other);

	Database& m_database;
};
} // namespace server
