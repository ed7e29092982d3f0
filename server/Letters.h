#pragma once

#include <string>
#include <string_view>

// Texts are UTF-8; what comes from outside may hold any bytes.
namespace server {
// Each byte that can't be read counts as a letter.
std::size_t countLetters(std::string_view text);
// One line that isn't too long, with something to be seen in it.
bool isLine(std::string_view text, std::size_t mostLetters);
// For a terminal, which would obey some signs. It is broken into lines so short that no terminal breaks them again, and
// each but the first begins with the margin: what somebody wrote could else feign a line of the program's own.
std::string printable(std::string_view text, const std::string& margin);
} // namespace server
