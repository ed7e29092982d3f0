#pragma once

#include "engine/assets/Template.h"
#include "engine/draw/Sprite.h"

// What the parts of the avatar look like: an asset for each part, under the part's id in the avatar's bundle. Where a
// sprite or a template is empty, nothing shows.

class PlayerCatFace : public Asset {
public:
	Ref<Template> eyes; // the open eyes themselves; its children, such as glasses, stay when they close
	Ref<Sprite> mouth;

	FIELDS(PlayerCatFace, eyes, mouth)
};

class PlayerCatBase : public Asset {
public:
	Ref<Sprite> head, earFrontExtra, earFront, earBack; // without an earBack the ears are always up
	Ref<Sprite> upwardsEarFront, upwardsEarBack;
	Ref<Sprite> body, frontLeg_Front, frontLeg_Back, backLeg_Front, backleg_Back, tail;
	Ref<Sprite> grip; // the paw that closes round a staff

	FIELDS(PlayerCatBase, head, earFrontExtra, earFront, earBack, upwardsEarFront, upwardsEarBack, body, frontLeg_Front,
	       frontLeg_Back, backLeg_Front, backleg_Back, tail, grip)
};

class PlayerCatHair : public Asset {
public:
	Ref<Sprite> hair; // a tail in place of the base's own

	FIELDS(PlayerCatHair, hair)
};

class PlayerCatSpecialItem : public Asset {
public:
	Ref<Template> itemPrefab;

	FIELDS(PlayerCatSpecialItem, itemPrefab)
};

class PlayerCatOutfit : public Asset {
public:
	Ref<Template> headGearPrefab, bodyGearPrefab, frontLegFrontPrefab, frontLegBackPrefab, backLegFrontPrefab,
	    backLegBackPrefab;
	bool forceUpwardsEars = false;

	FIELDS(PlayerCatOutfit, headGearPrefab, bodyGearPrefab, frontLegFrontPrefab, frontLegBackPrefab, backLegFrontPrefab,
	       backLegBackPrefab, forceUpwardsEars)
};

class PlayerCatWeapon : public Asset {
public:
	Ref<Template> weaponPrefab;

	FIELDS(PlayerCatWeapon, weaponPrefab)
};
