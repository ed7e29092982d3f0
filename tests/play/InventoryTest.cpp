/*
 * Checks what the bag and the ember tracker show for the garrison's stores. The tests change the
 * amounts and the date directly and then read the labels. The bag is closed before a date changes
 * and opened again after it, so its season page is judged afresh at each opening.
 */
#include "core/Player.h"
#include "frame/StateManager.h"
#include "rewards/ResourceInventoryItem.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

PLAY(LooksIntoTheBag) {
	play.setDate(DateTime(2027, 2, 10, 12)); // when Valentine's season lends a page to the new year's moon
	play.open("Game");
	GarrsionData& garrison = Player::instance().garrison;
	// Metal is filled to the brim and wood is left one short, so only metal may have the colour of
	// a full store.
	garrison.add(RewardEnum::Metal, garrison.capacity(RewardEnum::Metal));
	garrison.add(RewardEnum::Wood, garrison.capacity(RewardEnum::Wood) - 1);
	garrison.add(RewardEnum::Valentine_Letter, 3);

	play.tap("Bag");
	const auto item = [&](const char* name) { return play.find(name)->find<ResourceInventoryItem>(); };
	const auto color = [&](const char* name) { return play.find(joined(name, "/Amount"))->find<Label>()->color(); };
	EXPECT_EQ(play.label("Stores/ResourceItem1"), joined(garrison.amount(RewardEnum::Metal)));
	EXPECT_NE(color("Stores/ResourceItem1"), Color()) << "no more metal fits in";
	EXPECT_EQ(color("Stores/ResourceItem2"), Color());
	EXPECT_EQ(item("Season/ResourceItem3")->material(), RewardEnum::Valentine_Letter);
	EXPECT_EQ(play.label("Season/ResourceItem3"), "3");
	EXPECT_EQ(item("Season/ResourceItem4")->material(), RewardEnum::Lunar_Envelope);
	play.picture("inventory");
	const Ref<Object> button = play.find("Bag"), box = play.find("Panel/Box");
	// The centre of the button goes from its own space to the world and from there into the space
	// of the box, because a rect is measured in its own object's space.
	const Vec2 press = button->placement().apply(button->rect().centre());
	EXPECT_FALSE(box->rect().contains(box->placement().inverse().apply(press))) << "it opens beside its button";

	play.tap("Panel/Around");
	EXPECT_FALSE(play.sees("Stores"));
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Mainhall);

	// The letters stay from the first visit, so 3 + 1 makes 4, and only the envelope beside them
	// disappears with the date.
	garrison.add(RewardEnum::Valentine_Letter, 1);
	play.setDate(DateTime(2027, 2, 1, 12)); // the moon's letters aren't there yet
	play.tap("Bag");
	EXPECT_EQ(play.label("Season/ResourceItem3"), "4");
	EXPECT_FALSE(play.sees("Season/ResourceItem4"));

	play.tap("Panel/Around");
	play.setDate(DateTime(2027, 3, 1, 12));
	play.tap("Bag");
	EXPECT_FALSE(play.sees("Season/ResourceItem1")) << "there is no season now";
	play.wait(0.3);
	play.picture("inventory-plain");
}

PLAY(EmbersAreCountedBesideHeroes) {
	play.open("Game");
	GarrsionData& garrison = Player::instance().garrison;
	garrison.setAmount(RewardEnum::SoulBlue, 7);
	play.show("EmberTracker");
	EXPECT_EQ(play.label("EmberTracker/ResourceItem3"), "7");
	play.wait(0.6);
	play.picture("embers");

	// The tracker is still open, so it has to follow the change and not just read the amount when
	// it is shown.
	garrison.setAmount(RewardEnum::SoulBlue, 2); // a hero rose in rank
	play.wait(0.6);
	EXPECT_EQ(play.label("EmberTracker/ResourceItem3"), "2");
}
