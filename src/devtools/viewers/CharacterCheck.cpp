/*
 * Finds the characters of one text that another doesn't list. report does the comparing on decoded
 * characters, and started reads the two files, then logs and shows its lines.
 */
#include "devtools/viewers/CharacterCheck.h"

#include "engine/base/Files.h"
#include "engine/base/Unicode.h"

#include <algorithm>

LISTED(CharacterCheck)

namespace {
// If there is nothing but blanks, the first search gives npos, which plus one is 0, so the whole
// text is erased.
std::u32string withoutOuter(std::u32string text, std::u32string_view blanks) {
	text.erase(text.find_last_not_of(blanks) + 1);
	return text.erase(0, text.find_first_not_of(blanks));
}
} // namespace

std::vector<std::string> CharacterCheck::report(std::string_view text, std::string_view ignored) {
	constexpr std::u32string_view whiteSpace = U" \t\r\n";
	std::u32string used;
	for (const char32_t character : withoutOuter(Unicode::decode(text), whiteSpace)) {
		if (used.find(character) == used.npos) used += character;
	}
	std::u32string left = used;
	// Listed characters become spaces instead of vanishing, and inner ones count: "abcd" against
	// "ac" leaves "b d", of size 3.
	for (const char32_t character : withoutOuter(Unicode::decode(ignored), whiteSpace))
		std::ranges::replace(left, character, U' ');
	left = withoutOuter(left, U" ");
	return {joined("Before trim ", used.size()), Unicode::encode(used), joined("After trim ", left.size()),
	        Unicode::encode(left)};
}

void CharacterCheck::started() {
	const std::filesystem::path folder = m_folder;
	const auto text = Files::read(folder / textfile), ignored = Files::read(folder / ignorefile);
	if (!text || !ignored)
		return m_result->setText(joined("There is no ", (folder / (text ? ignorefile : textfile)).string()));
	std::string shown = joined(textfile, " against ", ignorefile, "\n");
	for (std::string line : report(*text, *ignored)) {
		Log::info(line);
		// A line break can be among the characters used and would split the line in the label.
		std::ranges::replace(line, '\n', ' ');
		shown += "\n" + line;
	}
	m_result->setText(shown);
}
