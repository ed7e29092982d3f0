/*
 * Dresses a real avatar from the game's bundles and checks which sprites its renderers show. Parts
 * arrive some frames after they are set, so each test changes the cat, steps the world and only
 * then looks. The helpers recognise a part by the name of its sprites. Besides single parts, the
 * tests cover changes made while a part is on its way, missing parts, and limbs that depend on one
 * another.
 */
#include "avatar/PlayerCat.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "avatar/showroom/ShowroomCatController.h"
#include "engine/scene/World.h"
#include "heroes/view/Cat.h"
#include "tests/heroes/HeroesTest.h"

// An avatar in a new player's look.
class PlayerCatTest : public HeroesTest {
protected:
	void SetUp() override {
		HeroesTest::SetUp();
		// The bundles must be in place before the avatar puts on its saved look, which draws its
		// sprites from them.
		CatTypeDatabase::instance().CatBundle.arrive(Assets::bundle("catspritepackbundle"));
		CatTypeDatabase::instance().PlayerCatSpriteBundle.arrive(Assets::bundle("playercatspritebundle"));
		cat = copy(Assets::find<Template>("Avatar")->object())->find<PlayerCat>();
		cat->setSavedCat();
		waitForParts();
	}
	void TearDown() override {
		// The cat goes first, so that nothing in the world still uses the bundles when they are
		// withdrawn.
		World::clear();
		CatTypeDatabase::instance().CatBundle.arrive({});
		CatTypeDatabase::instance().PlayerCatSpriteBundle.arrive({});
	}

	static void waitForParts() {
		for (int frame = 0; frame < 4; ++frame) World::step();
	}
	// The renderers that show a sprite of that part.
	std::vector<Ref<SpriteRenderer>> showing(const std::string& partId) const {
		auto found = cat->object()->findAllBelow<SpriteRenderer>();
		// The dash ends the id: without it, a search for Tabby_Gray would also match sprites of
		// Tabby_Gray_curly.
		std::erase_if(found, [&](const Ref<SpriteRenderer>& shown) {
			return !shown->isEnabled() || !shown->sprite() ||
			       shown->sprite()->name().find(partId + "-") == std::string::npos;
		});
		return found;
	}
	bool wears(const std::string& partId) const { return !showing(partId).empty(); }
	bool isGrey(const std::string& partId) const {
		// at(0) throws if the part is not shown, so a missing part fails the test instead of
		// passing as not grey.
		return showing(partId).at(0)->material()->effect() == Material::Effect::Grey;
	}

	Ref<PlayerCat> cat;
};

TEST_F(PlayerCatTest, EveryPartOfTheCatalogueCanBeWorn) {
	for (int number = 0; number < static_cast<int>(CustomizePart::SIZE); ++number) {
		const auto kind = static_cast<CustomizePart>(number);
		for (const PlayerCatPart& part : PlayerCatSpriteDatabase::instance().GetAllPartsOfType(kind)) {
			// One cat wears them all in turn, so each part must also replace the one before it.
			cat->setPart(part.stringID, kind);
			waitForParts();
			const bool isBare = part.stringID.ends_with("_empty");
			// Such a part is a kitten, a whole Cat below the avatar, and has no sprite under its
			// own id.
			if (part.color == OutfitColor::Cat) {
				EXPECT_TRUE(cat->object()->findBelow<Cat>()) << part.stringID;
			} else if (part.stringID.starts_with("Plush-")) {
				// A plush is told apart by the end of its sprite's name, which is the unlockableID
				// and not the stringID.
				EXPECT_TRUE(showing("plush").at(0)->sprite()->name().ends_with(part.unlockableID)) << part.stringID;
			} else {
				EXPECT_EQ(wears(part.stringID), !isBare) << part.stringID;
			}
		}
	}
}

