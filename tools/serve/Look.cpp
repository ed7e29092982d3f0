#include "serve/Look.h"

#include <unicode/normalizer2.h>
#include <unicode/uniset.h>
#include <unicode/uspoof.h>

#include <memory>
#include <stdexcept>

namespace {
void checkLook(UErrorCode error) {
	if (U_FAILURE(error)) throw std::runtime_error(std::string("can't compare names: ") + u_errorName(error));
}

// Wide letters, ligatures and the like are the usual ones.
icu::UnicodeString plain(std::string_view text) {
	UErrorCode error = U_ZERO_ERROR;
	const auto bytes = icu::StringPiece(text.data(), static_cast<int32_t>(text.size()));
	icu::UnicodeString letters =
	    icu::Normalizer2::getNFKCInstance(error)->normalize(icu::UnicodeString::fromUTF8(bytes), error);
	checkLook(error);
	return letters;
}

// By Unicode's own table of what looks alike.
icu::UnicodeString skeletonOf(const icu::UnicodeString& text) {
	UErrorCode error = U_ZERO_ERROR;
	static const std::unique_ptr<USpoofChecker, decltype(&uspoof_close)> table(uspoof_open(&error), uspoof_close);
	icu::UnicodeString skeleton;
	uspoof_getSkeletonUnicodeString(table.get(), 0, text, skeleton, &error);
	checkLook(error);
	return skeleton;
}

// A capital I looks like a small l, so that these and a small i are one.
std::string lookOf(const icu::UnicodeString& text) {
	static const icu::UnicodeSet unseen = [] {
		UErrorCode error = U_ZERO_ERROR;
		icu::UnicodeSet set(uR"([[:M:][:Z:][:Default_Ignorable_Code_Point:]\u2800])", error); // the last: empty Braille
		checkLook(error);
		return set;
	}();
	const icu::UnicodeString letters = skeletonOf(skeletonOf(text).foldCase());
	icu::UnicodeString seen;
	for (int32_t at = 0; at < letters.length(); at = letters.moveIndex32(at, 1)) {
		const UChar32 letter = letters.char32At(at);
		if (!unseen.contains(letter)) seen.append(letter == U'i' ? UChar32(U'l') : letter);
	}
	std::string look;
	return seen.toUTF8String(look);
}
} // namespace

Look::Look(std::string_view text) : m_asWritten(lookOf(plain(text))), m_capitals(lookOf(plain(text).toUpper())) {}
