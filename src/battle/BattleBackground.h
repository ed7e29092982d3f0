#pragma once

#include "engine/assets/Template.h"
#include "engine/draw/Sprite.h"

// A place where battles are fought, named like its QuestType::BattleBackground.
class BattleBackground : public Asset {
public:
	Ref<Sprite> background;
	// With and without the player's switch for background effects. Either may be missing.
	Ref<Template> weatherEffect_HighRes, weatherEffect_LowRes;

	FIELDS(BattleBackground, background, weatherEffect_HighRes, weatherEffect_LowRes)
};
