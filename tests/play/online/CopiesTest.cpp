/*
 * Plays the game against a test server and checks what becomes of a saved garrison. An account has
 * two copies there, the slot and the upload, and the helpers read garrison levels straight from
 * the server's store, not from what the game claims. A play declared with PLAY_AFTER starts from
 * what the named play has left behind, so levels such as 12, 13 or 96 carry over from one to the
 * next. Within a play, FarServer is made to misbehave, hold its answers, let time pass or stop,
 * and the game is then watched through its windows, labels and messages. Changing a level or a
 * name in one play can therefore upset those that build on it.
 */
#include "app/startup/SaveNotices.h"
#include "core/Player.h"
#include "core/rewards/TheRedeemer.h"
#include "core/save/KeptGames.h"
#include "core/save/SavedGame.h"
#include "core/settings/GDPRManager.h"
#include "engine/data/Preferences.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "events/pass/PassTrack.h"
#include "frame/screens/ScreenStack.h"
#include "online/accounts/GPGManager.h"
#include "online/saves/SaveChooser.h"
#include "online/saves/ServerSaveManager.h"
#include "services/online/GameServices.h"
#include "services/online/OnlineServer.h"
#include "tests/play/EnterHall.h"
#include "tests/play/avatar/MakeAvatar.h"
#include "tests/play/online/FarServer.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace {
constexpr const char* uploadPath = "/tarnwick/upload";

// The document must be readable, since the result of deserializePlayer is dereferenced at once.
// Plays that put a damaged copy into the slot compare its raw text instead.
int levelIn(const std::string& document) { return Player::deserializePlayer(document)->garrison.Level(); }
int levelInSlot() { return levelIn(FarServer::store().saves.readSlot(FarServer::account())); }
// The query names no account, so the answer means something only while a single account's upload
// lies in the table, and value() needs that row to be there.
int levelUploaded() { return levelIn(FarServer::store().database.text("SELECT document FROM uploads", {}).value()); }

// What others read of the account.
std::string standing() {
	// Gives score and name in one string, such as "13 Pia", and an empty string for an account
	// without a place. Two calls can thus be compared even when nothing has been published yet.
	const auto places = FarServer::store().standings.places(FarServer::account(), "garrison_level");
	return places.empty() ? "" : joined(places.front().score, ' ', places.front().name);
}

// As if another computer had gone on with a copy.
void writeFromElsewhere(Player& player) {
	player.m_history.open("");
	// The save is counted in the history first and then taken anew for the slot, so the written
	// document comes from the player as count has left it.
	player.m_history.count(player.getSave());
	FarServer::store().saves.writeSlot(FarServer::account(), player.getSave(), 0, "");
}

// As if the upload were all that the account has.
void emptySlot() { FarServer::store().saves.writeSlot(FarServer::account(), "", 0, ""); }

// In few frames.
void waitLong(Play& play, double seconds) {
	// Game time runs twenty times as fast while the play waits a twentieth as long: 30 seconds
	// take 1.5, and 200 take 10. The scale goes back to 1 at the end, because the plays' short
	// waits count on the normal pace.
	constexpr double scale = 20;
	Time::setScale(scale);
	play.wait(seconds / scale);
	Time::setScale(1);
}

// Lets 30 seconds of game time go by quickly and then 3.2 at the normal pace. Plays call it before
// they count uploads or look for the question that an upload's answer may raise.
void waitForNextUploadCheck(Play& play) {
	waitLong(play, 30);
	play.wait(3.2); // a question waits for a player who rests
}

// The column is "Panel/Copy" or "Panel/Local". The first tap on Select must leave the popup open,
// and the second one takes the choice. It returns without waiting for the result, so callers wait
// for the garrison or the hall themselves.
void choose(Play& play, const char* column) {
	play.wait(0.4);
	play.tap(column);
	play.tap("Panel/Select");
	EXPECT_TRUE(play.sees("Panel/Select")) << "the first tap only asks";
	play.tap("Panel/Select");
}

// Level 12 and 77 gems are what LeavesTwoCopiesOnTheServer has set. The garrison must have arrived
// in three places: the running game, the save in the preferences and the account's slot. Otherwise
// the next start or the next comparison would bring the question back.
void expectTheOldGarrison(Play& play) {
	// isLoaded is asked first, so the instance isn't read while one garrison is making way for
	// another.
	play.waitUntil("the old garrison", [] { return Player::isLoaded && Player::instance().garrison.Level() == 12; });
	play.waitUntil(
	    "the hall", [] { return Scenes::activeName() == "Game"; }, 30);
	play.wait(1);
	EXPECT_EQ(Player::instance().garrison.Gems(), 77);
	EXPECT_EQ(levelIn(Preferences::instance().text("save")), 12);
	EXPECT_FALSE(play.sees("CompareCloudSavePopup"));
	EXPECT_EQ(levelInSlot(), 12);
}

void openTitle(Play& play) {
	// Consent and age are set before the scene opens, so that the title comes up with its Play
	// button and no question stands before it.
	GDPRManager::setHasConfirmedGDPR(true);
	GDPRManager::setGdprAge(30);
	play.open("Start");
	play.waitFor("Play");
	play.wait(0.3);
}

void startFromTheTitle(Play& play) {
	play.tap("Play");
	play.waitUntil(
	    "the hall", [] { return Scenes::activeName() == "Game"; }, 30);
	play.wait(1);
}

// Of a garrison that has just come.
void closeFirstWindows(Play& play) {
	// Goes through all twenty rounds, ten seconds in total, and doesn't stop at the first bare
	// hall, since another window may still follow. Escape is pressed only when something lies
	// above the base screen.
	for (int tries = 0; tries < 20; ++tries) {
		play.wait(0.5);
		if (!ScreenStack::instance().isBaseOnTop()) play.press(Key::Escape);
	}
}

// The first of those that had to make way.
void playFormerGame(Play& play) {
	// Needs the title to be open. The game that is running makes way in turn and becomes a former
	// game itself, which is why calling this twice leads back to where one began.
	play.tap("Account/Recover");
	play.wait(0.4);
	play.tap("Buttons/Kept");
	play.wait(0.4);
	play.picture("former-games");
	play.tap("KeptGameRow1");
	play.waitFor("CompareReplacedSavePopup");
	choose(play, "Panel/Copy");
	play.waitUntil(
	    "the hall", [] { return Scenes::activeName() == "Game"; }, 30);
	play.wait(1);
}

// In answer to the question which one to go on with.
void takeGarrisonOfLevel(Play& play, int level) {
	choose(play, "Panel/Copy");
	// The level is right as soon as the garrison is loaded, but the windows to be closed belong to
	// the hall, so both are waited for in this order.
	play.waitUntil("that garrison",
	               [level] { return Player::isLoaded && Player::instance().garrison.Level() == level; });
	play.waitUntil(
	    "the hall", [] { return Scenes::activeName() == "Game"; }, 30);
	closeFirstWindows(play);
}

// Starts from the hall and leaves the cloud settings open. saveByHand and checkByHand tap buttons
// in that window and work only after this.
void openCloudSettings(Play& play) {
	play.press(Key::O);
	play.wait(0.4);
	play.tap("Topics/Game");
	play.picture("settings-game");
	play.tap("Cloud/Choose");
	play.wait(0.4);
}

// A later one has taken its place, and the question didn't show it.
void expectTheSlotsOwnStateToBeKept() {
	// The game was left here at level 14 while the slot held 12. After 14 has been chosen, the
	// slot must have 14, and the 12 it held must turn up among the kept games.
	EXPECT_EQ(levelInSlot(), 14);
	const auto isThatOfTheSlot = [](const KeptGames::Game& game) { return game.state.garrisonLevel == 12; };
	EXPECT_TRUE(std::ranges::any_of(KeptGames::all(), isThatOfTheSlot));
}

