/*
 * Checks that price labels call the shop unavailable until the store answers, then change to the
 * price by themselves.
 */
#include "shop/LocalizePrice.h"

#include "engine/scene/World.h"
#include "shop/Purchaser.h"
#include "tests/GameTest.h"
#include "tests/ReadTexts.h"
#include "tests/SetFields.h"

// In a new game, where the store has not answered yet.
TEST_F(GameTest, PricesComeWithTheStore) {
	World::clear();
	// Static, so an earlier test may have left it true.
	Purchaser::m_isInitialized = false;
	readTexts(R"({"Game": {"shop_unavailable": "Unavailable", "game_decimalPoint": ","}})");
	const auto price = [](std::string_view fields) {
		const Ref<Object> object = Object::make("Price");
		object->add<Label>();
		const Ref<LocalizePrice> price = object->add<LocalizePrice>();
		setFields(*price, fields);
		price->SetPrice();
		return object->find<Label>();
	};
	const auto now = price(R"({"m_text": ".", "m_sku": "sku.tw.gems.small"})");
	const auto before =
	    price(R"({"m_text": ".", "m_sku": "sku.tw.gems.small", "m_shavedPriceMultiplierToggle": true})");
	EXPECT_EQ(now->text(), "Unavailable");
	EXPECT_EQ(before->text(), "Unavailable");
	// SetPrice() isn't called again; the labels must pick up the answer within these frames. The
	// comma in both prices comes from game_decimalPoint.
	for (int frame = 0; frame < 5; ++frame) {
		World::step();
		World::finishFrame();
	}
	EXPECT_EQ(now->text(), "$2,99");
	EXPECT_EQ(before->text(), "9,97USD");
	World::clear();
}
