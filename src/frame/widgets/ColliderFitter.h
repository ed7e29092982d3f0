#pragma once

#include "engine/interface/TouchBox.h"
#include "engine/scene/Object.h"

// Keeps a touch box as large as a rectangle.
class ColliderFitter : public Component {
	void update() override;

	Ref<Object> m_rectTransform;
	Ref<TouchBox> m_boxCollider2D;

	FIELDS(ColliderFitter, m_rectTransform, m_boxCollider2D)
};
