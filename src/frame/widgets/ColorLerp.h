#pragma once

#include "engine/draw/Graphic.h"
#include "frame/widgets/ColorSwing.h"

// Lets the colour of a picture or a text swing.
class ColorLerp : public ColorSwing {
	void update() override;

	Ref<Graphic> m_img;

	FIELDS(ColorLerp, m_img)
};
