/*
 * Turns UTF-8 bytes into code points and back, and trims, cuts and folds texts on top of that.
 * next() reads one character and decode() repeats it until the text is empty; trimmed(),
 * firstLetters() and lowerCase() work on the decoded string and go back through encode().
 * searchable() chains trimmed() and lowerCase(), then swaps letters through typedFor() or has
 * utf8proc take their accents off. Bytes that can't be read come out as U+FFFD, so a result may be
 * longer than its input.
 */
#include "engine/base/Unicode.h"

#include <utf8proc.h>

#include <algorithm>
#include <array>
#include <ranges>
#include <vector>

// Takes at least one byte on each call, which is what ends the loop in decode().
char32_t Unicode::next(std::string_view& text) {
	const auto byte = [&](std::size_t at) { return static_cast<unsigned char>(text[at]); };
	const unsigned char first = byte(0);
	// How many bytes follow the first, or -1 where it can't start a character: 0x80 to 0xBF
	// continue one, 0xC0 and 0xC1 would spell ASCII in two bytes, and from 0xF5 on the result
	// would pass 0x10FFFF.
	const int more = first < 0x80 ? 0 : first < 0xC2 ? -1 : first < 0xE0 ? 1 : first < 0xF0 ? 2 : first < 0xF5 ? 3 : -1;
	// The mask is 0x1F, 0x0F or 0x07 for one, two or three more bytes. C3 A9 leaves 3 here, and 3
	// << 6 | 0x29 gives 0xE9, which is é.
	char32_t character = more <= 0 ? first : first & (0x3F >> more);
	bool whole = more >= 0;
	int read = 0;
	for (; whole && read < more; ++read) {
		// The size is tested first, so a text cut off inside a character isn't read past its end.
		whole = text.size() > static_cast<std::size_t>(read) + 1 && (byte(read + 1) & 0xC0) == 0x80;
		if (whole) character = character << 6 | (byte(read + 1) & 0x3F);
	}
	constexpr char32_t smallest[] = {0, 0x80, 0x800, 0x10000};
	const bool surrogate = character >= 0xD800 && character < 0xE000;
	// The test of whole must come first, because more may be -1, which is no index. The smallest
	// values refuse needlessly long spellings, such as E0 80 80 for zero.
	if (!whole || character < smallest[more] || surrogate || character > 0x10FFFF) {
		// Just one byte goes, so a good character right behind a broken one is still found: C3 41
		// gives U+FFFD and then A.
		text.remove_prefix(1);
		return unreadable;
	}
	text.remove_prefix(more + 1);
	return character;
}

std::u32string Unicode::decode(std::string_view text) {
	std::u32string characters;
	while (!text.empty()) characters += next(text);
	return characters;
}

std::string Unicode::encode(std::u32string_view text) {
	std::string bytes;
	const auto add = [&bytes](char32_t byte) { bytes += static_cast<char>(byte); };
	for (const char32_t c : text) {
		if (c < 0x80) {
			add(c);
		} else if (c < 0x800) {
			add(0xC0 | c >> 6);
			add(0x80 | (c & 0x3F));
		} else if (c < 0x10000) {
			add(0xE0 | c >> 12);
			add(0x80 | (c >> 6 & 0x3F));
			add(0x80 | (c & 0x3F));
		} else {
			add(0xF0 | c >> 18);
			add(0x80 | (c >> 12 & 0x3F));
			add(0x80 | (c >> 6 & 0x3F));
			add(0x80 | (c & 0x3F));
		}
	}
	return bytes;
}

std::u32string Unicode::composed(std::u32string_view text) {
	constexpr auto options = static_cast<utf8proc_option_t>(UTF8PROC_STABLE | UTF8PROC_COMPOSE);
	constexpr int mostParts = 4; // of one character
	const std::string bytes = encode(text);
	std::vector<utf8proc_int32_t> letters(mostParts * text.size());
	const auto parts = utf8proc_decompose(reinterpret_cast<const utf8proc_uint8_t*>(bytes.data()), std::ssize(bytes),
	                                      letters.data(), std::ssize(letters), options);
	// Decomposing has put the accents in canonical order; now they join their letters in place and
	// the count shrinks: e and U+0301 took two entries, é takes one.
	const auto count = utf8proc_normalize_utf32(letters.data(), parts, options);
	return {letters.begin(), letters.begin() + count};
}

