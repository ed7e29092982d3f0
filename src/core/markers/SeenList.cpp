#include "core/markers/SeenList.h"

#include "engine/data/Preferences.h"

namespace {
// Each id stands between two blanks.
std::string listed(const std::vector<std::string>& ids) {
	std::string list = " ";
	for (const std::string& id : ids) list += id + ' ';
	return list;
}
} // namespace

bool SeenList::isAnyNew(const std::vector<std::string>& ids) const {
	const std::string seen = Preferences::instance().text(m_key);
	std::vector<std::string> known = ids;
	std::erase_if(known, [&](const std::string& id) { return seen.find(' ' + id + ' ') == seen.npos; });
	if (listed(known) != seen) lookAt(known);
	return known.size() < ids.size();
}

void SeenList::lookAt(const std::vector<std::string>& ids) const { Preferences::instance().set(m_key, listed(ids)); }