// Returns what the window says shortly after the confirmation: "ONLINE" when the copy has arrived,
// "The copy could not be saved." when it failed. While answers are held back, the label tells
// nothing final yet.
std::string saveByHand(Play& play) {
	play.tap("SignedIn/Buttons/Save");
	play.wait(0.4);
	play.tap("Confirm/Panel/Yes");
	play.wait(0.2);
	return play.label("SignedIn/Saved");
}

// Returns the status after 0.2 seconds: "Garrison level 7" and more when the slot could be read,
// an error text when not, or a text that counts the seconds while the answer is still out.
std::string checkByHand(Play& play) {
	play.tap("SignedIn/Buttons/Check");
	play.wait(0.2);
	return play.label("SignedIn/Status");
}
} // namespace

// Leaves a slot and an upload that both hold level 12 and 77 gems, on which many later plays rest.
// On the way it checks when an upload is due and that neither the token nor the account's data get
// into the log.
PLAY(LeavesTwoCopiesOnTheServer) {
	FarServer server;
	signInFromTheHall(play);
	// No save is asked for here: the slot is expected to follow the changes within 0.3 seconds.
	Player::instance().garrison.overwriteLevel(12);
	Player::instance().garrison.setGems(77);
	play.wait(0.3);
	EXPECT_EQ(levelInSlot(), 12);

	// Nobody types a password after this, yet the upload must arrive, so the game has to get a new
	// token by itself.
	server.pass(std::chrono::minutes(61)); // the id token ends
	waitForNextUploadCheck(play);
	EXPECT_EQ(levelUploaded(), 12);
	const server::Call upload = server.callsTo(uploadPath).back();
	EXPECT_EQ(upload.header("content-type"), "application/json");
	EXPECT_TRUE(upload.header("x-filename").starts_with("save_20270301_"));

	// Returns how many uploads were made after a change and a skip of the clock. With exp 1, 60
	// seconds are too few, and the 70 after them are enough for the change that was still waiting.
	// Another 200 bring nothing, as exp 1 has been sent already.
	const auto uploadsAfter = [&](int seconds, int exp) {
		const std::size_t before = server.callsTo(uploadPath).size();
		Player::instance().garrison.setExp(exp);
		play.skip(TimeSpan::fromSeconds(seconds));
		waitForNextUploadCheck(play);
		return server.callsTo(uploadPath).size() - before;
	};
	EXPECT_EQ(uploadsAfter(60, 1), 0) << "too soon";
	EXPECT_EQ(uploadsAfter(70, 1), 1);
	EXPECT_EQ(uploadsAfter(200, 1), 0) << "nothing has changed";
	// The last upload now seems to lie an hour ahead. The game must not wait until the clock has
	// caught up with it.
	EXPECT_EQ(uploadsAfter(-3600, 2), 1) << "the clock was set back";

	// The first seven characters of the header, the length of "Bearer " with its space, are cut
	// off, so that the log is searched for the bare token.
	const std::string secrets[] = {server.callsTo(uploadPath).back().header("authorization").substr(7),
	                               FarServer::account(), FarServer::name, FarServer::password, OnlineServer::address()};
	for (const std::string& secret : secrets) EXPECT_FALSE(play.logged(secret)) << secret;
}

// Goes the whole way on a computer without a game: a wrong password, a closed sheet, the right
// password, and a session that ends between loading the copy and using it.
PLAY_AFTER(LeavesTwoCopiesOnTheServer, RecoversOnTheTitle) {
	moveToAnotherComputer();
	FarServer server;
	openTitle(play);
	play.waitFor("SignInSheet");
	play.wait(0.4);
	play.type("Panel/Name", FarServer::name);
	play.type("Panel/Password", "eight lives");
	play.press(Key::Enter);
	play.wait(0.2);
	EXPECT_EQ(play.label("Verdict"), "That name and that password don't match.");
	// The field must not show the typed letters, not even after the password was refused.
	EXPECT_EQ(play.label("Password/View/Text").find("lives"), std::string::npos);
	play.picture("sign-in");
	// Closing the sheet here counts as declining, and the game remembers it. The sign-in button of
	// the title has to work all the same.
	play.tap("SignInSheet/Panel/Close");
	EXPECT_TRUE(GPGManager::staysSignedOut());

	play.tap("Account/SignIn");
	typePassword(play);
	play.picture("title-account");
	play.tap("Account/Recover");
	play.wait(0.4);
	play.tap("Buttons/Load");
	play.waitFor("Buttons/Use");
	// Load only fetches the copy and describes it. The garrison doesn't come into the game before
	// Buttons/Use is tapped.
	EXPECT_TRUE(play.label("Panel/Status").starts_with("Garrison level 12\nSaved at "));
	play.picture("recover");

	// The copy loaded before is still on display at this moment. The refused Load must take
	// Buttons/Use away with it, so that the copy can't be used before a password has been typed
	// again.
	server.pass(std::chrono::days(91)); // the session ends
	play.tap("Buttons/Load");
	play.wait(0.2);
	EXPECT_FALSE(play.sees("Buttons/Use")) << "somebody else may sign in now";
	play.tap("Panel/Buttons/SignIn");
	typePassword(play);
	play.tap("Buttons/Load");
	play.waitFor("Buttons/Use");
	play.tap("Buttons/Use");
	expectTheOldGarrison(play);
}

// The slot's copy is compared right after the sign-in. Until the player answers, saves of the
// fresh level 1 game may reach neither the slot nor the upload.
PLAY_AFTER(LeavesTwoCopiesOnTheServer, RecoversByTheCloudComparison) {
	moveToAnotherComputer();
	const FarServer server;
	signInFromTheHall(play);
	play.waitFor("CompareCloudSavePopup");
	// The colours tell which side is ahead: the lower value, level 1 here, stands in FD9191FF, and
	// the higher one, 77 gems in the copy, in CCFF7AFF.
	EXPECT_NE(play.label("Local/Lines").find("Garrison level <color=#FD9191FF>1</color>"), std::string::npos);
	EXPECT_NE(play.label("Copy/Lines").find("Gems: <color=#CCFF7AFF>77</color>"), std::string::npos);
	Player::Save(false);
	waitForNextUploadCheck(play);
	EXPECT_EQ(levelInSlot(), 12) << "a fresh game replaces no copy unasked";
	EXPECT_EQ(levelUploaded(), 12);

	Player::Save(false); // one that still waits must not undo the choice
	choose(play, "Panel/Copy");
	expectTheOldGarrison(play);
	// The upload holds the same garrison as the slot, so the answer given for one has to settle
	// the other.
	EXPECT_FALSE(play.sees("CompareServerSavePopup"));
}

// The sign-in happens on the title, but the question comes when the new game is already in its
// first lesson. The garrison that is chosen must not inherit that lesson.
PLAY_AFTER(LeavesTwoCopiesOnTheServer, RecoversOutOfANewGamesFirstLesson) {
	moveToAnotherComputer();
	const FarServer server;
	openTitle(play);
	typePassword(play);
	play.tap("Play");
	makeAvatar(play);
	play.waitFor("CompareCloudSavePopup");
	play.wait(2);
	play.picture("compare-in-lesson");
	choose(play, "Panel/Copy");
	expectTheOldGarrison(play);
	EXPECT_TRUE(play.sees("Talk/Chat"));
	// Dialog, lesson panel and pointer belong to the game that was given up. Any of them would
	// stay in the way of a level 12 garrison that has long been taught.
	EXPECT_FALSE(play.sees("DialogControl") || play.sees("Left/Lesson") || play.sees("ObjectHolder/Pointer"));
}

