#include "heroes/IceboxLimit.h"

#include "core/Player.h"
#include "core/settings/GarrisonSettings.h"
#include "shop/vip/VIP_Settings.h"

namespace {
GarrsionData& garrison() { return Player::instance().garrison; }
} // namespace

bool IceboxLimit::IsNextCatOverLimit(int subModifier) const {
	const std::string vip = vipPlaces() > 0 ? joined(" + (VIP:", vipPlaces(), ")") : "";
	Log::debug("getAllCatsIDs :", CatAmount(), " limit ", MaxLimit(), vip);
	return CatAmount() - subModifier >= MaxLimit() + vipPlaces();
}

int IceboxLimit::CatAmount() const { return static_cast<int>(Player::instance().cats.getAllCatsIDs().size()); }

int IceboxLimit::MaxLimit() const { return garrison().Fortress_Limit(); }

int IceboxLimit::vipPlaces() const {
	return Player::instance().vipManager.hasVIPLevel() ? VIP_Settings::instance().getCurrentLevel().heroLimit : 0;
}

std::string IceboxLimit::text() const {
	return joined(CatAmount(), "/", MaxLimit(), vipPlaces() > 0 ? joined("<color=green>+", vipPlaces()) : "");
}

void IceboxLimit::increaseIceboxLimitByOne(const Action<>& callback) {
	garrison().setFortress_Limit(MaxLimit() + 1);
	garrison().setFree_Fortress_Limit_Cats(garrison().Free_Fortress_Limit_Cats() + 1);
	callback();
}

void IceboxLimit::makeRoomForGift() {
	if (IsNextCatOverLimit(0)) increaseIceboxLimitByOne();
}

void IceboxLimit::increaseIceboxLimitByPage(const Action<>& callback) {
	Log::debug("iceboxlimit UPGRADE ", MaxLimit());
	garrison().setFortress_Limit(MaxLimit() + m_catsPerPage);
	callback();
}

// Places that were given away don't make pages dearer.
int IceboxLimit::getUpgradeIndex() const {
	const int bought = MaxLimit() - garrison().Free_Fortress_Limit_Cats() - GarrsionData::_minFortressLimit;
	const int index = std::max(0, (bought + m_catsPerPage - 1) / m_catsPerPage);
	const bool isForSale = index < static_cast<int>(GarrisonSettings::instance().iceboxLimitCost.size());
	return isForSale ? index : m_noUpgrade;
}

int IceboxLimit::getUpgradePrice() const {
	const int index = getUpgradeIndex();
	if (index == m_noUpgrade) return m_noUpgrade;
	const int price = GarrisonSettings::instance().iceboxLimitCost[index];
	Log::debug("iceboxlimit VAL ", GarrsionData::_minFortressLimit + m_catsPerPage * index, " COST ", price);
	return price;
}

void IceboxLimit::SetStartLimit() {
	if (MaxLimit() != -1) return;
	const int owned = CatAmount(), least = GarrsionData::_minFortressLimit;
	// The next full page, also for those who fill one exactly.
	const int limit = owned <= least ? least : owned + m_catsPerPage - owned % m_catsPerPage;
	garrison().setFortress_Limit(limit);
	Log::debug("SetStartLimit() count: ", MaxLimit());
}
