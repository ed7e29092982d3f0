#pragma once

#include "avatar/OutfitColor.h"
#include "engine/assets/TextId.h"
#include "engine/data/Fields.h"

// One part of the avatar's looks, and how the player comes by it. Colours of one design share the text before the
// first "_" of their ids; the id of a tail begins with the id of the base that it fits.
struct PlayerCatPart {
	CLASS_ENUM(Rarity, Common, Rare, Mythic, Legendary)
	CLASS_ENUM(UnlockType, LevelUp, ShopItem, Cat, Reputation, OutfitBox, VIP, Event, Alchemy)

	bool isOwned() const;
	// Whether the player may see it now: what is owned, and what is not a surprise or out of season.
	bool isAvailable() const;

	std::string stringID;
	TextId name;      // of its design
	int levelReq = 0; // of the garrison, or of VIP players
	Rarity rarity = Rarity::Common;
	int priorityOrder = 0;                  // smaller ones stand first
	OutfitColor color = OutfitColor::Black; // an item of the colour Cat is the kitten of the hero that its id names
	std::string eventID;
	UnlockType unlockType = UnlockType::LevelUp;
	std::string unlockableID;    // what must have been bought, claimed or unlocked
	bool tutorial = false;       // offered when the avatar is made
	std::string specialUltimate; // of a weapon, by its name among the heroes' ultimates

	FIELDS(PlayerCatPart, stringID, name, levelReq, rarity, priorityOrder, color, eventID, unlockType, unlockableID,
	       tutorial, specialUltimate)
};