// With an empty slot there is nothing to compare at the sign-in, so the fresh level 1 game goes
// into it unasked. Only the answer to the first upload brings the older garrison to light, in a
// popup of its own.
PLAY_AFTER(LeavesTwoCopiesOnTheServer, RecoversByTheServerComparison) {
	moveToAnotherComputer();
	const FarServer server;
	emptySlot();
	signInFromTheHall(play);
	play.wait(0.3);
	EXPECT_EQ(levelInSlot(), 1);

	waitForNextUploadCheck(play);
	play.waitFor("CompareServerSavePopup");
	play.wait(0.4);
	// Tapping the column again and again takes nothing by itself: the choose below still finds a
	// Select whose first tap only asks.
	play.tap("Panel/Copy");
	play.picture("compare");
	play.tap("Panel/Copy");
	choose(play, "Panel/Copy");
	// The slot held level 1 until now, so this also shows that the chosen garrison is written back
	// there.
	expectTheOldGarrison(play);
}

// Once the player has kept the local game, the same upload must not raise the question again,
// although each further upload brings it back as an answer.
PLAY_AFTER(LeavesTwoCopiesOnTheServer, KeepsTheLocalGameAndIsNotAskedAgain) {
	moveToAnotherComputer();
	FarServer server;
	emptySlot();
	signInFromTheHall(play);
	waitForNextUploadCheck(play);
	choose(play, "Panel/Local");

	const auto uploadAgain = [&play](int exp) {
		Player::instance().garrison.setExp(exp);
		// More than the pause that the game keeps between uploads, so that the changed exp is
		// really sent.
		play.skip(TimeSpan::fromSeconds(130));
		waitForNextUploadCheck(play);
	};
	server.misbehave(uploadPath, {R"({"status": "ok"})"}); // after that the same copy is news, as in a new run
	uploadAgain(1);
	server.misbehave("");
	uploadAgain(2);
	// One upload led to the question, and two came from uploadAgain. Without this count, the
	// missing popup could simply mean that nothing was sent.
	EXPECT_EQ(server.callsTo(uploadPath).size(), 3);
	EXPECT_FALSE(play.sees("CompareServerSavePopup"));
	EXPECT_EQ(Player::instance().garrison.Level(), 1);
	// The server still has the level 12 upload: going on with a level 1 game hasn't cost the
	// player the better copy.
	EXPECT_EQ(levelUploaded(), 12);
}

// Escape is no answer, but it puts the question off. The second upload must go out, as the count
// shows, and still not open the popup again.
PLAY_AFTER(LeavesTwoCopiesOnTheServer, PutsOffAComparisonThatIsOnlyClosed) {
	moveToAnotherComputer();
	FarServer server;
	emptySlot();
	signInFromTheHall(play);
	waitForNextUploadCheck(play);
	play.waitFor("CompareServerSavePopup");
	play.wait(0.4);
	play.press(Key::Escape);

	Player::instance().garrison.setExp(1);
	play.skip(TimeSpan::fromSeconds(130));
	waitForNextUploadCheck(play);
	EXPECT_EQ(server.callsTo(uploadPath).size(), 2);
	EXPECT_FALSE(play.sees("CompareServerSavePopup"));
}

PLAY_AFTER(LeavesTwoCopiesOnTheServer, AsksBeforeAnotherGarrisonTakesTheAccountsPlace) {
	moveToAnotherComputer();
	const FarServer server;
	enterHallAfterLessons(play);
	Player& player = Player::instance();
	// An earlier start makes this a garrison of its own. It is also ahead of the copy, with level
	// 13 against 12 and many save points, and even so it must not take the account's place without
	// being chosen.
	player.m_startTime = player.m_startTime.addDays(-1);
	player.totalSavePoints = 1000;
	player.garrison.overwriteLevel(13);
	player.m_playerCatManager.m_playerCatName = "Pia";
	Preferences::instance().renewFormer(); // nobody has played here before her
	Player::SaveNow();
	const std::string before = standing();
	signInFromTheHall(play);
	play.waitFor("CompareCloudSavePopup");
	EXPECT_TRUE(play.label("CompareCloudSavePopup/Panel/Text").starts_with("This copy is another garrison, led by "));
	EXPECT_EQ(standing(), before) << "nobody knows yet whether Pia's garrison is the account's";
	play.wait(0.4);
	play.tap("Panel/Copy");
	// One tap on Select and then Escape: the popup has asked whether the player is sure, but
	// nothing was chosen. Slot and upload must both stay at 12, and a newly opened hall must not
	// ask again.
	play.tap("Panel/Select");
	EXPECT_EQ(play.label("Panel/Message/Question"), "Sure? Tap again!");
	play.picture("what-makes-way");
	play.press(Key::Escape);
	waitForNextUploadCheck(play);
	play.open("Game");
	play.wait(1);
	EXPECT_FALSE(play.sees("CompareCloudSavePopup"));
	EXPECT_EQ(levelInSlot(), 12);
	EXPECT_EQ(levelUploaded(), 12);

	// Signing out and in again brings back the question that was put off. This time the local
	// garrison is chosen, so slot, upload and standing all go from the old garrison to level 13.
	GPGManager::signOut();
	signInFromTheHall(play);
	choose(play, "Panel/Local");
	waitForNextUploadCheck(play);
	EXPECT_EQ(levelInSlot(), 13);
	EXPECT_EQ(levelUploaded(), 13);
	EXPECT_EQ(standing(), "13 Pia");
	EXPECT_FALSE(play.sees("CompareServerSavePopup")) << "the same garrison was declined a moment ago";
}

// Both garrisons must come back from this computer alone. Level 12 had made way for 13, so the
// first call brings 12 and sends 13 among the former games, from where the second call fetches it.
PLAY_AFTER(AsksBeforeAnotherGarrisonTakesTheAccountsPlace, GivesBackEitherGarrisonWhileTheServerIsAway) {
	FarServer().stop();
	openTitle(play);
	playFormerGame(play);
	EXPECT_EQ(Player::instance().garrison.Level(), 12);
	openTitle(play);
	playFormerGame(play);
	EXPECT_EQ(Player::instance().garrison.Level(), 13);
}

PLAY_AFTER(LeavesTwoCopiesOnTheServer, KeepsWhatASaveByHandReplaces) {
	moveToAnotherComputer();
	const FarServer server;
	signInFromTheHall(play);
	play.waitFor("CompareCloudSavePopup");
	play.wait(0.4);
	// The question stays unanswered. Saving by hand is then an answer of its own: level 1 replaces
	// the 12 in the slot, and the 12 must be kept on this computer.
	play.press(Key::Escape);
	openCloudSettings(play);
	EXPECT_EQ(saveByHand(play), "ONLINE");
	EXPECT_EQ(levelInSlot(), 1);
	// An ASSERT, because the next line reads the first element and an empty list has none.
	ASSERT_EQ(KeptGames::all().size(), 1u);
	EXPECT_EQ(KeptGames::all()[0].state.garrisonLevel, 12);
	play.tap("GPG_SettingsPopup/Panel/Close");
	play.wait(0.4);
	EXPECT_FALSE(play.sees("Bottom/NoCopies")) << "from now on they are made";
}

PLAY(ShowsAllInWhichTwoGarrisonsMayDiffer) {
	enterHallAfterLessons(play);
	Player& player = Player::instance();
	player.storeAccount.purse.begin();
	// The copy is made after the purse has begun but before the payment, the VIP days and the
	// subscription, so that the two states differ in each of these.
	const auto other = Player::deserializePlayer(player.getSave());
	other->m_savedOn = "living-room";
	player.storeAccount.purse.pay(150);
	player.vipManager.addDays(3);
	player.subscriptions.AddNewSubscription(SubscriptionData::week, TheRedeemer::Sub_DoubleGoldDoubleExp_Weekly);
	// The popup is offered the copy directly, so this play needs no server.
	Lazy<SaveChooser>("CompareCloudSavePopup")->Offer(other->getSave());
	play.wait(0.4);
	// Nine line breaks part ten lines.
	EXPECT_EQ(std::ranges::count(play.label("Copy/Lines"), '\n'), 9);
	play.picture("compare-ten-lines");
}

