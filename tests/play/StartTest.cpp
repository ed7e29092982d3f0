/*
 * Plays the way from the title to the hall or the first editor, and what happens when a running
 * game is replaced or has to be read again. Most of the tests open "Start", pass the consent popup
 * with agree() and wait for the title's Play button before they go on. Those declared with
 * PLAY_AFTER rely on what the named test left behind, such as a given consent or a saved game. The
 * game itself is reached through Player::instance(), which has to be asked again once another save
 * has been loaded.
 */
#include "app/language/LocalizationBundleLoader.h"
#include "app/startup/AppStorefrontUpdateChecker.h"
#include "app/startup/LoadNewPlayerManager.h"
#include "app/startup/Loader.h"
#include "app/startup/RetryPromptUI.h"
#include "app/startup/StartLoading.h"
#include "core/Player.h"
#include "core/scenes/SceneMessenger.h"
#include "core/settings/GDPRManager.h"
#include "core/settings/GarrisonSettings.h"
#include "core/texts/ReadXML.h"
#include "engine/application/HttpRequest.h"
#include "engine/base/Files.h"
#include "engine/data/KeyedValues.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "quests/results/QuestClaim.h"
#include "quests/tasks/Quest.h"
#include "services/online/OnlineServer.h"
#include "shop/Purchaser.h"
#include "tests/WebServer.h"
#include "tests/play/Play.h"
#include "tests/play/avatar/MakeAvatar.h"

#include <gtest/gtest.h>

namespace {
void agree(Play& play) {
	// The knob has to move before the tap, because Yes leaves the popup open as long as no age is
	// given. Callers wait for the title themselves.
	play.waitFor("Popup/Panel");
	play.drag("Years/Way/Travel/Knob", {200, 0});
	play.tap("Yes");
}

// What the title's button for the language says when the game first starts on such a desktop.
std::string languageOnDesktop(Play& play, const char* locale) {
	// The locale must be set before the scene opens, or the start would still see the former one.
	// The 1 lets it replace a value that is already there, and LC_ALL outranks LANG and the other
	// LC_ variables. It stays set for the process afterwards.
	setenv("LC_ALL", locale, 1);
	play.open("Start");
	agree(play);
	play.waitFor("Play");
	return play.label("Buttons/Language");
}

void waitForTheHall(Play& play) {
	// The name of the active scene only tells that the hall has become the current one; the
	// further second lets it run before a caller looks at it.
	play.waitUntil(
	    "the hall", [] { return Scenes::activeName() == "Game"; }, 20);
	play.wait(1);
}

void waitForTheFirstEditor(Play& play) {
	// A player who has not finished the first lessons lands here instead of in the hall.
	play.waitUntil(
	    "the first editor", [] { return Scenes::activeName() == "CreateCatTutorialScene"; }, 20);
}
} // namespace

PLAY(StartsANewGame) {
	play.open("Start");
	play.waitFor("Popup/Panel");
	play.picture("consent");
	// The knob has not been touched yet, so this tap must have no effect.
	play.tap("Yes");
	EXPECT_TRUE(play.sees("Popup/Panel")) << "nobody agrees without an age";
	agree(play);
	play.waitFor("Play");
	EXPECT_FALSE(play.sees("Buttons/FormerGames"));
	play.picture("title");
	play.tap("Play");
	play.wait(0.5);
	play.picture("starting");
	makeAvatar(play);
	waitForTheHall(play);
	play.picture("new-game");
	EXPECT_FALSE(play.sees("SceneLoading/Overlay"));
	// ComesBackToTheGame goes on from this game and expects 2, so a start has to count exactly one
	// session.
	EXPECT_EQ(Player::instance().sessionCount, 1);
	play.quit();
}

// A sync tool has renamed both of two games that were played apart.
PLAY(ASavedGameUnderAnotherNameIsPointedOut) {
	play.open("Start");
	KeyedValues renamed;
	// The save of a fresh Player is enough here. It has to lie beside the preferences before the
	// consent is given, because the title is looked at right after that.
	renamed.set("save", Player().getSave());
	Files::write(Files::dataFolder() / "preferences.json..path1", renamed.document());
	agree(play);
	play.waitFor("Buttons/FormerGames");
	play.picture("title-former-games");
}

