/*
 * Plays the editor in which the player's avatar is dressed, both the guided version of the first
 * start and the full one reached later. A look is tried on as a draft and reaches the
 * PlayerCatManager only through Confirm, so the tests compare the rows on the screen with what
 * avatar() holds. Parts can be locked, owned but not yet claimed, or for sale, and each state has
 * its own way to Confirm. Several tests continue from the look that an earlier one has saved.
 */
#include "avatar/editor/CustomizePlayerCat.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/scenes/SceneMessenger.h"
#include "engine/draw/Picture.h"
#include "events/butterfly/ButterflyPlayerCatSettings.h"
#include "tests/play/avatar/MakeAvatar.h"
#include "tests/play/exclusive/Buying.h"
#include "tests/play/missions/BeginMission.h"

#include <gtest/gtest.h>

namespace {
// Asks for the player anew on each call, so it stays right after another save has been loaded.
PlayerCatManager& avatar() { return Player::instance().m_playerCatManager; }

void enterEditor(Play& play) {
	play.open("CreateCatScene");
	play.wait(0.3);
}

void tryOn(Play& play, const std::string& outfit) {
	// The wish has to be left with the messenger before the scene opens, because the editor picks
	// it up on entering.
	SceneMessenger::instance().m_itemsToShow = outfit;
	SceneMessenger::instance().m_partToShow = CustomizePart::Outfit;
	enterEditor(play);
}

// Steps through the designs of a row until it bears the name.
void stepTo(Play& play, const std::string& row, const std::string& name) {
	play.tap("Rows/" + row);
	// The limit of 60 steps keeps a name that does not exist from looping for ever. A failed
	// ASSERT here leaves only this function, and the calling test goes on.
	for (int steps = 0; steps < 60 && play.label("Rows/" + row) != name; ++steps) play.press(Key::Right);
	ASSERT_EQ(play.label("Rows/" + row), name);
}

void retype(Play& play, const std::string& field, const std::string& text) {
	// Typing adds to what is there, so the old text goes first; Enter then hands the new one over.
	play.find(field)->find<TextField>()->clear();
	play.type(field, text);
	play.press(Key::Enter);
}
} // namespace

PLAY(MakesAnAvatarInFourSteps) {
	play.open("CreateCatTutorialScene");
	play.wait(1.5);
	play.picture("first-welcome");
	EXPECT_FALSE(play.sees("Panel/Next"));
	hearEditorsWelcome(play);
	play.picture("first-face");
	retype(play, "Stage/Name", "Marzipan");

	// One step back from the first face leads to a locked one, which takes away the way on.
	play.tap("Arrows/Previous");
	EXPECT_TRUE(play.sees("Padlock")) << "a face from the outfit boxes";
	EXPECT_FALSE(play.sees("Panel/Next"));
	play.wait(0.2);
	play.picture("first-locked");
	stepTo(play, "Face", "Fearless");
	play.tap("Colour2");
	// The second click must not answer the next question too; the missing arrows show that the
	// coat is still to be chosen.
	play.doubleClick("Panel/Next"); // which answers one question

	EXPECT_FALSE(play.sees("Arrows")) << "the coat is chosen by colour";
	play.press(Key::Right);
	play.picture("first-coat");
	play.tap("Colour5");
	play.tap("Panel/Next");
	for (int i = 0; i < 3; ++i) play.tap("Arrows/Following");
	play.wait(0.3);
	play.picture("first-weapon");
	play.tap("Panel/Next");

	play.wait(0.4);
	play.tap("Panel/Take");
	// Take without a choice, and then Escape, must both leave the popup open.
	play.press(Key::Escape);
	ASSERT_TRUE(play.sees("SelectPlayerPartPopup")) << "there is no way on without a choice";
	play.tap("AvatarChoice2");
	play.picture("first-outfit");
	play.tap("Panel/Take");
	play.waitFor("Player/Profile");
}

