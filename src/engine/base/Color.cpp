/*
 * Converts between colours and their texts. Parsing tries the names first, in lower case only,
 * then brings each hexadecimal form to eight digits before splitting it into bytes.
 */
#include "engine/base/Color.h"

#include <charconv>
#include <cstdint>
#include <cstdio>
#include <map>

namespace {
const std::map<std::string_view, Color, std::less<>> s_names{
    {"white", {1, 1, 1, 1}},         {"black", {0, 0, 0, 1}},
    {"red", {1, 0, 0, 1}},           {"green", {0, 0.5f, 0, 1}},
    {"blue", {0, 0, 1, 1}},          {"yellow", {1, 0.92f, 0.016f, 1}},
    {"orange", {1, 0.5f, 0, 1}},     {"purple", {0.63f, 0.13f, 0.94f, 1}},
    {"grey", {0.5f, 0.5f, 0.5f, 1}}, {"gray", {0.5f, 0.5f, 0.5f, 1}},
};
} // namespace

std::optional<Color> Color::parse(std::string_view text) {
	if (const auto named = s_names.find(text); named != s_names.end()) return named->second;
	if (text.starts_with('#')) text.remove_prefix(1);
	std::string digits(text);
	// Each digit is doubled, so F80 becomes FF8800, and then FF8800FF with full opacity.
	if (digits.size() == 3) digits = {text[0], text[0], text[1], text[1], text[2], text[2]};
	if (digits.size() == 6) digits += "FF";
	if (digits.size() != 8) return std::nullopt;
	std::uint32_t value = 0;
	const auto end = digits.data() + digits.size();
	// Reading stops at the first character that is no hexadecimal digit, so anything short of the
	// end means a bad text.
	if (std::from_chars(digits.data(), end, value, 16).ptr != end) return std::nullopt;
	const auto part = [value](int shift) { return static_cast<float>(value >> shift & 255) / 255.0f; };
	return Color{part(24), part(16), part(8), part(0)};
}

std::string Color::text() const {
	// Rounds to the nearest step: 0.5 gives 127.5, which becomes 128 and is written as 80.
	const auto part = [](float value) { return static_cast<unsigned>(std::lround(clamp01(value) * 255)); };
	char text[10];
	std::snprintf(text, sizeof text, "#%02X%02X%02X%02X", part(r), part(g), part(b), part(a));
	return text;
}
