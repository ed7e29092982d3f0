/*
 * Builds a table of names and numbers from the source text of an enumeration's members, and
 * answers questions in both directions by walking it. The constructor fills the table, which
 * doesn't change afterwards. It keeps the order of declaration, so where members share a number,
 * text() gives the first.
 */
#include "engine/data/Enum.h"

#include "engine/base/Text.h"

#include <algorithm>
#include <cctype>
#include <cstdlib>

namespace {
std::string_view trimmed(std::string_view text) {
	while (!text.empty() && std::isspace(static_cast<unsigned char>(text.front()))) text.remove_prefix(1);
	while (!text.empty() && std::isspace(static_cast<unsigned char>(text.back()))) text.remove_suffix(1);
	return text;
}

// With both ends given, texts of different length are unequal. tolower() is undefined for a
// negative char, hence the cast.
bool equalIgnoringCase(std::string_view a, std::string_view b) {
	const auto lower = [](char c) { return std::tolower(static_cast<unsigned char>(c)); };
	return std::equal(a.begin(), a.end(), b.begin(), b.end(), [&](char x, char y) { return lower(x) == lower(y); });
}
} // namespace

// For "Common, Rare = 4, Epic" the numbers are 0, 4 and 5: a written value resets next, and
// counting goes on from there.
EnumNames::EnumNames(std::string_view declaration) {
	int next = 0;
	while (!declaration.empty()) {
		const auto member = declaration.substr(0, declaration.find(','));
		// No comma follows the last member, so one more than its size would reach past the end.
		declaration.remove_prefix(std::min(member.size() + 1, declaration.size()));
		const auto equals = member.find('=');
		// strtol stops at the comma by itself, and base 0 lets it read 0x10 as 16.
		if (equals != member.npos) next = static_cast<int>(std::strtol(member.data() + equals + 1, nullptr, 0));
		const auto name = trimmed(member.substr(0, equals));
		// A comma after the last member leaves an empty name, which takes no number.
		if (!name.empty()) m_all.emplace_back(name, next++);
	}
}

std::string EnumNames::text(int value) const {
	const auto found =
	    std::find_if(m_all.begin(), m_all.end(), [&](const auto& entry) { return entry.second == value; });
	return found != m_all.end() ? found->first : std::to_string(value);
}

std::optional<int> EnumNames::value(std::string_view name, bool ignoreCase) const {
	for (const auto& [known, value] : m_all) {
		if (known == name || (ignoreCase && equalIgnoringCase(known, name))) return value;
	}
	return std::nullopt;
}

std::string EnumNames::refusal(std::string_view name) const {
	std::string text = joined("\"", name, "\" is none of ");
	for (const auto& member : m_all) text += joined(&member == &m_all.front() ? "" : ", ", member.first);
	return text;
}

// Compared in 64 bits, so a number too large for int isn't cut down to a member's: 4294967300
// doesn't pass for 4.
bool EnumNames::has(std::int64_t value) const {
	return std::ranges::any_of(m_all, [value](const auto& member) { return member.second == value; });
}
