#pragma once

#include "battle/enemies/EffectPool.h"

// The numbers that fly off an enemy at heavy blows.
class DamageTexts : public EffectPool {
public:
	void show(float damage);

	FIELDS(DamageTexts)
};
