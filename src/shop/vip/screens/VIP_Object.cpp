/*
 * Shows its object while VIP time is left, checking when the player is bound, at each activation
 * and whenever enabled.
 */
#include "shop/vip/screens/VIP_Object.h"

#include "core/Player.h"

LISTED(VIP_Object)

void VIP_Object::created() { Player::bind(this, &VIP_Object::bindToPlayer); }

void VIP_Object::bindToPlayer() {
	Player::instance().vipManager.OnVIPActivate.add(this, &VIP_Object::followStatus);
	followStatus();
}

void VIP_Object::followStatus() { object()->setActive(Player::instance().vipManager.vipStatusTimeLeft() > TimeSpan()); }
