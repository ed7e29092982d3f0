/*
 * Finds out how the book should show a hero, and whether it can be hired from there. BookEntry::of
 * picks the type from the ranks collected so far; isNew and offer then work on that type and on
 * isCollected. The entry is a snapshot, so it has to be made again after a purchase.
 */
#include "heroes/book/BookEntry.h"

#include "core/Player.h"
#include "goals/calendar/CalendarDayResource.h"
#include "heroes/CatTypeDatabase.h"
#include "shop/ShopDatabase.h"

#include <algorithm>

namespace {
// A visitor of the calendar comes once. Who let it go can hire it back.
bool isLostVisitor(const CatType& type) {
	if (type.m_sourceType != CatType::SourceType::Calendar) return false;
	const auto day = CalendarDayResource::ofHero(CatType::idAt(type.baseType, CatSettings::Rank::Common));
	// The underscore keeps apart heroes whose names start alike: "knight_" doesn't match an id
	// that begins with "knights_".
	const auto isOne = [&](const Ref<CatData>& cat) { return cat->catTypeID.starts_with(type.baseType + '_'); };
	const Player& player = Player::instance();
	// The visitor's day must be over; on the day itself this is still false. One copy at any rank
	// is enough to end the offer.
	return day && day->day < player.m_currCalDay && std::ranges::none_of(player.cats.getAllCats(), isOne);
}

bool isForSale(const CatType& type, bool isCollected) {
	// A buyable hero is sold even to those who never met it; the other two ways need it collected.
	if (type.m_buyable == DexBuyableCat::Buyable) return true;
	return isCollected && (type.m_buyable == DexBuyableCat::Unlockable || isLostVisitor(type));
}
} // namespace

BookEntry BookEntry::of(const std::string& baseType) {
	using enum CatSettings::Rank;
	CatTypeDatabase& database = CatTypeDatabase::instance();
	// Goes from the top rank down, so the first hit is the highest one collected. Without a hit
	// the entry falls back to the Epic type, uncollected.
	for (const CatSettings::Rank rank : {Epic, Rare1, Rare, Common1, Common}) {
		const std::string typeId = CatType::idAt(baseType, rank);
		if (Player::instance().cats.isCatCollected(typeId)) return {database.getCatType(typeId), true};
	}
	return {database.getCatType(CatType::idAt(baseType, Epic)), false};
}

bool BookEntry::isNew() const {
	return isCollected && std::ranges::count(Player::instance().notifManager.getNewCats(), type->baseType) > 0;
}

Ref<ShopItem> BookEntry::offer() const {
	// Indexed by the grade's value, so the order must follow the enum.
	static constexpr std::array byGrade{"CatBoxSpecificCommon", "CatBoxSpecificRare", "CatBoxSpecificEpic"};
	if (!isForSale(*type, isCollected)) return {};
	return ShopDatabase::GetItemByID(byGrade.at(static_cast<std::size_t>(type->grade)));
}
