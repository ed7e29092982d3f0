#include "frame/tweens/MaterialColorTween.h"

void MaterialColorTween::Apply(Color color) { m_mat->setColor("_Color", color); }
