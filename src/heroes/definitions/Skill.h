#pragma once

#include "engine/assets/Asset.h"
#include "engine/draw/Sprite.h"

// What a hero is good at, and what a quest may ask for. Its name is the text "Resources/skill_" + id.
class Skill : public Asset {
public:
	std::string id = "default";
	Ref<Sprite> sprite;

	FIELDS(Skill, id, sprite)
};