// The same warning must stand on the title, in the hall and in the cloud settings. The sign-in
// from the settings has to remove it from the hall without opening the scene anew.
PLAY(SaysThatNothingIsCopiedUntilThePlayerSignsIn) {
	play.open("Game"); // whose texts the title doesn't load
	const FarServer server;
	openTitle(play);
	play.waitFor("SignInSheet");
	play.wait(0.4);
	play.tap("SignInSheet/Panel/Close");
	play.wait(0.4);
	EXPECT_EQ(play.label("Account/Where"), "No copies until you sign in");
	play.picture("title-signed-out");
	startFromTheTitle(play);
	play.picture("hall-signed-out");
	play.tap("Bottom/NoCopies");
	play.wait(0.4);
	EXPECT_TRUE(play.label("GPG_SettingsPopup/Panel/Where").starts_with("Until you sign in at http"));
	play.picture("cloud-settings-signed-out");
	play.tap("GPG_SettingsPopup/Panel/SignIn");
	typePassword(play);
	play.tap("GPG_SettingsPopup/Panel/Close");
	play.wait(0.4);
	EXPECT_FALSE(play.sees("Bottom/NoCopies"));
}

PLAY_AFTER(LeavesTwoCopiesOnTheServer, TellsWhenTheGameOnThisComputerWasPlayedLast) {
	const FarServer server;
	auto elsewhere = Player::deserializePlayer(FarServer::store().saves.readSlot(FarServer::account()));
	elsewhere->garrison.overwriteLevel(13);
	elsewhere->m_saveTimeStamp = Clock::now().addDays(2);
	writeFromElsewhere(*elsewhere);
	// The local game was saved today and the copy is stamped two days ahead. With the clock three
	// days on, the local one is 3 days old and the copy one day, so the copy gets the colour of
	// the better side.
	play.setDate(Clock::now().addDays(3));
	signInFromTheHall(play);
	play.waitFor("CompareCloudSavePopup");
	EXPECT_NE(play.label("Local/Lines").find("Saved: <color=#FD9191FF>3d"), std::string::npos);
	EXPECT_NE(play.label("Copy/Lines").find("Saved: <color=#CCFF7AFF>"), std::string::npos);
	// Entering the hall has not made the local game any younger, as the label above shows. A real
	// change followed by a save does renew its time.
	Player::instance().garrison.add(RewardEnum::Wood, 1);
	Player::SaveNow();
	EXPECT_EQ(SavedGame::stateAsLeft().saveTimeStamp, Player::instance().m_saveTimeStamp) << "it was played just now";
}

PLAY_AFTER(LeavesTwoCopiesOnTheServer, SignsInAgainByItselfAndSaysMeanwhileThatNothingIsCopied) {
	FarServer server;
	// A session is issued in the store and placed where the game looks for its former one, so that
	// it can sign in without a password.
	const std::string token = FarServer::store().accounts.issue(server::Accounts::Token::Session, FarServer::account());
	Preferences::secrets().set("Session " + OnlineServer::address(), token);
	play.open("Game"); // whose texts the title doesn't load
	server.misbehave("/session", {"", "text/plain", 503});
	openTitle(play);
	play.open("Game");
	play.waitUntil("the reason", [&play] {
		return globalMessage(play) == "The server doesn't answer. No copies of your game are saved meanwhile.";
	});
	play.picture("no-copies");
	// At one try a minute, 130 seconds hold three at most. Together with the one on the title that
	// makes four.
	play.wait(130);
	EXPECT_LE(server.callsTo("/session").size(), 4) << "one call a minute";

	server.misbehave("");
	// The server works again but its answers are held, which keeps the next try under way long
	// enough to look at it and to tap into it.
	server.holdAnswersTo("/");
	play.waitUntil(
	    "the next try", [] { return GameServices::instance().isSigningIn(); }, 70);
	play.wait(0.1);
	EXPECT_TRUE(play.sees("NoCopies")) << "for as long as it may fail again";
	// Counted after the try has begun. The tap on Talk/SignIn must wait for that try's result and
	// not send a call of its own.
	const std::size_t calls = server.callsTo("/session").size();
	play.tap("Talk/SignIn");
	server.holdAnswersTo("");
	play.wait(0.5);
	EXPECT_TRUE(GPGManager::IsLoggedIn());
	EXPECT_EQ(server.callsTo("/session").size(), calls) << "who asks meanwhile joins that try";
	Player::instance().garrison.overwriteLevel(14);
	Player::Save(false);
	play.wait(0.5);
	EXPECT_EQ(levelInSlot(), 14);

	// A new password makes the session worthless, and trying again can't mend that. The message
	// therefore asks for the password, and the hall offers a button instead of opening the sheet
	// over the game.
	FarServer::store().accounts.setPassword(FarServer::name, "ten lives", server::Effort::ForRandomText);
	Player::Save(false);
	play.waitUntil("the other reason", [&play] {
		return globalMessage(play) ==
		       "The server asks for your password again. No copies of your game are saved meanwhile.";
	});
	EXPECT_FALSE(play.sees("SignInSheet")) << "nobody is interrupted";
	EXPECT_TRUE(play.sees("Talk/SignIn"));
}

// Tells declining from failing. A server that is away, a sheet closed after a failed try and a
// title that was left must not count as the player's wish to stay signed out, since the game would
// then stop asking.
PLAY(SignsInLaterWhenItCouldNotOnTheTitle) {
	FarServer server;
	play.open("Game"); // whose texts the title doesn't load
	server.misbehave("/session", {"", "text/plain", 503});
	openTitle(play);
	EXPECT_FALSE(server.callsTo("/session").empty());
	EXPECT_FALSE(GPGManager::staysSignedOut()) << "the player has declined nothing";

	server.misbehave("");
	openTitle(play);
	play.waitFor("SignInSheet");
	play.wait(0.4);
	server.misbehave("/session", {"", "text/plain", 503});
	play.tap("SignInSheet/Panel/Go");
	play.wait(0.2);
	EXPECT_EQ(play.label("Verdict"), "The server doesn't answer.");
	play.tap("SignInSheet/Panel/Close");
	EXPECT_FALSE(GPGManager::staysSignedOut()) << "there was nobody to decline";

	server.misbehave("");
	openTitle(play);
	play.waitFor("SignInSheet");
	play.open("Game"); // the title's question goes with the title
	EXPECT_FALSE(GPGManager::staysSignedOut()) << "nobody has closed it";
	signInFromTheHall(play);
	EXPECT_TRUE(GPGManager::IsLoggedIn());

	// After a sign-out the sheet still knows the name, but the password has to be typed again.
	GPGManager::signOut();
	play.open("Game");
	play.tap("Talk/SignIn");
	play.waitFor("SignInSheet");
	play.wait(0.4);
	play.picture("sign-in-again");
	EXPECT_EQ(play.label("SignInSheet/Panel/Name/View/Text"), FarServer::name);
	EXPECT_EQ(play.label("SignInSheet/Panel/Password/View/Text"), "");
}

