#include "frame/widgets/ColorLerp.h"

void ColorLerp::update() { m_img->setColor(color()); }
