#pragma once

#include "engine/draw/Camera.h"
#include "hall/Room.h"

// Takes the camera to a room of the scene.
class RoomControl : public Component {
public:
	// Before the camera goes there.
	Event<Ref<Room>> OnRoomChange;

	void SetRoom(Ref<Room> room) { roomToGo = room; }
	void ChangeRoom();

private:
	Ref<Camera> mainCamera;
	Ref<Room> roomToGo;

	FIELDS(RoomControl, mainCamera, roomToGo)
	OPERATIONS(RoomControl, SetRoom, ChangeRoom)
};