PLAY_AFTER(LeavesTwoCopiesOnTheServer, AsksBeforeReplacingACopyThatCantBeRead) {
	const FarServer server;
	const std::string whole = FarServer::store().saves.readSlot(FarServer::account());
	// Half a document is no valid JSON, so the copy can't be compared. The errors that reading it
	// logs are announced before the sign-in, which is when the game first reads the slot.
	FarServer::store().saves.writeSlot(FarServer::account(), whole.substr(0, whole.size() / 2), 0, "");
	play.expectError("Player Exception");
	play.expectError("deserializePlayer returned null");
	signInFromTheHall(play);
	play.picture("unreadable-copy");
	play.tap("UnreadableCopyPopup/Panel/Yes");
	play.wait(0.3);
	// The computer is the one on which the garrison was played, so the level 12 that replaces the
	// damaged copy is the local game's.
	EXPECT_EQ(levelInSlot(), 12);
}

PLAY_AFTER(LeavesTwoCopiesOnTheServer, LeavesAnUnreadableCopyAndIsNotAskedInEachHall) {
	const FarServer server;
	FarServer::store().saves.writeSlot(FarServer::account(), "{", 0, "");
	play.expectError("Player Exception");
	play.expectError("deserializePlayer returned null");
	signInFromTheHall(play);
	play.waitFor("UnreadableCopyPopup");
	play.wait(0.4);
	play.tap("UnreadableCopyPopup/Panel/No");
	play.open("Game");
	play.wait(1);
	EXPECT_FALSE(play.sees("UnreadableCopyPopup"));
	// Compared as text, since "{" can't be turned into a player. The player said no, so it must
	// stay just as it was.
	EXPECT_EQ(FarServer::store().saves.readSlot(FarServer::account()), "{");
}

