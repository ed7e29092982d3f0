/*
 * Lists the six asset types that hold the looks of the avatar's parts.
 */
#include "avatar/PlayerCatLooks.h"

LISTED(PlayerCatFace)
LISTED(PlayerCatBase)
LISTED(PlayerCatHair)
LISTED(PlayerCatSpecialItem)
LISTED(PlayerCatOutfit)
LISTED(PlayerCatWeapon)
