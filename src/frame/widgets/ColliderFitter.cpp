#include "frame/widgets/ColliderFitter.h"

void ColliderFitter::update() { m_boxCollider2D->setSize(m_rectTransform->size()); }
