/*
 * Weighs the heroes owned against the places for them, and raises the limit by gift or by
 * purchase. Nothing is stored here: the answers are worked out anew from the player's garrison and
 * VIP data. The count of free places links the gifts to the price of pages, so both must be kept
 * in step.
 */
#include "heroes/IceboxLimit.h"

#include "core/Player.h"
#include "core/settings/GarrisonSettings.h"
#include "shop/vip/VIP_Settings.h"

namespace {
GarrsionData& garrison() { return Player::instance().garrison; }
} // namespace

// VIP places come on top of the limit. With 30 places and 8 from VIP, 38 heroes leave no room, but
// giving up one does, as 38 - 1 < 38.
bool IceboxLimit::IsNextCatOverLimit(int subModifier) const {
	const std::string ofVip = vipPlaces() > 0 ? joined(" + (VIP:", vipPlaces(), ")") : "";
	Log::info("getAllCatsIDs :", CatAmount(), " limit ", MaxLimit(), ofVip);
	return CatAmount() - subModifier >= MaxLimit() + vipPlaces();
}

int IceboxLimit::CatAmount() const { return static_cast<int>(Player::instance().cats.getAllCats().size()); }

int IceboxLimit::MaxLimit() const { return garrison().Fortress_Limit(); }

int IceboxLimit::vipPlaces() const {
	return Player::instance().vipManager.hasVIPLevel() ? VIP_Settings::instance().getCurrentLevel().heroLimit : 0;
}

std::string IceboxLimit::text(bool showsVipPlaces) const {
	const bool hasMore = showsVipPlaces && vipPlaces() > 0;
	return joined(CatAmount(), "/", MaxLimit(), hasMore ? joined(" <color=#7DBD45>+", vipPlaces()) : "");
}

// Both numbers rise together, so their difference, from which getUpgradeIndex counts the pages,
// stays the same.
void IceboxLimit::increaseIceboxLimitByOne() {
	garrison().setFortress_Limit(MaxLimit() + 1);
	garrison().setFree_Fortress_Limit_Cats(garrison().Free_Fortress_Limit_Cats() + 1);
}

void IceboxLimit::makeRoomForGift() {
	if (IsNextCatOverLimit(0)) increaseIceboxLimitByOne();
}

void IceboxLimit::increaseIceboxLimitByPage() {
	Log::info("iceboxlimit UPGRADE ", MaxLimit());
	garrison().setFortress_Limit(MaxLimit() + heroesOnAPage);
}

// Places that were given away don't make pages dearer.
int IceboxLimit::getUpgradeIndex() const {
	const int bought = MaxLimit() - garrison().Free_Fortress_Limit_Cats() - GarrsionData::_minFortressLimit;
	// Rounds up to whole pages: 16 bought places give (16 + 7) / 8 = 2, and so do 12. A negative
	// count is held at 0.
	const int index = std::max(0, (bought + heroesOnAPage - 1) / heroesOnAPage);
	const bool isForSale = index < static_cast<int>(GarrisonSettings::instance().iceboxLimitCost.size());
	return isForSale ? index : noUpgrade;
}

int IceboxLimit::getUpgradePrice() const {
	const int index = getUpgradeIndex();
	// noUpgrade is no index into the price list, so it has to be caught before the lookup.
	if (index == noUpgrade) return noUpgrade;
	const int price = GarrisonSettings::instance().iceboxLimitCost[index];
	Log::info("iceboxlimit VAL ", GarrsionData::_minFortressLimit + heroesOnAPage * index, " COST ", price);
	return price;
}

void IceboxLimit::SetStartLimit() {
	// -1 marks a limit that was not set yet; with any other value the call changes nothing.
	if (MaxLimit() != -1) return;
	// Above the minimum, 20 heroes get 20 + 8 - 4 = 24 places, and 24 heroes get 32.
	const int owned = CatAmount(), least = GarrsionData::_minFortressLimit;
	// The next full page, also for those who fill one exactly.
	const int limit = owned <= least ? least : owned + heroesOnAPage - owned % heroesOnAPage;
	Log::info("SetStartLimit() count: ", limit);
	garrison().setFortress_Limit(limit);
}
