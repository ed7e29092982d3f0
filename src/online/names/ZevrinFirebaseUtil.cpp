/*
 * Tests a name against two lists, once word by word for whole matches and once as a single text
 * for stems. Only the name is put into small letters, so the listed entries must already be in
 * them to match.
 */
#include "online/names/ZevrinFirebaseUtil.h"

#include "engine/base/Unicode.h"

#include <algorithm>

LISTED(ZevrinFirebaseUtil)

namespace {
bool belongsToWord(char32_t letter) {
	// The range from А to я leaves out Ё and ё, which is why they stand here.
	static constexpr std::u32string_view others = U"ñÑáÁåÅäÄöÖёËéÉêÊíіÍóÓūŪúÚüÜûÛ()?!.*$";
	const auto isBetween = [letter](char32_t first, char32_t last) { return letter >= first && letter <= last; };
	return isBetween('a', 'z') || isBetween('A', 'Z') || isBetween('0', '9') || isBetween(U'А', U'я') ||
	       others.find(letter) != others.npos;
}

// Each sign outside a word starts a new one, so "ab--Cd" gives "ab", "" and "cd".
std::vector<std::string> wordsOf(std::string_view name) {
	std::vector<std::string> words(1);
	for (const char32_t letter : Unicode::decode(name)) {
		if (belongsToWord(letter)) {
			words.back() += Unicode::lowerCase(Unicode::encode({&letter, 1}));
		} else {
			words.emplace_back();
		}
	}
	return words;
}
} // namespace

bool ZevrinFirebaseUtil::badWordFilterFunc(std::string_view name) const {
	const std::vector<std::string> words = wordsOf(name);
	return std::ranges::find_first_of(words, m_badWordFilter) != words.end();
}

bool ZevrinFirebaseUtil::superBadWordFilterFunc(std::string_view name) const {
	const std::string small = Unicode::lowerCase(name);
	return std::ranges::any_of(m_superBadWordFilter,
	                           [&small](const std::string& stem) { return small.find(stem) != small.npos; });
}