PLAY_AFTER(MakesAnAvatarInFourSteps, KeepsTheFirstAvatar) {
	play.open("Game");
	EXPECT_EQ(avatar().getCatName(), "Marzipan");
	// These are the choices of the test before: "Fearless" in its second colour is Bold_Green, the
	// fifth coat colour gives Plain_Orange, and three steps lead to Bow_Brown. The coat's name is
	// part of the tail's.
	EXPECT_EQ(avatar().m_playerCatFace, "Bold_Green");
	EXPECT_EQ(avatar().m_playerCatTail, "Plain_Orange_empty");
	EXPECT_EQ(avatar().m_playerCatWeapon, "Bow_Brown");
	EXPECT_TRUE(PlayerCatSpriteDatabase::instance().getCatOutfitGear(avatar().m_playerCatOutfitGear).isOwned());
	EXPECT_EQ(avatar().m_playerCatOutfitGear, "Captain_Blue");
}

PLAY(AnAbusiveNameNeverReachesTheHall) {
	play.open("CreateCatTutorialScene");
	play.waitFor("DialogControl");
	// Sets the text directly instead of typing it; the name must still be replaced by the default
	// "Captain" when the avatar is made.
	play.find("Stage/Name")->find<TextField>()->setText("Sir Turd");
	makeAvatar(play);
	EXPECT_EQ(avatar().getCatName(), "Captain");

	enterEditor(play);
	// Blanks alone count as no name, quotes and backslashes must survive, and a long name is cut
	// after 20 characters.
	const std::pair<const char*, const char*> names[] = {{"Tom", "Tom"},
	                                                     {"   ", "Captain"},
	                                                     {"a\"b\\", "a\"b\\"},
	                                                     {"Lord Wellington of the Larder", "Lord Wellington of t"}};
	for (const auto& [typed, kept] : names) {
		retype(play, "Stage/Name", typed);
		EXPECT_EQ(avatar().getCatName(), kept);
	}
}

PLAY(SavesOnlyALookThatIsOwnedAndClaimed) {
	play.open("Game");
	Player& player = Player::instance();
	while (player.garrison.Level() < 2) player.garrison.setExp(static_cast<int>(player.garrison.expRequired()));
	// Four entries go in, but only this one may remain when the editor opens. The others are out
	// of reach at this level, unknown, or already worn.
	player.notifManager.setUnlockedPart("Wanderer_Green", CustomizePart::Outfit);
	player.notifManager.setUnlockedPart("Squire_Red", CustomizePart::Outfit); // not reached
	player.notifManager.setUnlockedPart("Gone_Red", CustomizePart::Face);
	player.notifManager.setUnlockedPart(avatar().m_playerCatFace, CustomizePart::Face); // worn before it was collected
	int customized = 0;
	// The comparison adds 1 for a saved look and 0 for any other action.
	CustomizePlayerCat::OnCustomizeCat.add([&](const std::string& action) { customized += action == "customizecat"; });
	enterEditor(play);
	EXPECT_EQ(player.notifManager.getUnlockedParts().size(), 1u);
	EXPECT_TRUE(play.sees("Rows/Outfit/New"));
	play.picture("editor");
	const Mission& mission = beginMission("dress");

	stepTo(play, "Face", "Bookworm");
	EXPECT_EQ(play.label("Face/Words/Reason"), "Unlocks at garrison level 9");
	play.tap("Rows/Outfit");
	EXPECT_TRUE(play.sees("Following/New"));
	play.tap("Confirm");
	play.wait(0.4);
	play.picture("editor-locked");
	// The refused Confirm has left the saved face as it was.
	EXPECT_EQ(avatar().m_playerCatFace, "Standard01_Blue");
	play.tap("Revert");
	EXPECT_FALSE(play.sees("Rows/Face/Lock"));

	stepTo(play, "Coat", "Tabby");
	stepTo(play, "Tail", "Curly Tail");
	play.tap("Rows/Outfit");
	// Two steps and the second colour lead to Wanderer_Green, which is owned but still waits to be
	// claimed.
	play.tap("Arrows/Following");
	play.tap("Arrows/Following");
	play.tap("Colour2");
	play.tap("Confirm");
	EXPECT_EQ(customized, 0) << "the outfit is still to be claimed";
	EXPECT_EQ(play.label("Stage/Message"), "Some of these parts are still locked, or wait for \"Claim it!\".");
	play.picture("editor-claim");
	play.tap("Claim");
	play.tap("Ears");
	play.picture("editor-claimed");
	play.tap("Confirm");
	play.wait(0.5);
	play.picture("editor-saved");
	// Confirm was tapped three times, and only the last tap, after the claim, was allowed to save.
	// The mission must count the same way.
	EXPECT_EQ(customized, 1);
	EXPECT_EQ(mission.m_currentAmount, 1);
	EXPECT_FALSE(player.notifManager.partsUnlocked());
	EXPECT_EQ(Picture::load(ZevUtil::getScreenShotPath("fh_ProfileScreenshot.png")).width(), 480);

	stepTo(play, "Coat", "Tuxedo");
	// Goes back to the look that was just confirmed, not to the one the editor was entered with;
	// hence the curly tail.
	play.tap("Revert");
	EXPECT_EQ(play.label("Rows/Tail"), "Curly Tail");
	// Leaves with a random look that was not confirmed. The next test finds the confirmed one.
	play.tap("Random");
	play.press(Key::Escape);
	play.waitFor("Player/Profile");
}

