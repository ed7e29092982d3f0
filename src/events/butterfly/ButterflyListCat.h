#pragma once

#include "avatar/CustomizePart.h"
#include "engine/base/DateTime.h"
#include "engine/data/Fields.h"

class CatType;
struct PlayerCatPart;

// One thing that the butterfly sells: a hero, or a part of the avatar.
struct ButterflyListCat {
	CLASS_ENUM(ButterflyType, Cat, PlayerCatItem)

	bool isHero() const { return m_butterflyType == ButterflyType::Cat; }
	// While its own event is live, it is sold there.
	bool isCatEventLiveAtDate(DateTime date) const;

	// At the highest rank.
	Ref<CatType> hero() const;
	std::string heroName() const;

	CustomizePart partType() const;
	// Null when there is no such part.
	const PlayerCatPart* part() const;

	std::string m_catTypeId; // a hero's base type, or the shop item that unlocks the part
	ButterflyType m_butterflyType = ButterflyType::Cat;
	std::string m_eventName; // the kind of event that it belongs to, if any
	int m_daysBefore = 0;    // of a visitor: the days before it on which nobody comes
	int uniquePrice = 0;     // in the shop; 0 for what its kind of part costs

	FIELDS(ButterflyListCat, m_catTypeId, m_butterflyType, m_eventName, m_daysBefore, uniquePrice)
};
