#pragma once

#include "avatar/PlayerCatSpriteDatabase.h"

#include <array>

class PlayerCatManager;

// A look that is being put together, one part of each kind, and what there is to choose from. Arrows step from design
// to design, and a design comes in colours. Tails have no colours: each base has tails of its own.
class AvatarDraft {
public:
	using Parts = PlayerCatSpriteDatabase::Parts;
	static constexpr std::array kinds{CustomizePart::Face, CustomizePart::Base,   CustomizePart::Hair,
	                                  CustomizePart::Item, CustomizePart::Outfit, CustomizePart::Weapon};

	// Begins with the saved look. `offer` picks from each of the catalogue's lists what can be chosen.
	explicit AvatarDraft(Parts (*offer)(const Parts&));

	const PlayerCatPart& worn(CustomizePart kind) const { return m_worn.at(static_cast<std::size_t>(kind)); }
	// Whether the avatar wore the same before the editor opened, or since it last saved.
	bool isSaved(CustomizePart kind) const;
	// What the avatar wears already stays the player's.
	bool isLocked(CustomizePart kind) const { return !worn(kind).isOwned() && !isSaved(kind); }

	// All that is offered, also the tails of other bases.
	const Parts& offered(CustomizePart kind) const { return m_offered.at(static_cast<std::size_t>(kind)); }
	// Null when the part isn't offered.
	const PlayerCatPart* find(CustomizePart kind, const std::string& id) const;
	// What can be worn with the present base.
	Parts choices(CustomizePart kind) const;
	// A part for each design, in its lowest colour.
	Parts designs(CustomizePart kind) const;
	// Where the design of a part stands among them; 0 when it doesn't.
	int findPartIndex(CustomizePart kind, const std::string& id) const;
	// The worn design in all its colours.
	Parts variants(CustomizePart kind) const;

	// What isn't among the choices changes nothing. A base comes with its first tail.
	bool wear(CustomizePart kind, const std::string& id);
	// To the next design or the one before, round and round.
	void step(CustomizePart kind, bool forward);
	// Any of the choices that the player owns and has claimed.
	void wearAnyOwned(CustomizePart kind);
	void wearSaved();
	void writeTo(PlayerCatManager& record) const;

private:
	void wearFirstTail();

	std::array<Parts, kinds.size()> m_offered;
	std::array<PlayerCatPart, kinds.size()> m_worn;
};
