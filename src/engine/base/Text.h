#pragma once

#include <charconv>
#include <concepts>
#include <string>
#include <string_view>

// Appends one value to a text, as log lines and labels show it: numbers in their shortest form that reads
// back to the same value, truth values as True and False.
inline void appendText(std::string& text, std::string_view part) { text += part; }
inline void appendText(std::string& text, const char* part) { text += part; }
inline void appendText(std::string& text, char part) { text += part; }
inline void appendText(std::string& text, bool part) { text += part ? "True" : "False"; }

template<std::integral Number> void appendText(std::string& text, Number part) {
	char digits[24];
	text.append(digits, std::to_chars(digits, digits + sizeof digits, part).ptr);
}
template<std::floating_point Number> void appendText(std::string& text, Number part) {
	// Without a power of ten, unless that would take a whole line of zeros.
	const Number size = part < 0 ? -part : part;
	const bool isPlain = size == 0 || (size >= Number(1e-5) && size < Number(1e15));
	const auto form = isPlain ? std::chars_format::fixed : std::chars_format::general;
	char digits[64];
	text.append(digits, std::to_chars(digits, digits + sizeof digits, part, form).ptr);
}

// Joins any mixture of texts and numbers: joined("Level ", 3, " of ", 10).
template<class... Parts> std::string joined(const Parts&... parts) {
	std::string text;
	(appendText(text, parts), ...);
	return text;
}

// With that many digits behind the point: withDecimals(0.5, 2) is "0.50".
inline std::string withDecimals(double number, int count) {
	char digits[400];
	return {digits, std::to_chars(digits, digits + sizeof digits, number, std::chars_format::fixed, count).ptr};
}