PLAY(SavesAndChecksTheCopyByHandWhateverTheServerDoes) {
	FarServer server;
	signInFromTheHall(play);
	openCloudSettings(play);
	Player::instance().garrison.overwriteLevel(7);
	EXPECT_EQ(saveByHand(play), "ONLINE");
	EXPECT_TRUE(checkByHand(play).starts_with("Garrison level 7"));
	EXPECT_TRUE(play.label("GPG_SettingsPopup/Panel/Where").starts_with("Signed in as Mildred at http"));
	play.picture("cloud-settings");

	// From here on the game has level 8 and the slot 7. As long as no save gets through, a check
	// can tell the two apart.
	Player::instance().garrison.overwriteLevel(8);
	// An error status, a web page from something in between, JSON that breaks off and 100 MiB of
	// blanks. For each of them saving and checking must end in a plain message.
	const server::Reply troubles[] = {{"oops", "text/plain", 500},
	                                  {"<html>Welcome to our hotel</html>", "text/html"},
	                                  {R"({"data": "{\"garr)"},
	                                  {std::string(100 << 20, ' ')}};
	for (const server::Reply& trouble : troubles) {
		server.misbehave("/slots/", trouble);
		EXPECT_EQ(saveByHand(play), "The copy could not be saved.") << trouble.body.substr(0, 20);
		EXPECT_EQ(checkByHand(play), "The server doesn't answer.") << trouble.body.substr(0, 20);
	}
	server.misbehave("");

	server.holdAnswersTo("/");
	checkByHand(play);
	play.wait(2);
	EXPECT_EQ(play.label("SignedIn/Status"), "Fetching... 2s");
	// The check has been waiting for 37 seconds by now and must have given up by itself, without
	// any answer.
	play.wait(35);
	EXPECT_EQ(play.label("SignedIn/Status"), "The server doesn't answer.");
	server.holdAnswersTo("");
	// Still 7: none of the failed saves has changed the slot.
	EXPECT_TRUE(checkByHand(play).starts_with("Garrison level 7"));

	// Both calls wait for the server, the save first. Once the answers are let go, the check must
	// find the 8 that the save has just written, and the label of the save has to be gone.
	server.holdAnswersTo("/");
	saveByHand(play);
	checkByHand(play);
	server.holdAnswersTo("");
	play.wait(0.5);
	EXPECT_EQ(play.label("SignedIn/Saved"), "") << "it would lie over what the slot holds";
	EXPECT_TRUE(play.label("SignedIn/Status").starts_with("Garrison level 8"));

	server.pass(std::chrono::days(91)); // the session ends
	play.tap("SignedIn/Buttons/Check");
	play.wait(0.2);
	// The check that met the ended session goes on after the password: its result is read below
	// without another tap on Check.
	play.tap("GPG_SettingsPopup/Panel/SignIn");
	typePassword(play);
	EXPECT_TRUE(play.label("SignedIn/Status").starts_with("Garrison level 8"));
	server.stop();
	EXPECT_EQ(saveByHand(play), "The copy could not be saved.");
	EXPECT_EQ(Player::instance().garrison.Level(), 8);
	play.tap("SignedIn/Buttons/SignOut");
	EXPECT_TRUE(GPGManager::staysSignedOut());
	EXPECT_TRUE(play.sees("Talk/SignIn"));
}

PLAY(TakesNoAnswerToAnUploadForAGameUnlessItIsOne) {
	FarServer server;
	signInFromTheHall(play);
	// The level 30 save is taken first, and then the running game drops to 2. An answer that was
	// wrongly taken for a game would thus look worth offering.
	Player::instance().garrison.overwriteLevel(30);
	const std::string better = Player::instance().getSave();
	Player::instance().garrison.overwriteLevel(2);
	play.expectError("Player Exception");
	play.expectError("ParseServerSaveData returned null");
	play.expectError("Error parsing upload response");

	struct Case {
		server::Reply reply;
		// Says whether the upload counts as delivered, which is apart from whether its answer
		// makes sense: "Welcome" is a success whose answer can't be read. Without a message, the
		// case expects nothing to be shown that could be compared.
		bool isSuccess;
		const char* message = nullptr;
	};
	// The better save appears with status 500, with 100 MiB of blanks behind it and cut in half,
	// and in none of these forms may it be offered. An empty answer or one without a game is an
	// ordinary success.
	const Case cases[] = {
	    {{"no\nerror: forged", "text/plain", 401}, false},
	    {{better, "application/json", 500}, false},
	    {{"", "text/plain", 307}, false},
	    {{better + std::string(100 << 20, ' ')}, false},
	    {{""}, true},
	    {{"[1]"}, true},
	    {{R"({"status": "error"})"}, true},
	    {{"\n<html>Welcome</html>"}, false},
	    {{"Welcome"}, true, "<color=red>Error: Server save data is corrupted</color>"},
	    {{Player::instance().getSave()}, true, "<color=green>Local save is up to date</color>"},
	    {{better.substr(0, better.size() / 2)}, true, "<color=red>Error: Server save data is corrupted</color>"}};
	play.wait(3); // the game looks at an answer while the player rests
	for (const Case& tried : cases) {
		SCOPED_TRACE(joined(tried.reply.status, ' ', tried.reply.body.substr(0, 20)));
		server.misbehave(uploadPath, tried.reply);
		// Starts with a text, so that an upload that never ran can't pass for a success, which is
		// told by an empty string.
		std::string error = "not sent";
		ServerSaveManager& uploads = ServerSaveManager::instance();
		uploads.start(uploads.UploadCurrentSave(error));
		play.wait(0.3);
		EXPECT_EQ(error.empty(), tried.isSuccess);
		EXPECT_FALSE(play.sees("CompareServerSavePopup"));
		if (!tried.message) continue;
		EXPECT_EQ(globalMessage(play), tried.message);
		// The loop variable refers into the array, so the difference of the addresses is the
		// index. The first picture is copy-answer-8.
		play.picture(joined("copy-answer-", &tried - cases));
		play.wait(6); // each message is read before the next one
	}
	EXPECT_EQ(Player::instance().garrison.Level(), 2);
	// The second line of the server's text is indented in the log, so it can't be mistaken for an
	// entry that the game wrote itself.
	EXPECT_TRUE(play.logged("Server response: no\n  error: forged"));
	EXPECT_FALSE(play.logged("_level")) << "nothing of a saved game belongs in the log";
}

// The answer to one account's upload holds a level 30 garrison and becomes known only when
// somebody else has signed in. It must not be offered to them, whether it had come before the
// change of accounts or comes after it.
PLAY_AFTER(LeavesTwoCopiesOnTheServer, OffersNoAccountsGarrisonToTheNextOne) {
	FarServer server;
	signInFromTheHall(play);
	Player other;
	other.garrison.overwriteLevel(30);
	ServerSaveManager& uploads = ServerSaveManager::instance();
	// Declared outside the loop because the upload goes on after start and writes its result here.
	std::string error;
	server.misbehave(uploadPath, {other.getSave()});
	// Nobody has looked at the first answer yet, since the player has only just come to rest.
	for (const bool isAnswerLate : {false, true}) {
		if (isAnswerLate) server.holdAnswersTo(uploadPath);
		uploads.start(uploads.UploadCurrentSave(error));
		play.wait(0.3);
		GPGManager::signOut();
		GPGManager::signInOrTell();
		typePassword(play, isAnswerLate ? "Quentin" : "Pia");
		server.holdAnswersTo("");
		play.wait(4);
		EXPECT_FALSE(play.sees("CompareServerSavePopup")) << isAnswerLate;
	}
}

PLAY_AFTER(LeavesTwoCopiesOnTheServer, CopiesOnByItselfWhateverStandsBetweenItAndTheServer) {
	FarServer server;
	signInFromTheHall(play);
	const std::string slot = "/slots/game_save_name";
	const auto saveAtLevel = [&play](int level) {
		Player::instance().garrison.overwriteLevel(level);
		Player::SaveNow();
		play.wait(0.5);
	};
	// A single 401 must be overcome by trying again. Two in a row, as further down, do sign the
	// player out, but the game then has to find its way back within 70 seconds without a password.
	server.misbehave(slot, {"who are you?", "text/plain", 401}, 1);
	saveAtLevel(13);
	EXPECT_TRUE(GPGManager::IsLoggedIn()) << "only a gateway didn't know the player";
	EXPECT_EQ(levelInSlot(), 13);

	server.misbehave(slot, {"who are you?", "text/plain", 401}, 2);
	saveAtLevel(15);
	EXPECT_FALSE(GPGManager::IsLoggedIn());
	waitLong(play, 70);
	EXPECT_EQ(levelInSlot(), 15) << "the player had to sign in";

	// The save at level 14 fails and no other follows. The game itself has to send it again within
	// about a minute.
	server.misbehave(slot, {"", "text/plain", 503});
	saveAtLevel(14);
	server.misbehave("");
	waitLong(play, 61);
	EXPECT_EQ(levelInSlot(), 14) << "without another save";

	for (const bool isSavedByHand : {false, true}) {
		// A gateway repeats what the slot held before another computer wrote to it.
		const std::string earlier = FarServer::store().saves.readSlot(FarServer::account());
		server.misbehave("GET " + slot,
		                 {nlohmann::json{{"data", earlier}, {"version", server::Saves::versionOf(earlier)}}.dump()});
		// The added line break changes the slot's version but not the garrison in it. The gateway
		// goes on telling the earlier version, so the game's saves are refused and reading the
		// slot again doesn't help.
		FarServer::store().saves.writeSlot(FarServer::account(), earlier + '\n', 0, "");
		const std::size_t before = server.callsTo(slot).size();
		const int level = levelInSlot() + 1;
		saveAtLevel(level);
		play.wait(4); // it is compared only while the player rests
		waitLong(play, 110);
		// While it can't succeed, the game may call the slot six times at most in nearly two
		// minutes, and the hall must say that no copies are made.
		EXPECT_LE(server.callsTo(slot).size() - before, 6);
		EXPECT_TRUE(play.sees("NoCopies"));
		server.misbehave("");
		// Once the gateway is gone, the first round waits for the game to recover alone, and the
		// second saves by hand. Both must end with the new level in the slot and without the
		// warning.
		if (isSavedByHand) {
			openCloudSettings(play);
			EXPECT_EQ(saveByHand(play), "ONLINE");
			play.press(Key::Escape);
			play.wait(0.4);
			play.press(Key::Escape);
			play.wait(0.4);
		} else {
			waitLong(play, 200);
		}
		EXPECT_EQ(levelInSlot(), level);
		EXPECT_FALSE(play.sees("NoCopies")) << isSavedByHand;
	}
}

PLAY_AFTER(LeavesTwoCopiesOnTheServer, LeavesWhoeverTypesAPasswordSignedInWhenTheFormerSessionIsFoundLate) {
	FarServer server;
	signInFromTheHall(play);
	FarServer::store().accounts.setPassword("Quentin", FarServer::password, server::Effort::ForRandomText);
	// Two refusals end the session, and the game tries to restore it by itself. That try is then
	// held at GET /session while somebody else signs in with a password.
	server.misbehave("/slots/", {"who are you?", "text/plain", 401}, 2);
	Player::SaveNow();
	play.wait(0.5);
	server.holdAnswersTo("GET /session");
	GameServices& services = GameServices::instance();
	play.waitUntil(
	    "the next try", [&services] { return services.isSigningIn(); }, 70);
	services.start(services.submit("Quentin", FarServer::password, false));
	play.waitUntil("the sign-in", [&services] { return services.isAuthenticated(); });
	// The answer for the former session comes only now. It must not put the former account back in
	// place of Quentin's.
	server.holdAnswersTo("");
	play.wait(0.5);
	EXPECT_EQ(services.accountName(), "Quentin");
}

PLAY(BeginsAGameWithoutAServer) {
	play.open("Game");
	Player::instance().garrison.overwriteLevel(12);
	Player::SaveNow();
}

PLAY_AFTER(BeginsAGameWithoutAServer, KeepsItsCopyOnThisComputerAndSaysSo) {
	openTitle(play);
	EXPECT_EQ(play.label("Account/Where"), "Copies stay on this computer");
	startFromTheTitle(play);
	// Reads the store in the game's own data folder directly, since no far server takes part: the
	// copy must lie there.
	const auto slot = server::Store(Files::dataFolder() / "server").database.text("SELECT data FROM slots", {});
	EXPECT_EQ(levelIn(slot.value()), 12);
	EXPECT_FALSE(play.sees("Talk/SignIn"));
}

// While the title stands open, the player copies the old folder, or a sync tool brings another computer's.
PLAY_AFTER(KeepsItsCopyOnThisComputerAndSaysSo, FindsTheCopiesInAnotherStoreThatIsPutInPlaceOfItsOwn) {
	openTitle(play);
	Player::instance().garrison.overwriteLevel(96);
	Player::SaveNow();
	play.tap("Account/Recover");
	// The first round copies the other store over the present file, and the second moves another
	// file into its place. The game has to notice both while it is running.
	for (const bool isRenamed : {false, true}) {
		play.wait(0.4);
		play.tap("Buttons/Load");
		play.waitFor("Buttons/Use");

		const auto elsewhere = Files::dataFolder() / "elsewhere", here = Files::dataFolder() / "server";
		{
			// The inner block closes the store before its file is copied or moved. In the second
			// round the same folder is opened again, since a copy leaves its source there.
			server::Store store(elsewhere);
			Player player;
			player.garrison.overwriteLevel(isRenamed ? 41 : 40);
			const auto account =
			    store.accounts.setPassword(OnlineServer::ownName, "of another start", server::Effort::ForRandomText);
			store.saves.writeSlot(account, player.getSave(), 0, "");
		}
		const auto from = server::Store::fileIn(elsewhere), to = server::Store::fileIn(here);
		if (isRenamed)
			std::filesystem::rename(from, to);
		else
			std::filesystem::copy_file(from, to, std::filesystem::copy_options::overwrite_existing);

		play.tap("Buttons/Load");
		play.waitFor("Buttons/SignIn");
		play.wait(0.4);
		play.tap("Buttons/SignIn");
		play.waitFor("Buttons/Load");
		play.wait(0.4);
		play.tap("Buttons/Load");
		play.waitFor("Buttons/Use");
		// Level 40 comes from the copied store and 41 from the moved one, so the rounds can't be
		// confused with each other or with the former 12.
		EXPECT_NE(play.label("Panel/Status").find(isRenamed ? "41" : "40"), std::string::npos);
	}
}

PLAY_AFTER(BeginsAGameWithoutAServer, PlaysOnWhileItsServerIsAway) {
	// The server is stopped as soon as it has been made. The sign-in must fail with a message, and
	// Play must still lead to the hall.
	FarServer().stop();
	openTitle(play);
	play.tap("Account/SignIn");
	play.wait(0.2);
	EXPECT_EQ(globalMessage(play), "The server doesn't answer.");
	startFromTheTitle(play);
}

PLAY_AFTER(KeepsItsCopyOnThisComputerAndSaysSo, AsksBeforeACopyTakesTheGamesPlaceOnTheTitle) {
	openTitle(play);
	Player::instance().garrison.overwriteLevel(96);
	Player::SaveNow();
	play.tap("Account/Recover");
	play.wait(0.4);
	EXPECT_FALSE(play.sees("Buttons/Kept")) << "no game has lost its place yet";
	play.tap("Buttons/Load");
	play.waitFor("Buttons/Use");
	// On a computer without a game of its own, Use leads straight to the garrison. Here a level 96
	// game would be lost, so a comparison has to come first.
	play.tap("Buttons/Use");
	play.waitFor("CompareCloudSavePopup");
	EXPECT_NE(play.label("Local/Lines").find("Garrison level <color=#CCFF7AFF>96</color>"), std::string::npos);
	play.wait(0.4);
	play.picture("compare-on-the-title");
	choose(play, "Panel/Copy");
	play.waitUntil(
	    "the hall", [] { return Scenes::activeName() == "Game"; }, 30);
	EXPECT_EQ(Player::instance().garrison.Level(), 12);
}

PLAY_AFTER(AsksBeforeACopyTakesTheGamesPlaceOnTheTitle, GivesBackTheGameThatACopyHasReplaced) {
	openTitle(play);
	playFormerGame(play);
	EXPECT_EQ(Player::instance().garrison.Level(), 96);
	EXPECT_FALSE(play.sees("CompareCloudSavePopup")) << "the copy is an earlier state of it";
}

// Each has a garrison of their own and plays it here in turn. Pia's began as a copy of Mildred's.
PLAY(LosesNobodysGarrisonWhereThreePeopleShareAComputer) {
	FarServer server;
	enterHallAfterLessons(play);
	struct Person {
		const char* name;
		int level, daysOfPlay;
	};
	const Person people[] = {{FarServer::name, 12, 9}, {"Quentin", 20, 14}, {"Pia", 7, 9}};
	server::Store& store = FarServer::store();
	// Taken once for everybody, so that two people with nine days of play have exactly the same
	// start. By that mark alone their garrisons can't be told apart.
	const DateTime now = Clock::now();
	for (const auto& [name, level, daysOfPlay] : people) {
		Player own;
		own.m_startTime = now.addDays(-daysOfPlay);
		own.tutManager.m_isTutorial = false;
		own.garrison.overwriteLevel(level);
		own.m_history.open("");
		own.m_history.count(own.getSave());
		store.saves.writeSlot(store.accounts.setPassword(name, FarServer::password, server::Effort::ForRandomText),
		                      own.getSave(), 0, "");
	}
	for (const bool isServerAwayAtFirst : {false, true}) {
		for (const Person& person : people) {
			SCOPED_TRACE(person.name);
			GPGManager::signOut();
			// The sign-in works, but the slot can't be read. The save that follows still holds the
			// garrison of whoever played before, and it must not end up in this person's slot once
			// the server is back.
			if (isServerAwayAtFirst) server.misbehave("/slots/", {"", "text/plain", 503});
			GPGManager::signInOrTell();
			typePassword(play, person.name);
			Player::SaveNow();
			play.wait(1);
			server.misbehave("");
			play.waitUntil(
			    "the question", [&play] { return play.sees("CompareCloudSavePopup"); }, 90);
			takeGarrisonOfLevel(play, person.level);
			// Looks at the slots of all three after each change, since a mix-up could hit somebody
			// who isn't playing at the moment.
			for (const Person& each : people)
				EXPECT_EQ(levelIn(store.saves.readSlot(*store.accounts.find(each.name))), each.level) << each.name;
		}
	}
}

PLAY_AFTER(LeavesTwoCopiesOnTheServer, GoesOnSignedOutAndMakesWayForSomebodyElse) {
	const FarServer server;
	server::Store& store = FarServer::store();
	Player other;
	other.m_startTime = Clock::now().addDays(-14);
	other.tutManager.m_isTutorial = false;
	other.garrison.overwriteLevel(20);
	other.sessionCount = 9;
	store.saves.writeSlot(store.accounts.setPassword("Quentin", FarServer::password, server::Effort::ForRandomText),
	                      other.getSave(), 0, "");

	enterHallAfterLessons(play);
	// Goes on from 12 to 14 with nobody signed in, so the slot doesn't learn of it. When Quentin's
	// garrison takes over, this state has to be kept on the computer, and the plays that follow
	// look for it.
	Player::instance().garrison.overwriteLevel(14); // signed out
	Player::SaveNow();
	signInFromTheHall(play, "Quentin");
	play.waitFor("CompareCloudSavePopup");
	takeGarrisonOfLevel(play, 20);
	EXPECT_EQ(levelInSlot(), 12);
	GPGManager::signOut();
}

PLAY_AFTER(GoesOnSignedOutAndMakesWayForSomebodyElse, OffersTheStateInWhichAGarrisonWasLeftHere) {
	const FarServer server;
	signInFromTheHall(play);
	// The slot has 12, but the garrison was left here at 14. The kept state is the one to be
	// offered, in the popup for replaced games.
	play.waitFor("CompareReplacedSavePopup");
	play.wait(0.4);
	play.picture("compare-with-later-state");
	takeGarrisonOfLevel(play, 14);
	expectTheSlotsOwnStateToBeKept();
}

PLAY_AFTER(GoesOnSignedOutAndMakesWayForSomebodyElse, OffersThatStateOnTheTitleToo) {
	const FarServer server;
	openTitle(play);
	play.tap("Account/Recover");
	play.wait(0.4);
	play.tap("Panel/Buttons/SignIn");
	typePassword(play);
	play.tap("Buttons/Load");
	play.waitFor("Buttons/Use");
	// The page names the kept level 14 and not the slot's 12, so the player sees before
	// Buttons/Use which state would come.
	EXPECT_TRUE(play.label("Panel/Status").starts_with("Garrison level 14\n"));
	play.picture("recover-later-state");
	play.tap("Buttons/Use");
	play.waitFor("CompareReplacedSavePopup");
	takeGarrisonOfLevel(play, 14);
	expectTheSlotsOwnStateToBeKept();
}

// It was chosen there, and a sync tool brings it by itself.
PLAY_AFTER(LeavesTwoCopiesOnTheServer, AsksBeforeAnotherComputersGarrisonTakesTheAccountsPlace) {
	const FarServer server;
	signInFromTheHall(play);
	SaveNotices::instance();
	play.wait(1);
	const auto another = Player::deserializePlayer(Preferences::instance().text("save"));
	// Another start and a fresh history turn the copy into a different garrison. It is then marked
	// as having taken the place of the one in play, and only after that counted and written, so
	// that the file holds the final state.
	another->m_startTime = another->m_startTime.addDays(-1);
	another->m_history = {};
	another->m_history.open("");
	another->garrison.overwriteLevel(40);
	another->takePlaceOf(Player::instance());
	another->m_history.count(another->getSave());
	KeyedValues file;
	file.set("save", another->getSave());
	Files::write(Files::dataFolder() / "preferences.json", file.document());
	play.moveBy({9, 0}); // somebody is there
	// The computer goes over to the new garrison without a question. The account doesn't: its slot
	// must keep 12 until the player has answered.
	play.waitUntil("that garrison", [] { return Player::isLoaded && Player::instance().garrison.Level() == 40; });
	play.waitFor("CompareCloudSavePopup", 30);
	EXPECT_EQ(levelInSlot(), 12);
}

// Two computers and one garrison.

PLAY(PlaysOnOneComputer) {
	// Each of the two computers keeps its own state under its name, so sitting down at "one" again
	// later finds the game as it was left there.
	sitDownAt("one");
	const FarServer server;
	signInFromTheHall(play);
	Player::instance().garrison.overwriteLevel(12);
	Player::Save(false);
	play.wait(0.3);
}

PLAY_AFTER(PlaysOnOneComputer, FetchesTheGarrisonOnTheOther) {
	sitDownAt("other");
	const FarServer server;
	signInFromTheHall(play);
	choose(play, "Panel/Copy");
	play.waitUntil("the garrison", [] { return Player::isLoaded && Player::instance().garrison.Level() == 12; });
	play.waitFor("Talk/Chat");
	// A minute in the hall without any change. It must not make this state look later than the one
	// on the first computer, which the next play checks.
	play.wait(60); // and only looks around
	play.quit();
}

PLAY_AFTER(FetchesTheGarrisonOnTheOther, IsNotAskedAfterOnlyLookingIntoTheOther) {
	sitDownAt("one");
	const FarServer server;
	signInFromTheHall(play);
	waitForNextUploadCheck(play);
	EXPECT_FALSE(play.sees("CompareCloudSavePopup") || play.sees("CompareServerSavePopup"));
	// Bought shortly before quitting. The other computer doesn't know of this week, and the plays
	// that follow depend on it.
	Player::instance().subscriptions.AddNewSubscription(7, TheRedeemer::Sub_DoubleGoldDoubleExp_Weekly);
	play.wait(0.3);
	play.quit();
}

// As many saves as one likes make no state the later one.
PLAY_AFTER(IsNotAskedAfterOnlyLookingIntoTheOther, LosesNoWeekThatWasBoughtOnTheOther) {
	sitDownAt("other");
	const FarServer server;
	enterHallAfterLessons(play);
	// One save point and a little wood make the state without the week look played as well. The
	// game must ask and not settle it by such numbers.
	Player::instance().totalSavePoints = 1;
	Player::instance().garrison.add(RewardEnum::Wood, 1);
	Player::SaveNow();
	signInFromTheHall(play);
	play.waitFor("CompareCloudSavePopup");
	play.wait(0.4);
	play.tap("Panel/Copy");
	play.tap("Panel/Select");
	play.wait(0.3);
	play.picture("compare-paid-week");
	EXPECT_NE(play.label("Copy/Lines").find("Golden Week, days left: <color=#CCFF7AFF>7</color>"), std::string::npos);
	play.tap("Panel/Copy");
	choose(play, "Panel/Local"); // the wrong one
	play.wait(1);
	play.quit();
}

PLAY_AFTER(LosesNoWeekThatWasBoughtOnTheOther, BringsTheWeekBackAndIsNotAskedAboutTheGameJustGivenUp) {
	sitDownAt("other");
	const FarServer server;
	openTitle(play);
	typePassword(play);
	// The copy with the week had made way for the local game and now comes back as the latest
	// former game. The slot must get it too, and the game just given up must not raise a question.
	playFormerGame(play);
	EXPECT_TRUE(Player::instance().subscriptions.HasSubscription(TheRedeemer::Sub_DoubleGoldDoubleExp_Weekly));
	waitForNextUploadCheck(play);
	EXPECT_FALSE(play.sees("CompareCloudSavePopup") || play.sees("CompareServerSavePopup"));
	EXPECT_TRUE(ServerSaveData::read(FarServer::store().saves.readSlot(FarServer::account()))->goldenDays > 0);
}

PLAY(EarnsASeasonsPrizeOnOneComputer) {
	play.setDate(DateTime(2027, 2, 24, 12));
	const FarServer server;
	signInFromTheHall(play);
	// Fulfils every mission of the season's present step, so that its prize is earned. The next
	// play looks for that prize in a state that knows nothing of it.
	for (const TutorialMission& mission : PassTrack().step()->missions)
		Player::instance().specialMissionManager.setMissionAmount(mission.m_id, mission.m_amount, {});
	Player::SaveNow();
	play.wait(0.5);
}

// An older game has gone on elsewhere, and dropped what it doesn't know.
PLAY_AFTER(EarnsASeasonsPrizeOnOneComputer, IsPaidThePrizeInAnOlderGamesStateThatIsChosen) {
	play.setDate(DateTime(2027, 2, 27, 12));
	FarServer server;
	auto elsewhere = Player::deserializePlayer(FarServer::store().saves.readSlot(FarServer::account()));
	elsewhere->garrison.overwriteLevel(13);
	elsewhere->m_seasons.clear();
	elsewhere->specialMissionManager.ResetCurrentMissionGroup();
	elsewhere->QuestM.m_currentEventName.clear();
	// Read before the state goes to the server, as the measure for the prize: the chosen game must
	// end up with 2000 more than this.
	const int gold = elsewhere->garrison.Gold();
	writeFromElsewhere(*elsewhere);

	openTitle(play);
	typePassword(play);
	// The answers are held while the hall opens, so the game starts with its own state and learns
	// of the other one only later.
	server.holdAnswersTo("/");
	startFromTheTitle(play);
	play.wait(10);
	server.holdAnswersTo("");
	play.waitFor("CompareCloudSavePopup", 90);
	choose(play, "Panel/Copy");
	play.waitUntil("the later state", [] { return Player::isLoaded && Player::instance().garrison.Level() == 13; });
	play.waitUntil(
	    "the hall", [] { return Scenes::activeName() == "Game"; }, 30);
	closeFirstWindows(play);
	EXPECT_EQ(Player::instance().garrison.Gold(), gold + 2000);
}

PLAY_AFTER(PlaysOnOneComputer, AsksWhenTheOtherHasWrittenToTheSlotMeanwhile) {
	sitDownAt("one");
	const FarServer server;
	signInFromTheHall(play);
	play.wait(0.5);
	auto elsewhere = Player::deserializePlayer(FarServer::store().saves.readSlot(FarServer::account()));
	elsewhere->garrison.overwriteLevel(13);
	writeFromElsewhere(*elsewhere);

	// The game still takes the slot for what it was before the other computer wrote to it. Its
	// save must therefore be refused, and so must the second one waiting behind it, or the level
	// 13 would be lost.
	Player::instance().garrison.add(RewardEnum::Wood, 1);
	Player::SaveNow();
	Player::SaveNow(); // waits while the first one is refused
	play.waitFor("CompareCloudSavePopup");
	EXPECT_EQ(levelInSlot(), 13);
	choose(play, "Panel/Copy");
	play.waitUntil("the later state", [] { return Player::isLoaded && Player::instance().garrison.Level() == 13; });
}
