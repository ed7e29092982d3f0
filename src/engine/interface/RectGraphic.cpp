#include "engine/interface/RectGraphic.h"

#include "engine/scene/Object.h"

Rect RectGraphic::area() const { return object()->rect(); }

DESCRIBE(RectGraphic)