PLAY(OnlyWithAServerAHintSendsToOtherPlayers) {
	play.open("Start");
	const Ref<StartLoading> title = World::findAll<StartLoading>().front();
	// Draws hints until the wanted one comes up. True is certain, while false only means that it
	// did not come in 100 draws, which take about 5 seconds of play.
	const auto mayRead = [&](const std::string& hint) {
		for (int drawn = 0; drawn < 100; ++drawn) {
			title->read();
			play.wait(0.05);
			if (title->object()->find("Waiting/Hint")->find<Label>()->text() == hint) return true;
		}
		return false;
	};
	const std::string tavern = ReadXML::getString(ReadXML::Game, "tip_chat");
	EXPECT_FALSE(mayRead(tavern));
	OnlineServer::setAddress("https://example.org");
	EXPECT_TRUE(mayRead(tavern));
	// The address is static and would otherwise outlast this test.
	OnlineServer::setAddress("");
}

PLAY(LeavesWhoDoesNotAgree) {
	play.open("Start");
	play.waitFor("Popup/Panel");
	// The drag goes far beyond the end of the way, so the knob must stop there and show the
	// highest age.
	play.drag("Years/Way/Travel/Knob", {900, 0});
	EXPECT_EQ(play.label("Popup/Panel/Age"), "99<b>+</b>");
	play.tap("No");
	play.wait(1);
	EXPECT_FALSE(play.sees("Play"));
	EXPECT_FALSE(GDPRManager::hasConfirmedGDPR());
}

PLAY(ReadsTheTermsBeforeAgreeing) {
	play.open("Start");
	play.waitFor("Popup/Panel");
	// The name serves for the link, the picture and the page: "Terms" taps
	// "Popup/Panel/Links/Terms" and then "TermsPage/Panel/Go". Afterwards the popup must still be
	// there for agree().
	for (const std::string page : {"Terms", "Privacy"}) {
		play.tap("Popup/Panel/Links/" + page);
		play.wait(0.5);
		play.picture(page);
		play.tap(page + "Page/Panel/Go");
	}
	agree(play);
	play.waitFor("Play");
	play.tap("Buttons/Issues");
	play.wait(0.5);
	EXPECT_FALSE(play.sees("IssuesPopup/Panel/Write")) << "there is no address to write to";
}

PLAY(StartsByKeysAlone) {
	play.open("Start");
	play.waitFor("Popup/Panel");
	// The first Tab reaches the knob, Right gives an age, the second Tab moves on to Yes and Enter
	// presses it.
	for (const Key key : {Key::Tab, Key::Right, Key::Tab, Key::Enter}) play.press(key);
	play.waitFor("Play");
	for (const Key key : {Key::Tab, Key::Enter}) play.press(key);
	waitForTheFirstEditor(play);
}

PLAY_AFTER(StartsANewGame, ComesBackToTheGame) {
	play.open("Start");
	// With the consent already stored, the title must come up without the popup in between.
	play.waitFor("Play", 1);
	EXPECT_FALSE(play.sees("Popup/Panel"));
	play.tap("Play");
	waitForTheHall(play);
	EXPECT_EQ(Player::instance().sessionCount, 2);
	EXPECT_EQ(Player::instance().cats.getAllCats().size(), 1u) << "the first hero comes once";
}

PLAY(StartsInTheDesktopsLanguage) {
	EXPECT_EQ(languageOnDesktop(play, "de_DE.UTF-8"), "Deutsch");
	play.tap("Play");
	waitForTheFirstEditor(play);
	// The button only shows the name of the language; this asks whether the game's texts have been
	// switched as well.
	EXPECT_EQ(ReadXML::getString(ReadXML::Game, "menu_help_hall"), "Der Hof");
	play.quit();
}

// No translation exists for Finnish, so the start has to fall back to English. The test stops on
// the title right after the consent, and the next one builds on that.
PLAY(SpeaksEnglishWhereNobodyHasTranslated) { EXPECT_EQ(languageOnDesktop(play, "fi_FI.UTF-8"), "English"); }