bool Unicode::isControl(char32_t character) {
	const auto kind = utf8proc_category(static_cast<utf8proc_int32_t>(character));
	return kind == UTF8PROC_CATEGORY_CC || kind == UTF8PROC_CATEGORY_ZL || kind == UTF8PROC_CATEGORY_ZP;
}

bool Unicode::isDrawnAlone(char32_t character) {
	const utf8proc_property_t& property = *utf8proc_get_property(static_cast<utf8proc_int32_t>(character));
	const auto direction = property.bidi_class;
	const bool runsBackwards = direction == UTF8PROC_BIDI_CLASS_R || direction == UTF8PROC_BIDI_CLASS_AL ||
	                           direction == UTF8PROC_BIDI_CLASS_AN;
	// Right-to-left letters and Arabic numbers need reordering, and ignorable characters such as
	// the zero-width joiner have no picture of their own.
	return !runsBackwards && !property.ignorable && character != unreadable;
}

std::string Unicode::trimmed(std::string_view text) {
	// Blank to the eye, yet a symbol to Unicode, so neither its category nor the ignorable flag
	// would catch it.
	constexpr char32_t emptyBraille = 0x2800;
	std::u32string letters = decode(text);
	const auto isSeen = [](char32_t letter) {
		const auto sign = static_cast<utf8proc_int32_t>(letter);
		return !isControl(letter) && utf8proc_category(sign) != UTF8PROC_CATEGORY_ZS &&
		       !utf8proc_get_property(sign)->ignorable && letter != emptyBraille;
	};
	// base() points just behind the last visible letter, or at the beginning where none is
	// visible, and then the whole text goes. Blanks between visible letters stay.
	letters.erase(std::ranges::find_if(letters | std::views::reverse, isSeen).base(), letters.end());
	letters.erase(letters.begin(), std::ranges::find_if(letters, isSeen));
	return encode(letters);
}

// Counts code points, not bytes, so no character is cut in two; an accent that stands apart from
// its letter counts for itself.
std::string Unicode::firstLetters(std::string_view text, std::size_t count) {
	return encode(decode(text).substr(0, count));
}

std::string Unicode::lowerCase(std::string_view text) {
	std::u32string letters = decode(text);
	// One letter gives exactly one, so ß stays ß here and is left to typedFor().
	for (char32_t& letter : letters) letter = utf8proc_tolower(static_cast<utf8proc_int32_t>(letter));
	return encode(letters);
}

namespace {
// Letters of their own, which no accent parts from those that people type in their place.
std::u32string_view typedFor(char32_t letter) {
	// Small letters are enough, since searchable() lowers the text before it looks here.
	static constexpr std::pair<char32_t, std::u32string_view> stand[] = {
	    {U'ł', U"l"}, {U'ø', U"o"},  {U'đ', U"d"},  {U'ð', U"d"},  {U'ħ', U"h"},
	    {U'ı', U"i"}, {U'ß', U"ss"}, {U'œ', U"oe"}, {U'æ', U"ae"}, {U'þ', U"th"},
	};
	const auto found = std::ranges::find(stand, letter, &std::pair<char32_t, std::u32string_view>::first);
	return found == std::end(stand) ? std::u32string_view() : found->second;
}
} // namespace

std::string Unicode::searchable(std::string_view text) {
	std::u32string plain;
	// utf8proc_decompose_char takes it, but uses it only with UTF8PROC_CHARBOUND.
	int boundary = 0;
	for (const char32_t letter : decode(lowerCase(trimmed(text)))) {
		if (const std::u32string_view typed = typedFor(letter); !typed.empty()) {
			plain += typed;
			continue;
		}
		std::array<utf8proc_int32_t, 8> parts{};
		const auto count =
		    utf8proc_decompose_char(static_cast<utf8proc_int32_t>(letter), parts.data(), parts.size(),
		                            static_cast<utf8proc_option_t>(UTF8PROC_DECOMPOSE | UTF8PROC_STRIPMARK), &boundary);
		// A lone accent is stripped to nothing and gives 0, so é ends as e whether it came as one
		// character or as e with U+0301.
		if (count > 0) plain.append(parts.begin(), parts.begin() + count);
	}
	return encode(plain);
}
