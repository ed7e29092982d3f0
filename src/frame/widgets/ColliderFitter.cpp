/*
 * Copies the rectangle's size to the touch box in each frame, so later changes are followed.
 */
#include "frame/widgets/ColliderFitter.h"

LISTED(ColliderFitter)

void ColliderFitter::update() { m_boxCollider2D->setSize(m_rectTransform->size()); }
