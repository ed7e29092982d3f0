/*
 * Puts the swing's present colour on the graphic in each frame.
 */
#include "frame/widgets/ColorLerp.h"

LISTED(ColorLerp)

void ColorLerp::update() { m_img->setColor(color()); }
