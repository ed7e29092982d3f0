#pragma once

#include "engine/assets/Asset.h"
#include "engine/draw/Sprite.h"

// A gift that works from the rank Rare on: in quests or in battle, which know traits by their ids.
class Trait : public Asset {
public:
	// As the player reads it: the text "Resources/trait_" + id + "_name".
	const std::string& title() const;

	std::string id = "default";
	Ref<Sprite> sprite;
	std::string description; // id in the sheet Resources
	int sortingOrder = 0;

	FIELDS(Trait, id, sprite, description, sortingOrder)
};