PLAY_AFTER(SpeaksEnglishWhereNobodyHasTranslated, AsksForConsentOnceThoughItWasKilledOnTheTitle) {
	// The test before ended without play.quit(), so the consent must have been stored when it was
	// given and not when the game closes.
	play.open("Start");
	play.waitFor("Play", 1);
	EXPECT_FALSE(play.sees("Popup/Panel"));
}

PLAY_AFTER(StartsANewGame, LeavesTheTitleByEscape) {
	play.open("Start");
	play.waitFor("Play");
	for (const char* popup : {"Language", "Issues"}) {
		play.tap(joined("Buttons/", popup));
		play.wait(0.5);
		play.picture(popup);
		// In the second round this also shows that the Escape of the first round closed the
		// language popup and nothing more.
		EXPECT_FALSE(play.sees("ExitPopup/Panel"));
		play.press(Key::Escape);
		play.wait(0.5);
	}
	EXPECT_FALSE(play.sees("IssuesPopup/Panel"));
	// With no popup left open, the same key now asks whether to leave.
	play.press(Key::Escape);
	play.wait(0.5);
	play.picture("exit-title");
	play.tap("ExitPopup/Panel/Stay");
	EXPECT_FALSE(play.sees("ExitPopup/Panel"));
}

PLAY(StartsWithoutStore) {
	play.open("Start");
	// This comes after opening the scene and before the consent, so the title finds a store that
	// is not ready. Play must be held back at first, then appear within the 5 seconds although the
	// store never becomes ready.
	Purchaser::m_isInitialized = false;
	agree(play);
	EXPECT_FALSE(play.sees("Play"));
	play.waitFor("Play", 5);
	play.tap("Play");
	waitForTheFirstEditor(play);
	EXPECT_FALSE(Purchaser::m_isInitialized);
}

PLAY_AFTER(StartsANewGame, PlaysAGameFromElsewhere) {
	play.open("Start");
	play.waitFor("Play");
	Player::Load(R"({"sessionCount": 41, "tutManager": {"m_isTutorial": false}})");
	const Ref<Loader> loader = World::findAll<Loader>().front();
	int loaded = 0;
	Scenes::OnLoaded.add([&](const std::string&) { ++loaded; });
	// Three requests come before the first has loaded its scene, and only one may take effect. The
	// session count goes from 41 to 42; a second start would make it 43.
	loader->PlayRecoveredSave();
	loader->PlayRecoveredSave();
	loader->PlayGame();
	waitForTheHall(play);
	// Gives a second scene load the time to show itself before the loads are counted.
	play.wait(3);
	EXPECT_EQ(loaded, 1);
	EXPECT_EQ(Player::instance().sessionCount, 42);
}

PLAY(ReplacesTheGameByAnother) {
	play.open("Game");
	GarrsionData* garrison = &Player::instance().garrison;
	garrison->setGold(500);
	// The stored game holds 500 gold while the running one goes down to 20, so the amount tells
	// later which of them is being played.
	const std::string other = Player::instance().getSave();
	garrison->setGold(20);
	ASSERT_TRUE(Player::CreateNewSave(other));
	// Between the replacement and the loading scene, a save must not write the running game over
	// the new one; otherwise the 20 gold would come back.
	Player::Save(true);
	play.waitUntil("the other game", [] { return Scenes::activeName() == "LoadPlayerSaveScene"; });
	waitForTheHall(play);
	// The pointer was taken from the game that has been replaced, so it must be fetched again.
	garrison = &Player::instance().garrison;
	EXPECT_EQ(garrison->Gold(), 500);

	garrison->setGold(600);
	Player::Save(true);
	play.wait(0.2);
	// Reading the stored game back proves that the 600 were really written and do not merely stand
	// in memory.
	Player::Load();
	EXPECT_EQ(Player::instance().garrison.Gold(), 600) << "the new game must be saved like the old one";
}

