#pragma once

#include <charconv>
#include <optional>
#include <string_view>
#include <vector>

// A version such as "1.12.3", which is later than "1.12" and "1.9.30". None when the text is no version: that takes
// two to four numbers.
inline std::optional<std::vector<int>> parsedVersion(std::string_view text) {
	std::vector<int> parts;
	const char *at = text.data(), *const end = at + text.size();
	for (;; ++at) {
		int part = 0;
		const auto [next, error] = std::from_chars(at, end, part);
		if (error != std::errc() || part < 0) return std::nullopt;
		parts.push_back(part);
		at = next;
		if (at == end) break;
		if (*at != '.') return std::nullopt;
	}
	if (parts.size() < 2 || parts.size() > 4) return std::nullopt;
	return parts;
}