TEST_F(PlayerCatTest, OfSeveralPartsOnTheirWayOnlyTheLastIsWorn) {
	using enum CustomizePart;
	for (const auto& [kind, first, last] : {std::tuple(Face, "Wink_Green", "Bold_Blue"),
	                                        {Base, "Lion_Yellow", "Tabby_Gray"},
	                                        {Outfit, "Captain_Blue", "Monk_Red"},
	                                        {Weapon, "Club_Brown", "Cane_Brown"},
	                                        {Item, "Teapot_Green", "Rose_Red"}}) {
		cat->setPart(first, kind);
		// A single frame, so that the second part is asked for while the first may still be on its
		// way. Whichever arrives later, the first must not be put on.
		World::step();
		cat->setPart(last, kind);
		waitForParts();
		EXPECT_FALSE(wears(first)) << first;
		EXPECT_TRUE(wears(last)) << last;
	}
	cat->setItemGear("Teapot_Green");
	cat->setItemGear("lyra_common");
	waitForParts();
	EXPECT_FALSE(wears("Teapot_Green")) << "a kitten comes at once, and is the last as well";

	cat->setWeapon("Club_Brown");
	// The weapon is still on its way when its cat is destroyed, and its arrival must not touch the
	// cat.
	destroyNow(cat->object());
	waitForParts(); // the weapon finds nobody
}

TEST_F(PlayerCatTest, ASavedLookOfPartsThatAreGoneIsStillAWholeCat) {
	PlayerCatManager& saved = Player::instance().m_playerCatManager;
	saved.m_playerCatFace = saved.m_playerCatTail = saved.m_playerCatWeapon = "Gone_Red";
	saved.m_playerCatBase = "Tabby_Orange";
	// The look is set while the object is inactive, and must be complete all the same.
	cat->object()->setActive(false);
	cat->setSavedCat();
	waitForParts();
	EXPECT_TRUE(wears("Standard01_Blue"));
	EXPECT_TRUE(wears("Tabby_Orange"));
	// The tail limb belongs to the base and the hair limb to a chosen tail. An unknown tail leaves
	// hair empty, so the base's own has to show.
	EXPECT_TRUE(cat->m_limbs.tail->isEnabled() && !cat->m_limbs.hair->sprite()) << "no tail of another coat";

	saved.m_playerCatBase = saved.m_playerCatFace = "Gone_Red";
	// Nothing but the outfit is asked for, yet base and face change too: trying a part on starts
	// from the saved look, here with both ids unknown and replaced by defaults.
	cat->tryoutPart(CustomizePart::Outfit, "Monk_Red");
	waitForParts();
	EXPECT_TRUE(wears("Plain_Black") && wears("Standard01_Blue")) << "nor is a part tried on thin air";
}

TEST_F(PlayerCatTest, ABaseIsShownWithItsOwnTailUnlessAnotherTakesItsPlace) {
	cat->tryoutPart(CustomizePart::Base, "Lion_Yellow");
	waitForParts();
	EXPECT_TRUE(cat->m_limbs.tail->isEnabled() && !cat->m_limbs.hair->sprite());
	cat->setTail("Lion_Yellow_curly");
	waitForParts();
	EXPECT_TRUE(wears("Lion_Yellow_curly"));
	EXPECT_FALSE(cat->m_limbs.tail->isEnabled());
	// The curly tail belongs to the Lion coat, so a change of base drops it and brings back the
	// base's own.
	cat->setPart("Tabby_Gray", CustomizePart::Base);
	waitForParts();
	EXPECT_TRUE(cat->m_limbs.tail->isEnabled() && !cat->m_limbs.hair->sprite());
}

TEST_F(PlayerCatTest, APawClosesRoundAWeaponThatIsHeldInFrontOfTheArm) {
	// The same cat takes each weapon in turn, so the paw has to open again after the trident and
	// after the bamboo.
	for (const auto& [weapon, isGripped] :
	     {std::pair("Trident_Blue", true), {"Pan_Black", false}, {"Bamboo_Green", true}, {"weapon_empty", false}}) {
		cat->setWeapon(weapon);
		waitForParts();
		EXPECT_EQ(cat->m_limbs.grip->isEnabled(), isGripped) << weapon;
	}
}

