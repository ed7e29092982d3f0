#include "services/store/Purse.h"

#include "services/store/StorePrices.h"
#include "tests/GameTest.h"

namespace {
class PurseTest : public GameTest {
protected:
	const StorePrices& prices = StorePrices::instance();
	const int most = static_cast<int>(prices.m_pocketMoney.most * 100);

	static int cents() { return Purse::open().cents(); }
};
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

TEST_F(PurseTest, HoldsEnoughWhenItSaidThatItWould) {
	const int price = *prices.price("sku.tw.gems.large");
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

	for (const auto& [begins, paid] : {std::pair(true, 0), {false, 0}, {false, most}}) {
		if (begins) Preferences::instance().remove("storePurse");
		Clock::set(nextYear);
		const int left = cents() - paid;
		EXPECT_TRUE(Purse::open().pay(paid));
		Clock::set(today);
		EXPECT_EQ(cents(), left) << "what was paid stays paid";
		Clock::set(today.addDays(1));
		EXPECT_EQ(cents(), std::min(left + static_cast<int>(24 * prices.m_pocketMoney.perHour * 100), most));
	}
}

TEST_F(PurseTest, ADamagedOneStartsAnew) {
	const int first = cents();
	for (const char* damaged :
	     {"{", "7", "{}", R"({"m_cents": 2500})", R"({"m_cents": 2500, "m_countedAt": "soon"})"}) {
		Preferences::instance().set("storePurse", damaged);
		EXPECT_EQ(cents(), first) << damaged;
	}
	Preferences::instance().set("storePurse", R"({"m_cents": -1e300, "m_countedAt": "2026-03-04T12:00:00Z"})");
	EXPECT_EQ(cents(), 0);
}
