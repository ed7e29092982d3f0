#include "shop/vip/VIP_Settings.h"

#include "core/Player.h"

LISTED(VIP_Settings)

const VIP_Level& VIP_Settings::getCurrentLevel() const {
	return levels.at(std::clamp(Player::instance().vipManager.level() - 1, 0, maxLevel() - 1));
}

const VIP_Level* VIP_Settings::getNextLevel() const {
	const int level = Player::instance().vipManager.level();
	return level < maxLevel() ? &levels.at(level) : nullptr;
}
