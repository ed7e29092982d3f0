/*
 * Replaces drawing with nothing and leaves the rest to RectGraphic.
 */
#include "frame/widgets/Touchable.h"

LISTED(Touchable)
