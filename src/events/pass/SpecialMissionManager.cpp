#include "events/pass/SpecialMissionManager.h"

#include "core/Player.h"

LISTED(SpecialMissionManager)

void SpecialMissionManager::setActivePremium(bool active) {
	_activePremium = active && Player::instance().garrison.hasBought("PremiumEventPass" + currentMissionGroup);
}
