/*
 * Turns the id of an offer into the hero or avatar part that it stands for, and checks when the
 * data is validated that the assets behind it exist.
 */
#include "events/butterfly/ButterflyListCat.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "events/SeasonRule.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/definitions/CatType.h"
#include "shop/ShopItem.h"

namespace {
const Rule<ButterflyListCat> s_butterflyRule([](const ButterflyListCat& ware) {
	// The prefix of the id decides what is demanded, not m_butterflyType: "playercat_" calls for a
	// shop item, anything else for a hero at the Common rank.
	const bool isPart = ware.m_catTypeId.starts_with("playercat_");
	if (isPart) Rules::demandAsset<ShopItem>(ware.m_catTypeId);
	if (!isPart) Rules::demandAsset<CatType>(CatType::idAt(ware.m_catTypeId, CatSettings::Rank::Common));
	demandSeason(ware.m_eventName);
});
} // namespace

bool ButterflyListCat::isCatEventLiveAtDate(DateTime date) const {
	// An offer without an event is never held back, whatever the date.
	return !m_eventName.empty() && ZevrinEventManager::isEventLiveSpecialAtDate(m_eventName, date);
}

// m_catTypeId is a base type without a rank, so the suffix of the rank is added for the lookup.
Ref<CatType> ButterflyListCat::hero() const { return CatTypeDatabase::instance().getCatType(m_catTypeId + "_epic"); }

std::string ButterflyListCat::heroName() const { return CatType::titleOf(m_catTypeId); }

CustomizePart ButterflyListCat::partType() const { return PlayerCatSpriteDatabase::GetPartTypeFromId(m_catTypeId); }

const PlayerCatPart* ButterflyListCat::part() const {
	return PlayerCatSpriteDatabase::instance().GetPlayerCatPartFromUnlockableId(m_catTypeId, partType());
}
