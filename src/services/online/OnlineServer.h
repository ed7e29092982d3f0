#pragma once

#include <string>

// Where the server is. Without an address the game runs its own on the loopback address, from the first call on, with
// its database in the player's data folder.
class OnlineServer {
public:
	// Before the first call. "https://example.org:8470"; empty for the game's own. False for one that isn't safe.
	static bool setAddress(std::string address);
	static bool isOwn();
	// Empty where there is none that can be used.
	static const std::string& address();
	// True once after the game's own server has found its database damaged, and the copies in it are gone.
	static bool hasLostCopies();
	// Whether secrets may be sent there: by HTTPS, or to this very computer.
	static bool isSafe(std::string_view address);

	// The only account of the game's own server. Its password is new in each run and written nowhere.
	static constexpr const char* ownName = "player";
	static const std::string& ownPassword();
};
