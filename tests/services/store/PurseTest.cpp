/*
 * Checks how a purse fills with time, pays, and recovers from damaged data, measured against the
 * prices of the store. Tests move the Clock or load another Player and then read cents(), which
 * opens the purse afresh, so a balance belongs to the moment at which it is read. Amounts are
 * whole cents.
 */
#include "services/store/Purse.h"

#include "core/rewards/TheRedeemer.h"
#include "events/EventGoods.h"
#include "events/ZevrinEventManager.h"
#include "services/store/StorePrices.h"
#include "shop/ShopDatabase.h"
#include "tests/GameTest.h"

#include <set>

namespace {
class PurseTest : public GameTest {
protected:
	const StorePrices& prices = StorePrices::instance();
	const int most = static_cast<int>(prices.m_pocketMoney.most * 100);

	static int cents() { return Purse::open().cents(); }
};

// Takes what the season offers at the present Clock, so the caller sets the time first. A tab
// without current bundles adds nothing, and the same item may come twice.
std::vector<Ref<ShopItem>> soldForMoney(const ZevrinEventManager::CurrentEvent& season) {
	const EventGoods& goods = season.goods();
	std::vector<Ref<ShopItem>> items{ShopDatabase::GetItemByID(TheRedeemer::BundleEventPack)};
	for (const auto* tab : {&goods.m_catCategory, &goods.m_materialCategory, &goods.m_subEventCategory}) {
		const auto onOffer = season.MergeCurrentBundles(tab->m_categoryBundles);
		for (const std::string& id : onOffer ? onOffer->m_shopItems : std::vector<std::string>())
			items.push_back(ShopDatabase::GetItemByID(id));
	}
	std::erase_if(items, [](const Ref<ShopItem>& item) { return !item->isCash(); });
	return items;
}
} // namespace

TEST_F(PurseTest, ANewOneBuysTheSmallestThingAndAFullOneTheDearest) {
	int least = most, dearest = 0;
	for (const auto& [product, price] : prices.m_prices) {
		least = std::min(least, *prices.price(product));
		dearest = std::max(dearest, *prices.price(product));
	}
	EXPECT_GE(cents(), least);
	EXPECT_GE(most, dearest) << "nobody could ever buy it";
	Clock::advance(TimeSpan::fromDays(400));
	EXPECT_EQ(cents(), most);
}

TEST_F(PurseTest, WhoBeginsWithASeasonAndSavesCanPayForAnythingThatItSells) {
	for (const auto& season : ZevrinEventManager::getSettings().m_events) {
		std::set<std::string> known;
		// A player may begin with the season or with its first sub-event. An item sold at both
		// openings is judged by the longer saving time alone: the second insert fails, and the
		// check passes without looking at the price.
		for (const DateTime opening : {season.m_startTime(), season.startOf(season.m_subEvents.front())}) {
			Clock::set(opening.addSeconds(1));
			Player::Load("{}");
			const std::vector<Ref<ShopItem>> items = soldForMoney(season);
			Clock::set(season.m_endTime().addSeconds(-1));
			for (const Ref<ShopItem>& item : items) {
				const bool isNew = known.insert(item->id()).second;
				EXPECT_TRUE(!isNew || cents() >= *prices.price(item->SKU)) << item->id() << " after " << opening.text();
			}
		}
	}
}

TEST_F(PurseTest, HoldsEnoughWhenItSaidThatItWould) {
	const int price = *prices.price("sku.tw.gems.extralarge");
	const DateTime enough = Purse::open().holdsFrom(price);
	EXPECT_FALSE(Purse::open().pay(price));
	EXPECT_EQ(cents(), static_cast<int>(prices.m_pocketMoney.atFirst * 100)) << "a refused payment takes nothing";
	Clock::set(enough.addSeconds(-1));
	EXPECT_LT(cents(), price);
	Clock::set(enough.addSeconds(1));
	EXPECT_TRUE(Purse::open().pay(price));
	EXPECT_EQ(cents(), 0);
}

TEST_F(PurseTest, AClockThatWasAheadHoldsNothingBack) {
	const DateTime today = Clock::now(), nextYear = today.addDays(365);
	const int first = cents();
	Clock::set(nextYear);
	EXPECT_EQ(cents(), most);
	Clock::set(today);
	EXPECT_EQ(cents(), first) << "who only looked has neither won nor lost";

	// Unlike looking, paying writes the balance down, even a payment of 0. In the last case all is
	// paid next year: 0 is left today, and tomorrow holds 24 hours of pocket money, counted from
	// today rather than from next year.
	for (const auto& [begins, paid] : {std::pair(true, 0), {false, 0}, {false, most}}) {
		if (begins) Player::Load("{}");
		Clock::set(nextYear);
		const int left = cents() - paid;
		EXPECT_TRUE(Purse::open().pay(paid));
		Clock::set(today);
		EXPECT_EQ(cents(), left) << "what was paid stays paid";
		Clock::set(today.addDays(1));
		EXPECT_EQ(cents(), std::min(left + static_cast<int>(24 * prices.m_pocketMoney.perHour * 100), most));
	}
}

TEST_F(PurseTest, ADamagedOneIsMended) {
	const int first = cents();
	const auto holds = [](const std::string& purse) {
		Player::Load(joined(R"({"storeAccount": {"purse": )", purse, "}}"));
		return cents();
	};
	for (const char* damaged : {"7", "{}", "null", R"({"m_cents": 2500})", R"({"m_countedAt": "soon"})"})
		EXPECT_EQ(holds(damaged), first) << damaged;
	const std::string countedNow = R"("m_countedAt": "2026-03-04T12:00:00Z"})";
	// 1e300 fits no int, so the amount has to be brought between 0 and most before it becomes one.
	// A counting time in the future adds nothing to the 2500; one in the distant past fills the
	// purse.
	EXPECT_EQ(holds(R"({"m_cents": -1e300, )" + countedNow), 0);
	EXPECT_EQ(holds(R"({"m_cents": 1e300, )" + countedNow), most);
	EXPECT_EQ(holds(R"({"m_cents": 2500, "m_countedAt": "9999-12-31T23:59:59Z"})"), 2500);
	EXPECT_EQ(holds(R"({"m_cents": 2500, "m_countedAt": "0001-01-01T00:00:01Z"})"), most);
}