PLAY_AFTER(SavesOnlyALookThatIsOwnedAndClaimed, TheProfileShowsTheSavedLook) {
	play.open("Game");
	EXPECT_EQ(avatar().m_playerCatTail, "Tabby_Gray_curly");
	EXPECT_EQ(avatar().m_playerCatOutfitGear, "Wanderer_Green");
	EXPECT_TRUE(avatar().m_upwardsEars);
	play.wait(1);
	play.picture("profile-hall");
	play.tap("Player/Profile");
	play.wait(0.5);
	play.picture("profile");
	// The no-break space must come out as an ordinary one, and a quote of nothing but a blank
	// gives way to the default.
	retype(play, "Quotes/First", "Mind\u00A0the step.");
	retype(play, "Quotes/Second", " ");
	EXPECT_EQ(avatar().getQuotes()[0], "Mind the step.");
	EXPECT_EQ(avatar().getQuotes()[1], "I'm not napping. I'm planning.");

	play.tap("Ways/Levels");
	play.wait(0.5);
	play.picture("level-gifts");
	EXPECT_TRUE(play.sees("LevelCard1/Reached"));
	EXPECT_TRUE(play.sees("LevelCard2/Fade"));
	play.tap("LevelCard2/Parts/LevelPart2");
	play.wait(0.5);
	play.picture("part-locked");
	EXPECT_TRUE(play.sees("PlayerCatPopup/Panel/Locked"));
	// The first Escape closes the part, the second the gifts of the levels, and only then is
	// Customize within reach.
	play.press(Key::Escape);
	play.press(Key::Escape);
	play.tap("Customize");
	play.waitFor("Confirm");
}

PLAY(ACostumeBoughtInTheEditorNeedsNoClaim) {
	play.setDate(DateTime(2026, 2, 12));
	play.open("Game");
	Player::instance().garrison.setGems(40);
	tryOn(play, "Cupid_White");
	play.tap("Stage/Panel/Buy");
	payInPopup(play);
	endTheCheer(play);
	play.picture("editor-costume");
	EXPECT_FALSE(play.sees("Claim"));
	// The outfit that was reached by level had to be claimed first; a bought one can be confirmed
	// at once.
	play.tap("Confirm");
	EXPECT_EQ(avatar().m_playerCatOutfitGear, "Cupid_White");
}

PLAY(BuysAPartInTheEditor) {
	play.open("Game");
	Player::instance().garrison.setGems(40);
	tryOn(play, "Painter_Blue");
	EXPECT_EQ(play.label("Stage/Panel/Buy"), "30");
	play.picture("editor-buy");
	play.tap("Stage/Panel/Buy");
	play.wait(0.4);
	// Escape leaves the purchase unpaid: the lock stays, and the 10 gems left later show that 30
	// were taken only once.
	play.press(Key::Escape);
	EXPECT_TRUE(play.sees("Rows/Outfit/Lock")) << "looking is not buying";

	play.tap("Stage/Panel/Buy");
	play.wait(0.4);
	play.picture("editor-purchase");
	payInPopup(play);
	endTheCheer(play);
	EXPECT_EQ(Player::instance().garrison.Gems(), 10);
	play.tap("Confirm");
	EXPECT_EQ(avatar().m_playerCatOutfitGear, "Painter_Blue");

	play.tap("Arrows/Following");
	play.wait(0.2);
	play.picture("editor-materials");
	play.find("Editor")->find<CustomizePlayerCat>()->findAndSelectPart("pim_common", CustomizePart::Item);
	EXPECT_EQ(play.label("Stage/Panel/Buy"), "???");
	play.tap("Stage/Panel/Buy");
	play.wait(0.5);
	play.picture("editor-kitten");
	EXPECT_TRUE(play.sees("UnlockCatDisplayCase"));
	play.press(Key::Escape);

	stepTo(play, "Weapon", "Broad Brush");
	play.wait(0.2);
	play.picture("editor-weapon");
	play.tap("Panel/Ultimate");
	play.wait(1.5);
	play.picture("editor-ultimate");
	EXPECT_EQ(play.label("UltimatePreview/Panel/Title"), "Paint Splash");
}

