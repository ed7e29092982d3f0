#pragma once

#include "engine/assets/Asset.h"
#include "engine/draw/Sprite.h"

// What a hero is good at, and what a quest may ask for.
class Skill : public Asset {
public:
	// As the player reads it: the text "Resources/skill_" + id.
	const std::string& title() const;

	std::string id = "default";
	Ref<Sprite> sprite;

	FIELDS(Skill, id, sprite)
};
