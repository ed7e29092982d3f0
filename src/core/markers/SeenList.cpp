/*
 * Keeps the ids that the player has seen as one text in the preferences and sorts a current list
 * into known and new ones. newOnes also prunes that text to what still exists, so even isAnyNew
 * may write, although both are const. New ids stay new until lookAt is called with them.
 */
#include "core/markers/SeenList.h"

#include "engine/data/Preferences.h"

#include <algorithm>

namespace {
// Each id stands between two blanks.
std::string listed(const std::vector<std::string>& ids) {
	// The blank in front lets the first id be found as ' ' + id + ' ' like the others. Without the
	// blanks "cat1" would be found inside "cat12". An id must not contain a blank itself.
	std::string list = " ";
	for (const std::string& id : ids) list += id + ' ';
	return list;
}
} // namespace

std::vector<std::string> SeenList::newOnes(std::vector<std::string> ids) const {
	const std::string seen = Preferences::instance().text(m_key);
	// Known ids move to the front in their given order, and fresh covers the rest. With " a b c "
	// stored and c, d, a given, known is c, a and the result is d; " c a " is stored, so b counts
	// as new if it returns.
	const auto fresh = std::ranges::stable_partition(
	    ids, [&](const std::string& id) { return seen.find(' ' + id + ' ') != seen.npos; });
	const std::vector<std::string> known(ids.begin(), fresh.begin());
	if (listed(known) != seen) lookAt(known);
	return {fresh.begin(), fresh.end()};
}

void SeenList::lookAt(const std::vector<std::string>& ids) const { Preferences::instance().set(m_key, listed(ids)); }