PLAY(NoStrayKeyEndsTheVisitToTheMirror) {
	enterEditor(play);
	stepTo(play, "Face", "Fearless");
	// Neither key may leave the scene, or the unconfirmed face would be lost.
	play.press(Key::S);
	play.press(Key::Q);
	play.wait(1);
	EXPECT_EQ(play.label("Rows/Face"), "Fearless") << "keys that lead out of the scene are for other screens";
	play.press(Key::Escape);
	play.waitFor("Player/Profile");
	enterEditor(play);
	EXPECT_NE(play.label("Rows/Face"), "Fearless") << "only a look that is confirmed is kept";
}

PLAY(ChanceDressesInOwnedPartsAndSparesKeptOnes) {
	enterEditor(play);
	stepTo(play, "Tail", "Bobtail");
	play.tap("Keep");
	stepTo(play, "Face", "Fearless");
	play.tap("Keep");
	std::set<std::string> coats;
	for (int i = 0; i < 8; ++i) {
		play.tap("Random");
		play.tap("Confirm");
		EXPECT_EQ(avatar().m_playerCatFace, "Bold_Yellow");
		// What is kept is the shape of the tail, not its colouring, so the name follows the coat:
		// Tabby_Gray would give Tabby_Gray_short.
		EXPECT_EQ(avatar().m_playerCatTail, avatar().m_playerCatBase + "_short");
		EXPECT_FALSE(play.sees("Lock"));
		coats.insert(avatar().m_playerCatBase);
	}
	// Eight draws must bring at least four different coats, which shows that rows that are not
	// kept really change.
	EXPECT_GT(coats.size(), 3u);
}

PLAY_AFTER(SavesOnlyALookThatIsOwnedAndClaimed, ARestoredAvatarDoesNotGetAnothersPortrait) {
	const auto hasPortrait = [&] {
		// The editor is entered anew for each question, so that the portrait is looked up for the
		// player who is loaded at that moment.
		enterEditor(play);
		return play.find("Portrait/Picture")->find<Image>()->sprite() != Assets::find<Sprite>("portrait-empty");
	};
	EXPECT_TRUE(hasPortrait());
	// The loaded game knows nothing of the avatar that was saved before, so the portrait made of
	// that one must not appear.
	Player::Load(R"({"tutManager": {"m_isTutorial": false}})");
	EXPECT_FALSE(hasPortrait());
}

PLAY(TheEditorDoesNotSellWhatTheButterflyBrings) {
	enterEditor(play);
	const AvatarDraft draft(&PlayerCatSpriteDatabase::getAvailablePlayerCatParts);
	for (const auto& group : ButterflyPlayerCatSettings::instance().m_itemGroups) {
		for (const ButterflyListCat& item : group.items) {
			const CustomizePart kind = PlayerCatSpriteDatabase::GetPartTypeFromId(item.m_catTypeId);
			// The butterfly's lists use the id for unlocking, while the draft is searched by the
			// id of the part, so one is turned into the other first.
			const std::string id = PlayerCatSpriteDatabase::instance().GetPartFromUnlockableId(item.m_catTypeId, kind);
			EXPECT_FALSE(draft.find(kind, id)) << id;
			Player::instance().garrison.addBoughtItem(item.m_catTypeId);
			// Once the item counts as bought, a new draft has to offer it. The draft made before
			// the loop is used only for the parts not yet owned.
			EXPECT_TRUE(AvatarDraft(&PlayerCatSpriteDatabase::getAvailablePlayerCatParts).find(kind, id)) << id;
		}
	}
}
