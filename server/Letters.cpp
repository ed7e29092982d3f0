/*
 * Walks UTF-8 text letter by letter to count it, to judge whether it will do as one line, and to
 * make it fit for a terminal. The three public functions all take their letters from next(), which
 * shortens the view until it is empty, so a broken byte is one letter to each of them.
 */
#include "server/Letters.h"

#include <utf8proc.h>

namespace server {
namespace {
constexpr utf8proc_int32_t unreadable = 0xFFFD, emptyBraille = 0x2800;

// Takes one letter off the front.
utf8proc_int32_t next(std::string_view& text) {
	// The text must not be empty. A byte that can't be decoded is dropped alone, so the loops of
	// the callers go forward with each call: the bytes C3 28 give one unreadable letter, then "(".
	utf8proc_int32_t letter = unreadable;
	const auto* const bytes = reinterpret_cast<const utf8proc_uint8_t*>(text.data());
	const auto length = utf8proc_iterate(bytes, static_cast<utf8proc_ssize_t>(text.size()), &letter);
	text.remove_prefix(length > 0 ? length : 1);
	return length > 0 ? letter : unreadable;
}

bool isControl(utf8proc_int32_t letter) {
	const auto kind = utf8proc_category(letter);
	return kind == UTF8PROC_CATEGORY_CC || kind == UTF8PROC_CATEGORY_ZL || kind == UTF8PROC_CATEGORY_ZP;
}

// Unicode counts the empty Braille pattern as a symbol, not as a space, so it has to be named
// here.
bool isSeen(utf8proc_int32_t letter) {
	return letter != emptyBraille && utf8proc_category(letter) != UTF8PROC_CATEGORY_ZS &&
	       !utf8proc_get_property(letter)->ignorable;
}

void append(std::string& text, utf8proc_int32_t letter) {
	utf8proc_uint8_t bytes[4];
	text.append(reinterpret_cast<char*>(bytes), utf8proc_encode_char(letter, bytes));
}

bool isMark(utf8proc_int32_t letter) {
	const auto kind = utf8proc_category(letter);
	return kind == UTF8PROC_CATEGORY_MN || kind == UTF8PROC_CATEGORY_ME;
}

// Other letters may be wider than they seem, or turn the line around.
bool isKnown(utf8proc_int32_t letter) {
	const auto kind = utf8proc_category(letter);
	const auto direction = utf8proc_get_property(letter)->bidi_class;
	return kind != UTF8PROC_CATEGORY_CN && kind != UTF8PROC_CATEGORY_CO && kind != UTF8PROC_CATEGORY_CF &&
	       direction != UTF8PROC_BIDI_CLASS_R && direction != UTF8PROC_BIDI_CLASS_AL &&
	       direction != UTF8PROC_BIDI_CLASS_AN;
}

// Some terminals take two columns for a picture that others show in one.
std::size_t widthOf(utf8proc_int32_t letter) {
	const bool isPicture = utf8proc_category(letter) == UTF8PROC_CATEGORY_SO;
	return isPicture || utf8proc_charwidth(letter) > 1 ? 2 : 1;
}
} // namespace

std::size_t countLetters(std::string_view text) {
	std::size_t count = 0;
	for (; !text.empty(); next(text)) ++count;
	return count;
}

bool isLine(std::string_view text, std::size_t mostLetters) {
	bool isAnythingSeen = false;
	std::size_t count = 0;
	while (!text.empty()) {
		const utf8proc_int32_t letter = next(text);
		// Exactly mostLetters pass; one more ends the loop at once, however long the rest is.
		if (isControl(letter) || ++count > mostLetters) return false;
		isAnythingSeen = isAnythingSeen || isSeen(letter);
	}
	return isAnythingSeen;
}

std::string printable(std::string_view text, const std::string& margin) {
	constexpr std::size_t narrowestTerminal = 40;
	// The margin must be shorter than 40 bytes, or this unsigned difference wraps around.
	const std::size_t room = narrowestTerminal - margin.size();
	std::string shown;
	std::size_t columns = 0, gap = 0, columnsToGap = 0; // of the last line, and where that can be broken
	while (!text.empty()) {
		const utf8proc_int32_t letter = next(text);
		if (isMark(letter)) continue; // which could reach into other lines
		if (isControl(letter) || !isSeen(letter)) {
			if (columns == 0 || shown.ends_with(' ')) continue;
			// The blank itself is counted in columnsToGap, since a break replaces it. With room
			// for 38, 30 letters, a blank and 7 letters fill the line; the next letter breaks it
			// at the blank, and 38 - 31 = 7 columns go on in the new line.
			gap = shown.size();
			columnsToGap = ++columns;
			shown += ' ';
			continue;
		}
		const std::size_t width = widthOf(letter);
		if (columns + width > room) {
			// A gap is never at 0, since blanks at the beginning are skipped, so 0 can mean that
			// the line has none.
			if (gap > 0) {
				shown.replace(gap, 1, '\n' + margin);
				columns -= columnsToGap;
			} else {
				shown += '\n' + margin;
				columns = 0;
			}
			gap = 0;
		}
		append(shown, isKnown(letter) ? letter : unreadable);
		columns += width;
	}
	return shown;
}
} // namespace server
