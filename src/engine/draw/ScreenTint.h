#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"

// Dims all that the camera on the same object shows, like coloured glass in front of it, while it is switched on.
class ScreenTint : public Component {
public:
	Color color() const { return m_color; }

private:
	Color m_color{0.68f, 0.65f, 0.68f, 1};

	FIELDS(ScreenTint, m_color)
};
