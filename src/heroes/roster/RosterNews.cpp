#include "heroes/roster/RosterNews.h"

#include "core/ZevUtil.h"
#include "core/markers/SeenList.h"

namespace {
const SeenList s_seen("SeenInRoster");

std::vector<std::string> readyToRise() {
	std::vector<std::string> ids;
	for (const int id : ZevUtil::getUpgradeableCatList()) ids.push_back(joined(id));
	return ids;
}
} // namespace

bool RosterNews::isOn() { return s_seen.isAnyNew(readyToRise()); }

void RosterNews::lookAt() { s_seen.lookAt(readyToRise()); }
