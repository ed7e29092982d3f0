#pragma once

#include "engine/interface/Label.h"
#include "frame/widgets/ColorSwing.h"

// Lets the rim around a text's letters glow.
class OutlineGlowAnim : public ColorSwing {
	void update() override;

	Ref<Label> m_label;

	FIELDS(OutlineGlowAnim, m_label)
};
