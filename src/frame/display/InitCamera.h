#pragma once

#include "engine/draw/Camera.h"

// Has a narrow window show the whole height of a room, and of a very wide room only as much as it can.
class InitCamera : public Component {
	void created() override;

	Vec2 m_room; // its width and height
	Ref<Camera> m_cam;

	FIELDS(InitCamera, m_room, m_cam)
};
