/*
 * Puts heroes on a card copied from the HeroListCard prefab and reads the result from its parts.
 * SetUp hands the sprite bundle to the shared type database before the card is made, and each test
 * then changes the card through setCatByType, setCat or SetUnavaliable. Sprites come some frames
 * later, so the test that looks at the figure steps the world first.
 */
#include "heroes/view/StoneCatCard.h"

#include "engine/interface/Label.h"
#include "engine/scene/World.h"
#include "tests/heroes/HeroesTest.h"

class CatCardTest : public HeroesTest {
protected:
	void SetUp() override {
		HeroesTest::SetUp();
		CatTypeDatabase::instance().CatBundle.arrive(Assets::bundle("catspritepackbundle"));
		card = copy(Assets::find<Template>("HeroListCard")->object())->find<StoneCatCard>();
	}
	// The type database outlives a test, so the bundle is taken back for the next one to start
	// without it.
	void TearDown() override {
		World::clear();
		CatTypeDatabase::instance().CatBundle.arrive({});
	}

	template<class T> Ref<T> part(const char* path) { return card->object()->find(path)->find<T>(); }

	Ref<StoneCatCard> card;
};

TEST_F(CatCardTest, WhatAHeroHasYetToEarnIsGrey) {
	const struct {
		const char* rank;
		bool hasTrait, hasSecondSkill;
	} cases[]{{"common1", false, false}, {"rare", true, false}, {"rare1", true, false}, {"epic", true, true}};
	for (const auto& [rank, hasTrait, hasSecondSkill] : cases) {
		card->setCatByType(type(joined("knight_", rank)));
		EXPECT_FALSE(part<Image>("Card/Gifts/First")->material()) << rank;
		// An image without a material is in colour, so the negation yields true for a gift the
		// hero has.
		EXPECT_EQ(!part<Image>("Card/Gifts/Second")->material(), hasSecondSkill) << rank;
		EXPECT_EQ(!part<Image>("Card/Gifts/Trait")->material(), hasTrait) << rank;
	}
}

TEST_F(CatCardTest, ShowsOneHeroAtATime) {
	const Ref<CatData> knight = roster().GenerateNewCat("knight_common 3"), mage = roster().GenerateNewCat("mage_epic");
	knight->setName("Sir Purr");
	knight->setExp(60);
	// The mage goes on first so that a figure left behind would make two children below Hero.
	card->setCat(mage->id);
	card->setCat(knight->id);
	for (int frame = 0; frame < 4; ++frame) World::step();

	EXPECT_EQ(card->object()->find("Hero")->childCount(), 1u);
	EXPECT_EQ(card->getCat()->currentState->limbs.body->sprite(),
	          Assets::findIn<CatSpritePack>(Assets::bundle("catspritepackbundle"), "CatSpritePack_knight_common")->body);
	EXPECT_EQ(part<Label>("Card/Name")->text(), "Sir Purr");
	EXPECT_EQ(part<Label>("Front/Rank/Level")->text(), "3");
	// The bar covers the share of the span that the hero's progress gives, so half the progress
	// would fill half the width.
	EXPECT_FLOAT_EQ(card->object()->find("Card/Way/Span/Bar")->size().x,
	                card->object()->find("Card/Way/Span")->size().x * knight->ExpProgression());
}

TEST_F(CatCardTest, SaysWhyAHeroCannotCome) {
	const Ref<Object> busy = card->object()->find("Front/Busy");
	card->SetUnavaliable(true, "On a quest");
	EXPECT_TRUE(busy->active());
	EXPECT_EQ(part<Label>("Front/Busy/Banner/Text")->text(), "On a quest");
	EXPECT_NE(part<Image>("Card/Gifts/Trait")->color(), Color::white);
	card->SetUnavaliable(false, "");
	EXPECT_FALSE(busy->active());
	EXPECT_EQ(part<Image>("Card/Gifts/Trait")->color(), Color::white);
}
