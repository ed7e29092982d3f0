#pragma once

#include "engine/scene/Component.h"

// Keeps what is fixed to a hero, such as letters, from being mirrored when the hero turns round.
class SpriteFlipper : public Component {
	void started() override;
	void lateUpdate() override;

	std::vector<Ref<Object>> ObjectsToFlip;
	int ParentsToRoot = 3; // how far above the hero may be
	Ref<Object> rootTransform;

	FIELDS(SpriteFlipper, ObjectsToFlip, ParentsToRoot)
};
