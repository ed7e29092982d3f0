/*
 * Announces the chosen room, then puts the camera 10 units before it along z.
 */
#include "hall/RoomControl.h"

LISTED(RoomControl)

void RoomControl::ChangeRoom() {
	constexpr float distance = 10;
	OnRoomChange(roomToGo);
	const Vec3 room = roomToGo->object()->position();
	mainCamera->object()->setPosition({room.xy(), room.z - distance});
}
