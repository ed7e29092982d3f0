#pragma once

#include "engine/draw/Camera.h"
#include "hall/Room.h"

// Takes the camera from one room of the scene to another.
class RoomControl : public Component {
public:
	Event<Ref<Room>> OnRoomChange;

	void SetRoom(Ref<Room> room) { roomToGo = room; }
	void ChangeRoom();

private:
	Ref<Camera> mainCamera; // unless set, the main one
	Ref<Room> roomToGo;

	FIELDS(RoomControl, mainCamera, roomToGo)
	OPERATIONS(RoomControl, SetRoom, ChangeRoom)
};
