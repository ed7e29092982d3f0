/*
 * Dresses cats and checks what hangs on their figures. Looks given by type come from the bundle
 * some frames later, so tests call waitForSprites before they read such sprites; a CatSpritePack
 * given directly is worn at once. Tests that need an unusual look change a local copy of a pack.
 * TearDown clears the world and takes the bundle back from the shared type database, so the next
 * test starts without them.
 */
#include "heroes/view/Cat.h"

#include "engine/interface/Label.h"
#include "engine/scene/World.h"
#include "tests/heroes/HeroesTest.h"

// Heroes to look at, with their sprites at hand.
class CatTest : public HeroesTest {
protected:
	void SetUp() override {
		HeroesTest::SetUp();
		CatTypeDatabase::instance().CatBundle.arrive(Assets::bundle("catspritepackbundle"));
	}
	void TearDown() override {
		World::clear();
		CatTypeDatabase::instance().CatBundle.arrive({});
	}

	static void waitForSprites() {
		for (int frame = 0; frame < 4; ++frame) World::step();
	}
	static std::string body(Ref<Cat> cat) { return cat->catStates[0]->limbs.body->sprite()->name(); }
	static Ref<CatSpritePack> pack(const std::string& id) {
		return Assets::findIn<CatSpritePack>(Assets::bundle("catspritepackbundle"), "CatSpritePack_" + id);
	}
};

TEST_F(CatTest, OfSeveralLooksTheOneAskedForLastIsWorn) {
	const Ref<Cat> cat = Cat::InstantiateNoBehaviour(roster().GenerateNewCat("knight_epic"));
	EXPECT_EQ(cat->catName->text(), "Bram");
	waitForSprites();
	const std::string knight = body(cat);
	// Counted while the first knight is worn, to compare after the changes: gear that isn't
	// removed would raise the number.
	const std::size_t limbs = cat->object()->findAllBelow<SpriteRenderer>().size();

	cat->setCat(type("archer_common"));
	cat->setCat(type("mage_common"));
	waitForSprites();
	const std::string mage = body(cat);
	EXPECT_EQ(mage, pack("mage_common")->body->name());

	cat->setCat(type("archer_common"));
	// The archer is still loading when the knight's pack is put on directly, so its later arrival
	// must change nothing.
	cat->setCat(pack("knight_epic"));
	waitForSprites();
	EXPECT_EQ(body(cat), knight) << "what was still on its way comes too late";
	EXPECT_EQ(cat->object()->findAllBelow<SpriteRenderer>().size(), limbs) << "the others' gear is put away";
}

TEST_F(CatTest, GearHangsWhereALookSays) {
	CatSpritePack look = *pack("knight_common");
	const Ref<Template> piece = look.catGear.at(0).prefab;
	look.catGear = {{piece, CatState::Sitting, CatLimb::LyingBody}, // no figure lies
	                {piece, CatState::Sitting, CatLimb::Head},
	                {piece, CatState::Standing, CatLimb::sittingTail}, // nor sits on its feet
	                {piece, CatState::Standing, CatLimb::NONE}};
	const Ref<Cat> cat = Cat::InstantiateCatPrefab(type("knight_common"));
	cat->m_shopCat = true;
	cat->setCat(Ref<CatSpritePack>(&look));

	std::string hung;
	for (const Ref<SpriteRenderer>& sprite : cat->object()->findAllBelow<SpriteRenderer>()) {
		// All sprites of a shop cat are expected to be masked, gear included.
		EXPECT_TRUE(sprite->isMasked()) << sprite->object()->described();
		if (sprite->object()->name() == piece->object()->name()) hung += sprite->object()->parent()->name() + " ";
	}
	// Of the four entries two are hung: the one for the head, and the one with limb NONE, which
	// falls back to the body.
	EXPECT_EQ(hung, "Head Body ");
}

TEST_F(CatTest, FacesChangeAsFarAsALookHasThem) {
	const Ref<Cat> cat = Cat::InstantiateCatPrefab(type("knight_common"));
	const Ref<CatAnimationState> figure = cat->currentState;
	const auto mouth = [&] { return figure->limbs.mouth->sprite(); };
	figure->setExpressionHappy(); // nothing is worn yet
	EXPECT_FALSE(mouth());

	CatSpritePack look = *pack("knight_common");
	cat->setCat(Ref<CatSpritePack>(&look));
	const Ref<Sprite> usual = mouth();
	figure->setExpressionHappy();
	EXPECT_NE(mouth(), usual);
	figure->setExpressionNeutral();
	EXPECT_EQ(mouth(), usual);
	std::erase_if(look.expressions.expressions, [](const FaceExpression& face) { return face.id == "Sad"; });
	figure->setExpressionSad();
	// Without a Sad face in the look the mouth keeps the sprite it had.
	EXPECT_EQ(mouth(), usual);
}

TEST_F(CatTest, LettersAreNeverMirrored) {
	const Ref<Object> place = Object::make("Place");
	const Ref<Cat> cat = Cat::InstantiateCatPrefab(type("knight_common"));
	cat->setCatParent(place);
	// Mirrors first the cat, then its place, each followed by a return to normal, so a flip that
	// isn't undone shows too.
	for (const auto& [placeScale, catScale] : {std::pair{1, -1}, {1, 1}, {-1, 1}, {1, 1}}) {
		place->setLocalScale({static_cast<float>(placeScale), 1, 1});
		cat->object()->setLocalScale({static_cast<float>(catScale), 1, 1});
		World::step();
		EXPECT_GT(cat->catName->object()->scale().x, 0) << placeScale << ", " << catScale;
	}
}
