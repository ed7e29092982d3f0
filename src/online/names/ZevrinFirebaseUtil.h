#pragma once

#include "engine/assets/Assets.h"

#include <string>
#include <vector>

// Tells abusive names from others, since other players get to read them. Capitals make no difference.
class ZevrinFirebaseUtil : public Asset {
public:
	static const ZevrinFirebaseUtil& instance() { return Assets::settings<ZevrinFirebaseUtil>(); }

	// Whether one of the name's words is a listed word. Signs that may stand for letters, such as "$", part no words.
	bool badWordFilterFunc(std::string_view name) const;
	// Whether a listed stem stands anywhere in the name, also inside a word.
	bool superBadWordFilterFunc(std::string_view name) const;

private:
	std::vector<std::string> m_badWordFilter, m_superBadWordFilter;

	FIELDS(ZevrinFirebaseUtil, m_badWordFilter, m_superBadWordFilter)
};
