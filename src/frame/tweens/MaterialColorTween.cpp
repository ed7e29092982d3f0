/*
 * Writes the colour of each step into the material's "_Color" property.
 */
#include "frame/tweens/MaterialColorTween.h"

LISTED(MaterialColorTween)

void MaterialColorTween::Apply(Color color) { m_mat->setColor("_Color", color); }
