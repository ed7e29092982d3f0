#pragma once

#include "engine/base/Text.h"

#include <array>

// Puts values into the places that a text keeps for them: filled("{0} of {1}", 3, 10).
template<class... Values> std::string filled(std::string_view text, const Values&... values) {
	const std::array<std::string, sizeof...(Values)> parts{joined(values)...};
	std::string result;
	for (std::size_t i = 0; i < text.size(); ++i) {
		const std::size_t part =
		    i + 2 < text.size() && text[i] == '{' && text[i + 2] == '}' ? text[i + 1] - '0' : parts.size();
		if (part < parts.size()) {
			result += parts[part];
			i += 2;
		} else {
			result += text[i];
		}
	}
	return result;
}

// For a text that marks the place of its one value with "[VAL]".
inline std::string filledOnce(std::string text, std::string_view value) {
	constexpr std::string_view mark = "[VAL]";
	if (const std::size_t place = text.find(mark); place != text.npos) text.replace(place, mark.size(), value);
	return text;
}
