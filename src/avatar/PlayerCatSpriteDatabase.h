#pragma once

#include "avatar/CustomizePart.h"
#include "avatar/OutfitColor.h"
#include "engine/assets/Assets.h"

// One part of the avatar's looks. Colours of one design share the text before the first "_" of their ids.
struct PlayerCatPart {
	CLASS_ENUM(Rarity, Common, Rare, Mythic, Legendary)
	CLASS_ENUM(UnlockType, LevelUp, ShopItem, Cat, Reputation, OutfitBox, VIP, Event, Alchemy)

	std::string stringID;
	int levelReq = 0; // of the garrison, or of VIP players
	Rarity rarity = Rarity::Common;
	int priorityOrder = 0; // smaller ones stand first
	OutfitColor color = OutfitColor::Black;
	std::string eventID;
	UnlockType unlockType = UnlockType::LevelUp;
	std::string unlockableID; // what must have been bought, claimed or unlocked
	bool tutorial = false;    // offered when the avatar is made

	FIELDS(PlayerCatPart, stringID, levelReq, rarity, priorityOrder, color, eventID, unlockType, unlockableID, tutorial)
};

// All parts that the avatar can be put together from.
class PlayerCatSpriteDatabase : public Asset {
public:
	static const PlayerCatSpriteDatabase& instance() { return Assets::settings<PlayerCatSpriteDatabase>(); }

	const std::vector<PlayerCatPart>& GetAllPartsOfType(CustomizePart kind) const;
	// Empty when that unlocks no such part.
	std::string GetPartFromUnlockableId(const std::string& id, CustomizePart kind) const;

private:
	std::vector<PlayerCatPart> faces, bases, tails, itemGears, outfitGears, weapons;

	FIELDS(PlayerCatSpriteDatabase, faces, bases, tails, itemGears, outfitGears, weapons)
};
