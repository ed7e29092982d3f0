#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"

// A colour that swings to another and back, in two seconds of game time.
class ColorSwing : public Component {
protected:
	Color color() const;

private:
	Color m_colorA, m_colorB;

	FIELDS(ColorSwing, m_colorA, m_colorB)
};
