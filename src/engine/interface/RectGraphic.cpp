/*
 * Lists the graphic and takes its area from its object's rectangle.
 */
#include "engine/interface/RectGraphic.h"

#include "engine/scene/Object.h"

LISTED(RectGraphic)

Rect RectGraphic::area() const { return object()->rect(); }
