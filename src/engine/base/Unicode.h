#pragma once

#include <string>
#include <string_view>

// Texts are UTF-8 everywhere; what comes from outside may hold any bytes.
namespace Unicode {
// Stands for what can't be read.
inline constexpr char32_t unreadable = 0xFFFD;

// Takes one character off the front of a text that isn't empty.
char32_t next(std::string_view& text);
std::u32string decode(std::string_view text);
std::string encode(std::u32string_view text);

// With accents in one character with their letter, where there is one.
std::u32string composed(std::u32string_view text);

// A line's end, a tab, or some other command to a machine.
bool isControl(char32_t character);
// It shows as it is meant when each letter is drawn by itself, from left to right.
bool isDrawnAlone(char32_t character);

// Without the blanks around it, of whatever width, and what else can't be seen there.
std::string trimmed(std::string_view text);
// The text itself when it has no more than so many.
std::string firstLetters(std::string_view text, std::size_t count);

// Letter by letter, in every script that has capitals.
std::string lowerCase(std::string_view text);
// Trimmed, in lower case and without accents: who looks for "perola" finds "Pérola", and "strasse" finds "Straße".
std::string searchable(std::string_view text);
} // namespace Unicode
