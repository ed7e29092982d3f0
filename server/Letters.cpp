#include "server/Letters.h"

#include <utf8proc.h>

namespace server {
namespace {
constexpr utf8proc_int32_t unreadable = 0xFFFD, emptyBraille = 0x2800;

// Takes one letter off the front.
utf8proc_int32_t next(std::string_view& text) {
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

bool isSeen(utf8proc_int32_t letter) {
	return letter != emptyBraille && utf8proc_category(letter) != UTF8PROC_CATEGORY_ZS &&
	       !utf8proc_get_property(letter)->ignorable;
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
		if (isControl(letter) || ++count > mostLetters) return false;
		isAnythingSeen = isAnythingSeen || isSeen(letter);
	}
	return isAnythingSeen;
}

std::string printable(std::string_view text) {
	std::string shown;
	while (!text.empty()) {
		const utf8proc_int32_t letter = next(text);
		utf8proc_uint8_t bytes[4] = {' '};
		const bool isGap = isControl(letter) || !isSeen(letter);
		if (isGap && shown.ends_with(' ')) continue;
		shown.append(reinterpret_cast<const char*>(bytes), isGap ? 1 : utf8proc_encode_char(letter, bytes));
	}
	return shown;
}
} // namespace server
