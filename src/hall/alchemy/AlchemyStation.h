#pragma once

#include "engine/base/Event.h"
#include "hall/alchemy/AlchemyFormula.h"

// Where the alchemists work.
class AlchemyStation {
public:
	// What was made is taken out of the kettle.
	static inline Event<AlchemyFormula> OnPotionClaimed;
};
