#pragma once

#include <optional>
#include <string>
#include <string_view>

// What tells one player's game from another's, short enough to be read out: "K7QD-3MXA-9TWE". Its last group checks the
// others, so that a slip or a guess is no code.
class FriendCode {
public:
	static std::string own();
	// The code that was typed, in any case and with or without its dashes.
	static std::optional<std::string> read(std::string_view typed);
};
