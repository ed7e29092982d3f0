/*
 * Compares the ids of the unlocked parts that notifManager holds with those noted in a SeenList;
 * lookAt notes the present ones as seen.
 */
#include "avatar/AvatarNews.h"

#include "core/Player.h"
#include "core/markers/SeenList.h"

#include <ranges>

namespace {
const SeenList s_seenParts("SeenInEditor");

std::vector<std::string> unclaimedParts() {
	const auto ids = Player::instance().notifManager.getUnlockedParts() | std::views::keys;
	return {ids.begin(), ids.end()};
}
} // namespace

bool AvatarNews::isOn() { return s_seenParts.isAnyNew(unclaimedParts()); }

void AvatarNews::lookAt() { s_seenParts.lookAt(unclaimedParts()); }
