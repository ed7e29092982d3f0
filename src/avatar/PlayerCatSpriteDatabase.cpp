/*
 * Looks parts up in the catalogue's six lists and filters those lists for the editors and events.
 * Lookups by id or by unlocking id go through GetAllPartsOfType and firstWith and return pointers
 * into the catalogue, while the filters return copies. An unknown id gives null, except in
 * getPart, which falls back on the first part of the kind.
 */
#include "avatar/PlayerCatSpriteDatabase.h"

#include "core/Player.h"

#include <algorithm>

LISTED(PlayerCatSpriteDatabase)

namespace {
using Parts = PlayerCatSpriteDatabase::Parts;
using Unlock = PlayerCatPart::UnlockType;

Parts partsWhere(const Parts& parts, const std::function<bool(const PlayerCatPart&)>& fits) {
	Parts found;
	std::ranges::copy_if(parts, std::back_inserter(found), fits);
	return found;
}

Parts byPriority(Parts parts) {
	// The sort is stable, so parts of equal priority keep the catalogue's order.
	std::ranges::stable_sort(parts, {}, &PlayerCatPart::priorityOrder);
	return parts;
}

// A kitten comes with its hero; a toy of the same id is unlocked by itself.
std::string_view unlockingIdOf(const PlayerCatPart& part) {
	// The empty id given for kittens can't match, since firstWith answers null to an empty search.
	return part.unlockType == Unlock::Cat ? std::string_view() : part.unlockableID;
}

// An empty id matches nothing, though many parts have an empty one.
template<class IdOf> const PlayerCatPart* firstWith(const Parts& parts, IdOf idOf, std::string_view id) {
	const auto part = std::ranges::find(parts, id, idOf);
	return id.empty() || part == parts.end() ? nullptr : &*part;
}
} // namespace

const PlayerCatPart& PlayerCatSpriteDatabase::getPart(const std::string& id, CustomizePart kind) const {
	if (const PlayerCatPart* part = TryToGetPartFromID(id, kind)) return *part;
	// In the order of CustomizePart, whose value is the index. SIZE doesn't get this far, as the
	// lookup above throws for it.
	static constexpr std::array words{"face", "base", "tail", "Item Gear", "Outfit", "weapon"};
	Log::debug("Couldn't find ", words.at(static_cast<std::size_t>(kind)), ". Returning First.");
	// Needs at least one part in the list.
	return GetAllPartsOfType(kind).front();
}

const PlayerCatPart* PlayerCatSpriteDatabase::TryToGetPartFromID(const std::string& id, CustomizePart kind) const {
	if (kind == CustomizePart::SIZE) throw std::runtime_error(joined(kind, " has not been implemented"));
	return firstWith(GetAllPartsOfType(kind), &PlayerCatPart::stringID, id);
}

const PlayerCatPart* PlayerCatSpriteDatabase::GetPlayerCatPartFromUnlockableId(const std::string& id,
                                                                               CustomizePart kind) const {
	if (kind == CustomizePart::Hair) {
		const std::string& coat = Player::instance().m_playerCatManager.m_playerCatBase;
		// The same id unlocks a tail for every base, so the prefix decides: with the base
		// "Plain_Black" a tail "Plain_Black_default" fits. If none fits, the search below takes
		// the first tail with that unlocking id.
		for (const PlayerCatPart& tail : tails)
			if (!id.empty() && tail.unlockableID == id && tail.stringID.starts_with(coat)) return &tail;
	}
	return firstWith(GetAllPartsOfType(kind), unlockingIdOf, id);
}

std::string PlayerCatSpriteDatabase::GetPartFromUnlockableId(const std::string& id, CustomizePart kind) const {
	const PlayerCatPart* part = GetPlayerCatPartFromUnlockableId(id, kind);
	return part ? part->stringID : "";
}

const Parts& PlayerCatSpriteDatabase::GetAllPartsOfType(CustomizePart kind) const {
	static const Parts none;
	// The order must follow CustomizePart, as the kind is the index. SIZE lies past the end and
	// gets the empty list, which is static because a reference to it is returned.
	const std::array lists{&faces, &bases, &tails, &itemGears, &outfitGears, &weapons};
	const auto place = static_cast<std::size_t>(kind);
	return place < lists.size() ? *lists[place] : none;
}

Parts PlayerCatSpriteDatabase::GetAllEventPartsOfType(CustomizePart kind,
                                                      const ZevrinEventManager::CurrentEvent& currentEvent) const {
	return partsWhere(GetAllPartsOfType(kind), [&currentEvent](const PlayerCatPart& part) {
		if (part.eventID.empty()) return false;
		const bool isOfPhase =
		    std::ranges::count(currentEvent.m_subEvents, part.eventID, &ZevrinEventManager::SubEvent::m_name) > 0;
		// Parts of the event itself count without a look at the calendar; those of a sub-event
		// must wait until it is live.
		return part.eventID == currentEvent.kind() || (isOfPhase && ZevrinEventManager::isEventLive(part.eventID));
	});
}

Parts PlayerCatSpriteDatabase::getAvailablePlayerCatParts(const Parts& listToCheck) {
	return byPriority(partsWhere(listToCheck, &PlayerCatPart::isAvailable));
}

Parts PlayerCatSpriteDatabase::getTutorialPlayerCatParts(const Parts& listToCheck) {
	return byPriority(partsWhere(listToCheck, [](const PlayerCatPart& part) {
		// Parts from boxes and alchemy are offered here whether owned or not; of those for a
		// level, only the ones marked for the tutorial.
		return part.unlockType == Unlock::OutfitBox || part.unlockType == Unlock::Alchemy ||
		       (part.unlockType == Unlock::LevelUp && part.tutorial);
	}));
}

CustomizePart PlayerCatSpriteDatabase::GetPartTypeFromId(std::string_view id) {
	using enum CustomizePart;
	static constexpr std::pair<std::string_view, CustomizePart> words[] = {
	    {"base", Base}, {"face", Face},     {"outfit", Outfit}, {"item", Item},
	    {"hair", Hair}, {"weapon", Weapon}, {"tail", Hair}};
	// The order of the table decides, not the place in the id: one that holds both "weapon" and
	// "base" is a Base. The search minds upper and lower case.
	for (const auto& [word, kind] : words) {
		if (id.find(word) != id.npos) return kind;
	}
	return Face;
}
