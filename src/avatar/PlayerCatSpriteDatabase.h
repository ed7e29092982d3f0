#pragma once

#include "avatar/CustomizePart.h"
#include "avatar/PlayerCatPart.h"
#include "engine/assets/Assets.h"
#include "events/ZevrinEventManager.h"

// The catalogue of all parts that the avatar can be put together from. The packer makes it of data/avatar.yaml. What
// they look like comes in a bundle of its own.
class PlayerCatSpriteDatabase : public Asset {
public:
	using Parts = std::vector<PlayerCatPart>;

	static const PlayerCatSpriteDatabase& instance() { return Assets::settings<PlayerCatSpriteDatabase>(); }

	// By id. The first of its kind stands in for a part that is gone.
	const PlayerCatPart& getPart(const std::string& id, CustomizePart kind) const;
	const PlayerCatPart& getCatFace(const std::string& id) const { return getPart(id, CustomizePart::Face); }
	const PlayerCatPart& getCatBase(const std::string& id) const { return getPart(id, CustomizePart::Base); }
	const PlayerCatPart& getCatTail(const std::string& id) const { return getPart(id, CustomizePart::Hair); }
	const PlayerCatPart& getCatItemGear(const std::string& id) const { return getPart(id, CustomizePart::Item); }
	const PlayerCatPart& getCatOutfitGear(const std::string& id) const { return getPart(id, CustomizePart::Outfit); }
	const PlayerCatPart& getCatWeapon(const std::string& id) const { return getPart(id, CustomizePart::Weapon); }
	// Null when there is none.
	const PlayerCatPart* TryToGetPartFromID(const std::string& id, CustomizePart kind) const;

	// By what unlocks it, be that a shop item or a reward. Null, or an empty id, when that unlocks no such part.
	// A tail is unlocked for all coats at once: the answer is the one that fits the avatar.
	const PlayerCatPart* GetPlayerCatPartFromUnlockableId(const std::string& id, CustomizePart kind) const;
	std::string GetPartFromUnlockableId(const std::string& id, CustomizePart kind) const;

	// Lists in the catalogue's order; empty for what is no kind.
	const Parts& GetAllPartsOfType(CustomizePart kind) const;
	// The parts of the event itself, and of its later phases that have begun.
	Parts GetAllEventPartsOfType(CustomizePart kind, const ZevrinEventManager::CurrentEvent& currentEvent) const;

	// What the editor and the first editor offer of a list, by priority.
	static Parts getAvailablePlayerCatParts(const Parts& listToCheck);
	static Parts getTutorialPlayerCatParts(const Parts& listToCheck);

	// The kind that an id such as "playercat_butterfly_base" names; Face when it names none.
	static CustomizePart GetPartTypeFromId(std::string_view id);

	Parts faces, bases, tails, itemGears, outfitGears, weapons;

	FIELDS(PlayerCatSpriteDatabase, faces, bases, tails, itemGears, outfitGears, weapons)
};
