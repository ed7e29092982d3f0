/*
 * Makes a code of three groups of four letters, the third hashed from the first two, so that a
 * typed code can be checked without asking anyone. Both own and read build their result through
 * checked, so that the two agree in form.
 */
#include "goals/friends/FriendCode.h"

#include "core/Player.h"
#include "engine/base/Sha256.h"

#include <cctype>

namespace {
constexpr std::string_view codeLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789"; // none that look alike
constexpr std::size_t groupLength = 4;

std::string groupOf(const std::string& text) {
	const std::string digits = sha256(text);
	std::string group;
	// Two hex digits give a number from 0 to 255, and as 256 is a multiple of the 32 letters, none
	// is favoured. The digits "2b" are 43, and 43 % 32 = 11 picks M.
	for (std::size_t i = 0; i < groupLength; ++i)
		group += codeLetters[std::stoul(digits.substr(2 * i, 2), nullptr, 16) % codeLetters.size()];
	return group;
}

std::string checked(const std::string& first, const std::string& second) {
	return joined(first, "-", second, "-", groupOf(first + second));
}
} // namespace

// A game is known by the moment at which it began, whatever time zone it is played in now.
std::string FriendCode::own() {
	const std::int64_t start = Player::instance().m_startTime.toUtc().ticks();
	return checked(groupOf(joined("first ", start)), groupOf(joined("second ", start)));
}

std::optional<std::string> FriendCode::read(std::string_view typed) {
	std::string letters;
	for (const unsigned char letter : typed) {
		if (letter != '-' && !std::isspace(letter)) letters += static_cast<char>(std::toupper(letter));
	}
	if (letters.size() != 3 * groupLength) return {};
	// The code is rebuilt from the first eight letters and must end with the last four. The result
	// has its capitals and dashes, so one friend is one string however it was typed.
	const std::string code = checked(letters.substr(0, groupLength), letters.substr(groupLength, groupLength));
	return code.ends_with(letters.substr(2 * groupLength)) ? std::optional(code) : std::nullopt;
}