PLAY(GoesOnFromTheSavedGameWhenAClaimFails) {
	play.open("Game");
	Player::instance().garrison.setGold(500);
	Player::SaveNow();
	Quest quest; // of no type
	quest.hasWon = true;
	quest.m_rewards = {{100, RewardEnum::Gold}};
	// The reward is given before the missing type makes the claim throw: 100 gold, doubled by the
	// true, turns 500 into 700.
	EXPECT_ANY_THROW(QuestClaim::claim(quest, true));
	EXPECT_EQ(Player::instance().garrison.Gold(), 700) << "the half of it";
	// A game that stopped in the middle of a claim must not be stored. Instead of writing the 700,
	// the save leads to the loading scene, which brings back the 500 of the last SaveNow().
	Player::Save(true);
	play.waitUntil("the saved game", [] { return Scenes::activeName() == "LoadPlayerSaveScene"; });
	waitForTheHall(play);
	EXPECT_EQ(Player::instance().garrison.Gold(), 500);

	Player::instance().garrison.setGold(600);
	Player::SaveNow();
	Player::Load();
	EXPECT_EQ(Player::instance().garrison.Gold(), 600) << "from then on it is saved again";
}

PLAY(ReplacesTheGameByABeginners) {
	play.open("Game");
	// The save of a fresh Player has its first lessons still ahead, so the way leads to the editor
	// and not to the hall.
	ASSERT_TRUE(Player::CreateNewSave(Player().getSave()));
	waitForTheFirstEditor(play);
}

PLAY(BeginsWithWhatFirstLessonsBring) {
	// The flag is static and has to be set before the scene opens. The scene takes it back, as the
	// last check shows, so that a later visit does not make a new game again.
	LoadNewPlayerManager::generateNewSave = true;
	play.open("LoadPlayerSaveScene");
	play.wait(0.3);
	play.picture("other-game");
	waitForTheHall(play);
	Player& player = Player::instance();
	EXPECT_FALSE(player.tutManager.m_isTutorial);
	EXPECT_EQ(player.cats.getAllCats().size(), 3u);
	EXPECT_EQ(player.garrison.Level(), 2);
	EXPECT_EQ(player.garrison.SleepHallLevel(), 2);
	EXPECT_TRUE(player.garrison.hasBought("upgrade.sleephall.level1"));
	EXPECT_FALSE(LoadNewPlayerManager::generateNewSave);
}

PLAY(AsksWhetherToTryAgain) {
	play.open("Start");
	std::vector<bool> answers;
	// The same prompt is used twice, so closing it must leave it ready for the next question, and
	// each answer must reach its own callback once.
	for (const char* button : {"Yes", "Cancel"}) {
		RetryPromptUI::instance().ShowRetryDialog("The battlefields could not be loaded.", "Try again",
		                                          [&](bool answer) { answers.push_back(answer); });
		play.wait(0.5);
		play.picture("retry");
		play.tap(joined("RetryPromptUI/Popup/Panel/", button));
		EXPECT_FALSE(play.sees("RetryPromptUI/Popup"));
	}
	EXPECT_EQ(answers, (std::vector{true, false}));
}

PLAY(TellsOfNewerVersions) {
	// Has to be announced before the slow address makes the check fail.
	play.expectError("timed out");
	play.open("Start");
	const std::string version = GarrisonSettings::instance().m_versionCode; // assets are for one thread
	const WebServer server([&version](const std::string& request, int visitor) {
		// Only "/newer" is answered with a higher version. "same" gets the game's own version, and
		// "slow" is held back until the check gives up.
		const bool isNewer = request.starts_with("GET /newer");
		WebServer::answer(visitor, "200 OK", isNewer ? "99.0.0\n" : version);
	});
	HttpRequest::keepBack(server / "slow");
	SceneMessenger& host = SceneMessenger::instance();
	for (const char* path : {"same", "slow", "newer"}) {
		const Ref<RunningTask> check = host.start(AppStorefrontUpdateChecker::CheckForUpdate(server / path, 5));
		EXPECT_TRUE(AppStorefrontUpdateChecker::CheckingForUpdates);
		// The reference becomes empty when the task has ended.
		play.waitUntil(path, [&] { return !check; });
		EXPECT_FALSE(AppStorefrontUpdateChecker::CheckingForUpdates);
		play.wait(0.2);
		// The string_view makes this compare the characters; two const char pointers would be
		// compared by address.
		EXPECT_EQ(play.sees("Message/Bubble"), std::string_view(path) == "newer");
	}
}
