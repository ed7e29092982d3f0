/*
 * Counts the visit before saving, so that the save includes it, and then loads the scene.
 */
#include "avatar/showroom/OpenShowroom.h"

#include "core/Player.h"
#include "core/ZevUtil.h"

LISTED(OpenShowroom)

void OpenShowroom::openShowroom() {
	++Player::instance().stats().mainhall.openedShowroom;
	Player::Save(false);
	ZevUtil::LoadScene("ShowroomScene");
}
