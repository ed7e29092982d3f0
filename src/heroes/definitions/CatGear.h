#pragma once

#include "engine/assets/Template.h"

// How a hero holds itself: each of these has a rig of its own.
ENUM(CatState, Standing, Sitting)

// What a piece of gear can hang on. Without a limb it hangs on the hero as a whole.
ENUM(CatLimb, Body, SittingBody, LyingBody, Head, EarFront, EarBack, Whiskers, Eyes, Mouth, FrontLegFront, FrontLegBack,
     BackLegFront, BackLegBack, Tail, sittingTail, NONE)

// A hat, a sword or the like, which moves with a limb.
struct CatGear {
	Ref<Template> prefab;
	CatState m_catStance = CatState::Standing;
	CatLimb m_catLimb = CatLimb::Body;

	FIELDS(CatGear, prefab, m_catStance, m_catLimb)
};
