#pragma once

#include "engine/draw/Material.h"
#include "heroes/definitions/CatGear.h"
#include "heroes/definitions/FaceExpressions.h"

// Everything that is drawn of a hero in one of its looks. Comes in the background, from a bundle of its own.
class CatSpritePack : public Asset {
public:
	Ref<Sprite> typePortrait;
	Ref<Sprite> head, earFront, earBack, whiskers;
	FaceExpressions expressions;
	Ref<Sprite> body, sittingBody, FrontLeg_Front, FrontLeg_Back, BackLeg_Front, Backleg_Back, tail, sittingTail;
	std::vector<CatGear> catGear;
	Ref<Material> overrideMaterial;

	FIELDS(CatSpritePack, typePortrait, head, earFront, earBack, whiskers, expressions, body, sittingBody,
	       FrontLeg_Front, FrontLeg_Back, BackLeg_Front, Backleg_Back, tail, sittingTail, catGear, overrideMaterial)
};
