/*
 * Decides once, at the start; a purchase made later changes nothing here.
 */
#include "frame/widgets/FreePlayerObject.h"

#include "core/Player.h"
#include "engine/scene/Object.h"

LISTED(FreePlayerObject)

void FreePlayerObject::started() { object()->setActive(!Player::instance().garrison.hasMadeAnyPurchase); }
