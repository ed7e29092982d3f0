#include "tests/play/year/Bargains.h"

#include "core/Player.h"
#include "core/rewards/TheRedeemer.h"
#include "events/ZevrinEventManager.h"
#include "services/store/StorePrices.h"
#include "shop/ShopDatabase.h"
#include "shop/ShopItem.h"
#include "tests/play/year/Diary.h"

namespace {
using Things = std::map<std::string, double>;

template<class Amounts> double amountOf(const std::string& thing, const Amounts& all) {
	const auto amount = all.find(thing);
	return amount == all.end() ? 0 : amount->second;
}

// What one day brings, as the last week went. Clothes don't count, which help nobody get ahead, nor do a season's
// goods, which are gone with it.
Things thingsADay(const Diary& diary) {
	constexpr int week = 14; // sittings
	const std::vector<DiaryPage>& pages = diary.pages();
	const int now = static_cast<int>(pages.size()) - 1, sittings = std::min(now, week);
	Things things;
	for (const auto& [thing, amount] : pages.at(now).gained)
		things[thing] = 2 * (amount - amountOf(thing, pages.at(now - sittings).gained)) / std::max(sittings, 1);
	const auto* live = ZevrinEventManager::GetCurrentEvent();
	if (const auto* season = live ? live : ZevrinEventManager::getSettings().GetMostRecentEvent()) {
		for (const RewardEnum good : season->materials()) things.erase(enumText(good));
	}
	things.erase("clothes");
	return things;
}

bool isForSale(const ShopItem& item) {
	return (item.isCash() || item.tabType != TabType::None) && item.hasBoughtPrerequsit() && !item.isOwnedAlready() &&
	       !item.lacksRoom();
}

int priceOf(const ShopItem& item) {
	return item.isCash() ? StorePrices::instance().price(item.SKU).value_or(0) : item.price;
}

// How many days of play bring all that it brings, and much else beside.
double daysOfPlayIn(const ShopItem& item, const Things& aDay) {
	constexpr double daysDoubled = 7; // by a subscription, which brings nothing at once
	if (item.productType == ShopItem::Productype::Subscription) return daysDoubled;
	const auto before = DiaryPage::now().gained;
	TheRedeemer::Redeem(item.id());
	double days = 0;
	for (const auto& [thing, amount] : DiaryPage::now().gained) {
		if (const double pace = amountOf(thing, aDay); pace > 0)
			days = std::max(days, (amount - amountOf(thing, before)) / pace);
	}
	return days;
}

std::string bestFor(ShopItem::Currency coin, const std::string& savedFor, const Things& aDay) {
	if (!savedFor.empty() && isForSale(*ShopDatabase::GetItemByID(savedFor))) return savedFor;
	const std::string garrison = Player::instance().getSave();
	std::string best;
	double most = 0;
	for (const Ref<ShopItem>& item : Assets::all<ShopItem>()) {
		if (item->priceType != coin || priceOf(*item) == 0 || !isForSale(*item)) continue;
		const double days = daysOfPlayIn(*item, aDay);
		Player::Load(garrison);
		if (std::getenv("TARNWICK_GAMER_TELLS"))
			std::fprintf(stderr, "%s for %d brings %.2f days\n", item->id().c_str(), priceOf(*item), days);
		if (days / priceOf(*item) <= most) continue;
		most = days / priceOf(*item);
		best = item->id();
	}
	return best;
}
} // namespace

std::vector<std::string> Bargains::best(const Diary& diary) {
	Player::SetIsSaving(true); // holds back what the purchases would save, as no window opens for them
	TheRedeemer::OnDefaultRedeem.removeAll();
	TheRedeemer::OnContractRedeem.removeAll();
	const Things aDay = thingsADay(diary);
	std::vector<std::string> bargains = diary.pages().back().bargains;
	bargains.resize(2);
	return {bestFor(ShopItem::Currency::Cash, bargains[0], aDay),
	        bestFor(ShopItem::Currency::Premium, bargains[1], aDay)};
}
