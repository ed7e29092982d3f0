#pragma once

#include "engine/scene/Component.h"

// Drifts sideways to an end point, then begins again at a start point.
class BackgroundCloud : public Component {
	void update() override;

	float m_speed = 1;
	float m_startPoint = 0, m_endPoint = 0; // values of its local x

	FIELDS(BackgroundCloud, m_speed, m_startPoint, m_endPoint)
};
