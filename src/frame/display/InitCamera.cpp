/*
 * Fits the camera to the room by the window's shape.
 */
#include "frame/display/InitCamera.h"

#include "core/ZevUtil.h"

LISTED(InitCamera)

void InitCamera::created() {
	const float aspect = Camera::aspect();
	switch (ZevUtil::getAspectRatioFromAspectValue(aspect)) {
	case AspectRatio::TV:
		// The size is half the visible height. A room of 12 by 10 at an aspect of 2 is fitted by
		// its width and gets 3.
		m_cam->setOrthographicSize(2 * m_room.x > 3 * m_room.y ? m_room.y / 2 : m_room.x / 2 / aspect);
		break;
	case AspectRatio::Pad:
		m_cam->setOrthographicSize(m_room.y / 2);
		break;
	default:
		break;
	}
}
