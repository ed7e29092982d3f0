#pragma once

#include "engine/scene/Component.h"

// A piece of gear, such as a hat or a wand. Whatever its tweens move begins as soon as somebody wears it.
class SpriteRendererHolder : public Component {
	void started() override;

	FIELDS(SpriteRendererHolder)
};
