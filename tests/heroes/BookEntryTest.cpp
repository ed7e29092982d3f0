#include "heroes/book/BookEntry.h"

#include "shop/ShopItem.h"
#include "tests/heroes/HeroesTest.h"

TEST_F(HeroesTest, TheBookSellsHeroesOfTheBoxesAlwaysAndOthersOnceMet) {
	const auto price = [](const char* hero) {
		const Ref<ShopItem> offer = BookEntry::of(hero).offer();
		return offer ? offer->price : 0;
	};
	EXPECT_EQ((std::array{price("pim"), price("mags"), price("nyx")}), (std::array{30, 90, 150}));
	EXPECT_EQ(price("ruu"), 0);
	roster().GenerateNewCat("ruu_common");
	EXPECT_EQ(price("ruu"), 90);

	// A visitor of the calendar's third day, once that day is over and the visitor is gone.
	Player::instance().m_currCalDay = 4;
	EXPECT_EQ(price("toto"), 0);
	const int toto = roster().GenerateNewCat("toto_common")->id;
	EXPECT_EQ(price("toto"), 0);
	roster().removeCat(toto);
	EXPECT_EQ(price("toto"), 30);
	Player::instance().m_currCalDay = 3;
	EXPECT_EQ(price("toto"), 0);
}