TEST_F(PlayerCatTest, BaseOrOutfitCanForceTheEarsUp) {
	// Ears stand up if the base, the outfit or the player's choice says so: the Lynx, the Squire
	// and the last row each do it alone. The third row has none of them, and shows that the ears
	// come down again.
	for (const auto& [base, outfit, choice, up] : {std::tuple("Lynx_Gray", "outfit_empty", false, true),
	                                               {"Plain_Gray", "Squire_Red", false, true},
	                                               {"Plain_Gray", "outfit_empty", false, false},
	                                               {"Plain_Gray", "outfit_empty", true, true}}) {
		cat->EarToggle(choice);
		cat->setBase(base);
		cat->setOutfitGear(outfit);
		waitForParts();
		EXPECT_EQ(cat->m_limbs.upwardsEarBack->isEnabled(), up) << base << outfit << choice;
		EXPECT_EQ(cat->m_limbs.earBack->isEnabled(), !up) << base << outfit << choice;
	}
}

TEST_F(PlayerCatTest, WhatIsTriedOnGreyStaysGreyUntilTheNextTry) {
	cat->tryoutFadedPart(CustomizePart::Outfit, "Monk_Red", true, false);
	// Set after the try and without a word about grey, the weapon still takes it over. Base and
	// face were not part of the try and keep their colours.
	cat->setWeapon("Bamboo_Green");
	waitForParts();
	EXPECT_TRUE(isGrey("Monk_Red") && isGrey("Bamboo_Green"));
	EXPECT_FALSE(isGrey("Plain_Black") || isGrey("Standard01_Blue"));
	EXPECT_EQ(cat->CatUltimate(), "Spring Shower");

	cat->tryoutFadedPart(CustomizePart::Base, "Lion_Yellow", true, false);
	waitForParts();
	// A try of a base greys the face along with it, unlike the try of an outfit above.
	EXPECT_TRUE(isGrey("Lion_Yellow") && isGrey("Standard01_Blue"));
}

TEST_F(PlayerCatTest, ClosedEyesHideTheOpenOnesButNotTheGlasses) {
	cat->setFace("Bookish_Blue");
	waitForParts();
	cat->m_animator->setTrigger("Yawn");
	// The trigger takes effect when the world steps, and the eyes are checked while the yawn has
	// them closed.
	World::step();
	ASSERT_TRUE(cat->m_limbs.eyes->sprite());
	// Exactly one sprite of the face may be left; the assertion also guards the index below.
	ASSERT_EQ(showing("Bookish_Blue").size(), 1u);
	EXPECT_TRUE(showing("Bookish_Blue")[0]->sprite()->name().ends_with("glasses"));
}

TEST_F(PlayerCatTest, AKittenMovesAsItsAvatarDoes) {
	cat->setWalking();
	// The kitten joins an avatar that is already walking, and has to take up that state and not
	// begin idle.
	cat->setItemGear("pim_common");
	const Ref<Animator> kitten = cat->object()->findBelow<Cat>()->currentState->animator;
	// The comma makes the wait come first, so both states are read after the animators have caught
	// up.
	const auto states = [&] { return waitForParts(), cat->m_animator->state() + " " + kitten->state(); };
	EXPECT_EQ(states(), "Walking Walking");
	cat->setRunning();
	EXPECT_EQ(states(), "Run Run");
	cat->setStanding();
	EXPECT_EQ(states(), "Idle Idle");

	cat->setKittenState("Scratch");
	// So near the end, a running pose would be over within a few frames. That progress is still
	// 0.99 after four shows that setting the time also pauses it.
	cat->m_kittenController->SetAnimationTime(0.99f);
	waitForParts();
	EXPECT_NEAR(kitten->progress(), 0.99f, 0.001f) << "it holds still";
	// True means that it plays again. Resumed at 0.99 the pose would end at once, so it starts
	// from the beginning, and only the kitten scratches while the avatar stays idle.
	EXPECT_TRUE(cat->m_kittenController->ToggleAnimatorPlayback());
	waitForParts();
	EXPECT_EQ(states(), "Idle Scratch") << "a pose that has ended begins again";
}
