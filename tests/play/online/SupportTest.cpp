/*
 * Checks how support mends a game from afar. GrantList reads a text of entries parted by "|" and
 * applies it to the Player, SupportCase applies a whole repair of one kind, and the played tests
 * enter codes in the console as a player would. Those codes are made straight in FarServer's
 * store, and the outcome is read from the status line, the Player and the saved text. Within a
 * played test the steps build on each other: gems counted at the start, a console once unlocked
 * and the server's trouble settings all carry over to later steps. The last two tests deal with
 * copied ids and withdrawn consent.
 */
#include "core/Player.h"
#include "core/save/ServerSaveData.h"
#include "core/settings/GDPRManager.h"
#include "engine/application/Platform.h"
#include "engine/data/Preferences.h"
#include "engine/scene/Scenes.h"
#include "heroes/CatTypeDatabase.h"
#include "online/support/GrantList.h"
#include "online/support/SupportCase.h"
#include "serve/Grants.h"
#include "services/online/HostedAuth.h"
#include "tests/GameTest.h"
#include "tests/play/EnterHall.h"
#include "tests/play/online/FarServer.h"

namespace {
std::string codeFor(const std::string& kind, const std::string& text = "") {
	return FarServer::store().support.make(kind, text, server::SupportCases::Use::Once);
}

void tapVersion(Play& play, const char* version, int times) {
	for (; times > 0; --times) play.tap(version);
}

void openGameSettings(Play& play) {
	play.press(Key::O);
	play.wait(0.4);
	play.tap("Topics/Game");
}

void openConsole(Play& play) {
	openGameSettings(play);
	// Ten taps must not bring up the entry, and the eleventh must. Later calls in the same game
	// may find it there already and skip the taps.
	if (!play.sees("Version/Support")) {
		tapVersion(play, "Rows/Version", 10);
		EXPECT_FALSE(play.sees("Version/Support"));
		tapVersion(play, "Rows/Version", 1);
	}
	play.tap("Version/Support");
	play.wait(0.4);
}

void enterCode(Play& play, const std::string& code) {
	typeAnew(play, "Panel/Code", code);
	play.tap("Panel/Enter");
	play.wait(0.2);
}

void waitForTheHallAnew(Play& play) {
	// The scene's name alone could be true at once, since the console was opened over the hall;
	// the menu has to be gone as well.
	play.waitUntil("the hall", [&play] { return Scenes::activeName() == "Game" && !play.sees("SystemMenu"); });
	play.wait(2);
}

void leaveSettings(Play& play) {
	play.wait(0.4);
	play.press(Key::Escape);
	play.wait(0.4);
}

class GrantListTest : public GameTest {};
} // namespace

TEST_F(GrantListTest, GrantsEveryKind) {
	// Boosters add up, 3 - 1 = 2, while "Unheard:of" and the valueless "Lonely" are passed over
	// without spoiling the known entries beside them.
	GrantList::parse(
	    "Currency:Gold:40|MightyLevel:4|ZenLevel:5|WhiskersLevel:6|LevelBoosters:3|LevelBoosters:-1|Cat:knight_common|"
	    "VIPTokens:20|VIPTickets:3|BoxOutfit:hat|Alchemy:pet_owl|Challenge:brew|CalendarDay:9|FortressLimit:40|"
	    "GuildLevel:17|ReputationItem:cape|ShopItem:bed|ReferredUsers:2|Unheard:of|Lonely\n")
	    ->apply();
	Player& player = Player::instance();
	GarrsionData& own = player.garrison;
	EXPECT_EQ((std::vector{own.Gold(), own.MightyLevel(), own.ZenLevel(), own.WhiskersLevel(), own.LevelBooster(),
	                       player.vipManager.tokens(), player.vipManager.daysRemaining(), player.m_currCalDay,
	                       own.Fortress_Limit(), own.Level(), own.unclaimedLevels, player.m_referredUserTokens}),
	          (std::vector{40, 4, 5, 6, 2, 20, 3, 9, 40, 17, 0, 2}));
	EXPECT_TRUE(player.cats.isCatCollected("knight_common") && own.hasMadeAnyPurchase &&
	            own.hasUnlockedBoxOutfit("hat") && own.hasUnlockedAlchemyOutfit("owl") &&
	            own.hasCraftedFormula("brew") && own.hasClaimedReputationReward("cape") && own.hasBought("bed"));
}

TEST_F(GrantListTest, LosesNothingWhereTheStoresAreFull) {
	GarrsionData& own = Player::instance().garrison;
	// What no longer fits may turn up as bought tokens, so these are counted along with the kind
	// itself. The sum has to grow by exactly the 7 granted, wherever they land.
	const auto held = [&own](RewardEnum kind) {
		return own.amount(kind) + own.BoughtWhiskersTokens() + own.BoughtMightyTokens() + own.BoughtZenTokens();
	};
	for (const auto& [name, value] : enumNames(RewardEnum::Gem).all()) {
		const auto kind = static_cast<RewardEnum>(value);
		// A kind without a limit has no full store to test, and adding 7 to the largest int would
		// overflow.
		if (!GarrsionData::counts(kind) || own.capacity(kind) == std::numeric_limits<int>::max()) continue;
		own.setAmount(kind, own.capacity(kind));
		const int before = held(kind);
		GrantList::parse(joined("Currency:", name, ":7"))->apply();
		EXPECT_EQ(held(kind), before + 7) << name;
	}
}

TEST_F(GrantListTest, RefusesTheWholeListForOneWrongEntry) {
	// Each wrong entry follows a good one, so a parser that stopped at the fault and kept the gold
	// would be caught. Among them are a missing amount, a letter after the number, a negative
	// level and a number beyond the range of int.
	for (const char* wrong : {"Currency:Gem", "Currency:Jem:1", "Currency:CatOutfit:1", "Currency:Gem:1x",
	                          "GuildLevel:-1", "VIPTokens:99999999999", "Cat:nobody_common"}) {
		EXPECT_FALSE(GrantList::parse(joined("Currency:Gold:1|", wrong))) << wrong;
	}
	// An unknown kind is passed over beside known ones, but a list with nothing else in it is
	// refused.
	EXPECT_FALSE(GrantList::parse("Curency:Gem:50")) << "nothing would be granted";
}

// The keeper's program has lists of its own.
TEST_F(GrantListTest, TheKeeperMayGrantWhatTheGameTakes) {
	std::vector<std::string> grants;
	for (const auto& [currency, value] : enumNames(RewardEnum::Gem).all())
		grants.push_back(joined("Currency:", currency, ":-5"));
	// Many of these pairs name no hero that exists, which is intended: the two sides have to agree
	// on the wrong names as well as on the right ones.
	for (const std::string& hero : CatTypeDatabase::instance().getBaseTypes()) {
		for (const char* rank : {"", "_common", "_common1", "_rare", "_rare1", "_epic", "_epic1"})
			grants.push_back(joined("Cat:", hero, rank));
	}
	for (const char* look : {"knight_corsair", "knight_nothing", ""}) grants.push_back(joined("Cat:", look));
	for (const char* kind :
	     {"VIPTokens", "VIPTickets", "LevelBoosters", "ReferredUsers", "IAPCatBuff", "GuildLevel", "MightyLevel",
	      "ZenLevel", "WhiskersLevel", "StoryProgress", "CalendarDay", "FortressLimit", "BoxOutfit", "Alchemy",
	      "Challenge", "ReputationItem", "ShopItem", "Unheard"})
		grants.push_back(joined(kind, ":5"));
	for (const std::string& grant : grants) {
		// The game reports a wrong grant by an empty result, the keeper's program by throwing.
		// Both directions are compared, so a kind added on one side alone fails here.
		if (GrantList::parse(grant))
			EXPECT_NO_THROW(Grants::check(grant));
		else
			EXPECT_ANY_THROW(Grants::check(grant)) << grant;
	}
}

// Or another computer would go on with its earlier state unasked.
TEST_F(GrantListTest, EachRepairMakesALaterState) {
	using enum SupportCase::Kind;
	Player::instance().cats.addFirstHeroes();
	Player::SaveNow();
	// Taken before the repairs and put back by the last of them, so even a game with an older
	// content has to count as a later state.
	const std::string sent = Player::instance().getSave();
	const std::pair<SupportCase::Kind, std::string> repairs[] = {
	    {Redeem, "CalendarDay:9"}, {PassReset, "passReset:Winter_2026"}, {Save, sent}};
	for (const auto& [kind, text] : repairs) {
		const ServerSaveData before = ServerSaveData::of(Player::instance());
		ASSERT_TRUE(SupportCase::apply(kind, text));
		// Read from the preferences and not from the Player, so the repair must have been saved as
		// well as applied.
		const ServerSaveData after = ServerSaveData::read(Preferences::instance().text("save")).value();
		EXPECT_FALSE(after.isEarlierStateOf(before));
		// Either the new state follows from the old one, or their histories have parted and the
		// new one wins.
		EXPECT_TRUE(before.isEarlierStateOf(after) || after.history.isPreferredTo(before.history));
	}
	Player::SetIsSaving(false);
}

PLAY(RepairsAGameByEachKindOfCode) {
	FarServer server;
	enterHallAfterLessons(play);
	const int gems = Player::instance().garrison.Gems();
	Player::instance().garrison.overwriteLevel(21);
	// Kept at level 21 while the running game goes back to 2, so that the save code at the very
	// end makes a visible difference.
	const std::string otherGame = Player::instance().getSave();
	Player::instance().garrison.overwriteLevel(2);
	Player::SaveNow();

	openConsole(play);
	play.tap("Send/Switch");
	enterCode(play, "GUESS_redeem");
	EXPECT_EQ(play.label("Panel/Status"), "That code is unknown, or used up.");
	// The switch for sending the game along is on, yet nothing may be uploaded for a code that the
	// server doesn't know.
	EXPECT_TRUE(server.callsTo("/support/upload").empty());
	play.picture("support");
	// A page from something else in the server's place must read as no answer, not as an unknown
	// code.
	server.misbehave("/support/", {"<html>Not found</html>", "text/html"});
	enterCode(play, "GUESS_save");
	EXPECT_EQ(play.label("Panel/Status"), "The server doesn't answer.");
	server.misbehave("/support/", {"too often; try again later", "text/plain", 429});
	enterCode(play, "GUESS_save");
	EXPECT_EQ(play.label("Panel/Status"), "Too many tries. Wait a few minutes.");
	play.picture("support-too-often");
	server.misbehave("");
	// Both codes are known to the server, but their content is faulty. The 9 gems before the wrong
	// cat must not come either: the later count is exactly 50 above the first.
	for (const std::string& faulty : {codeFor("redeem", "Currency:Gem:9|Cat:nobody"), codeFor("save", "{}")}) {
		enterCode(play, faulty);
		EXPECT_EQ(play.label("Panel/Status"), "Something is wrong with that code. Nothing was changed.");
	}

	const std::string gift = codeFor("redeem", "Currency:Gem:50");
	server.pass(std::chrono::minutes(5)); // or these would be too many tries
	// The server carries out each of these lookups and only the answer is cut short. The code may
	// be used once, but it must survive all four, for it still brings its gems further down.
	for (const std::size_t length : {0, 1, 15, 16}) {
		server.cutAnswersTo("/support/lookup", length);
		enterCode(play, gift);
		EXPECT_EQ(play.label("Panel/Status"), "The server doesn't answer.") << length;
	}
	server.misbehave("");
	enterCode(play, codeFor("time")); // after which the first one still brings its gems
	leaveSettings(play);
	openConsole(play);
	play.tap("Send/Switch");
	server.pass(std::chrono::minutes(5));
	// Each request now reaches the server twice and the game sees the second answer, so a code for
	// one use must not count as used up by its own repetition. This stays on until the end of the
	// test.
	server.isAskedTwice = true;
	// Spaces, a hyphen and a full stop around the letters must not matter.
	enterCode(play, " " + gift.substr(0, 6) + "-" + gift.substr(6) + ".");
	waitForTheHallAnew(play);
	EXPECT_FALSE(globalMessage(play).starts_with("Your saved game wasn't kept"));
	EXPECT_EQ(Player::instance().garrison.Gems(), gems + 50);
	// The game that was sent along is the one from before the repair, so it holds the old number
	// of gems and not 50 more.
	EXPECT_EQ(Player::deserializePlayer(FarServer::store().support.sentSave(gift).value())->garrison.Gems(), gems);

	Player::instance().m_AlchemyFinishTime = Clock::now().addDays(400);
	const std::string time = FarServer::store().support.make("time", "", server::SupportCases::Use::ByEveryone);
	openConsole(play);
	enterCode(play, time);
	EXPECT_EQ(play.label("Panel/Status"), "Sign in first: this code works once for each account.");
	signInFromTheHall(play);
	EXPECT_FALSE(HostedAuth::instance().userId().empty());
	// Set just before the code is entered; if the courier were unclaimed already, the check below
	// would prove nothing.
	Player::instance().dailyqManager.owlCourierClaimed = true;
	openConsole(play);
	enterCode(play, time);
	leaveSettings(play);
	EXPECT_LE(Player::instance().m_AlchemyFinishTime, Clock::now());
	EXPECT_FALSE(Player::instance().dailyqManager.owlCourierClaimed) << "the day begins anew";
	EXPECT_FALSE(FarServer::store().support.sentSave(time)) << "the player didn't say so";

	openGameSettings(play);
	play.tap("Ids/Choose");
	play.wait(0.4);
	play.picture("ids-signed-in");
	play.tap("Buttons/Copy");
	EXPECT_TRUE(Platform::clipboard().ends_with("Name:      Mildred\n")) << "which the keeper's commands take";
	play.press(Key::Escape);
	leaveSettings(play);

	// Gives the reset something to take away.
	Player::instance().specialMissionManager.m_completedSpecialMissionGroups = {"Winter_2026"};
	openConsole(play);
	enterCode(play, codeFor("passReset", "Winter_2026"));
	leaveSettings(play);
	EXPECT_TRUE(Player::instance().specialMissionManager.m_completedSpecialMissionGroups.empty());

	const std::string shared = FarServer::store().support.make("time", "", server::SupportCases::Use::ByEveryone);
	// A game already lies with this code, so the player's own isn't kept, and the game has to say
	// so.
	FarServer::store().support.attachSave(shared, "another player's");
	openConsole(play);
	play.tap("Send/Switch");
	enterCode(play, shared);
	play.wait(2);
	EXPECT_TRUE(globalMessage(play).starts_with("Your saved game wasn't kept")) << globalMessage(play);
	play.picture("support-not-kept");
	leaveSettings(play);

	openConsole(play);
	enterCode(play, codeFor("save", otherGame));
	waitForTheHallAnew(play);
	EXPECT_EQ(Player::instance().garrison.Level(), 21);
}

PLAY(GivesWhatACodeBringsToTheGarrisonThatArrivesMeanwhile) {
	FarServer server;
	enterHallAfterLessons(play);
	const int gems = Player::instance().garrison.Gems();
	openConsole(play);
	server.holdAnswersTo("/support/lookup");
	enterCode(play, codeFor("redeem", "Currency:Gem:50"));
	// The garrison is replaced while the answer is held back. Gems given to the one that was there
	// when the code was entered would be lost.
	ASSERT_TRUE(Player::CreateNewSave(Player::instance().getSave()));
	server.holdAnswersTo("");
	waitForTheHallAnew(play);
	EXPECT_EQ(Player::instance().garrison.Gems(), gems + 50);
	// The saved text is checked too, or the gems could be there until the next start and then be
	// gone.
	EXPECT_EQ(Player::deserializePlayer(Preferences::instance().text("save"))->garrison.Gems(), gems + 50);
}

PLAY(TakesAWholeGameFromSupportOnTheTitle) {
	const FarServer server;
	// With consent, age and the earlier sign-out settled, the title shows its Play button and no
	// sign-in sheet.
	GDPRManager::setHasConfirmedGDPR(true);
	GDPRManager::setGdprAge(30);
	Preferences::instance().set("GPGSSingedOut", 1);
	play.open("Start");
	play.waitFor("Play");
	EXPECT_FALSE(play.sees("SignInSheet"));
	// A player apart from Player::instance(), needed just for its save text.
	Player repaired;
	repaired.garrison.overwriteLevel(21);

	tapVersion(play, "Buttons/Version", 11);
	// The whole game comes last and replaces what the first code changed. Each round opens the
	// console again from the title.
	for (const std::string& code : {codeFor("redeem", "StoryProgress:2"), codeFor("save", repaired.getSave())}) {
		play.tap("Buttons/Support");
		play.wait(0.4);
		enterCode(play, code);
		play.wait(0.4);
	}
	EXPECT_FALSE(play.logged("There is no Sprite")) << "the story would stay without it until the next start";
	EXPECT_EQ(Player::deserializePlayer(Preferences::instance().text("save"))->garrison.Level(), 21);
	EXPECT_EQ(Player::instance().garrison.Level(), 21);
	play.tap("Buttons/Settings");
	play.wait(0.4);
	play.picture("title-settings");
}

PLAY(CopiesItsIdsAndWithdrawsConsent) {
	GDPRManager::setHasConfirmedGDPR(true);
	enterHallAfterLessons(play);
	Preferences::instance().set("firebaseId", "K7Q2M9XAK7Q2M9XAK7Q2");
	Preferences::instance().set("guestId", "guest_1");
	openGameSettings(play);
	tapVersion(play, "Rows/Version", 11);
	EXPECT_FALSE(play.sees("Version/Support")) << "the game's own server has no keeper";

	play.tap("Ids/Choose");
	play.wait(0.4);
	play.picture("ids");
	play.tap("Buttons/Copy");
	// Nobody is signed in here, so the text has no line with a name.
	EXPECT_EQ(Platform::clipboard(), "f:      K7Q2M9XAK7Q2M9XAK7Q2\nguestId:      guest_1\n");
	play.tap("Buttons/Withdraw");
	play.wait(0.4);
	// The button merely asks. Consent stands until the Yes below, and the next test sees what
	// follows from it.
	EXPECT_TRUE(GDPRManager::hasConfirmedGDPR());
	play.tap("Confirm/Panel/Yes");
}

PLAY_AFTER(CopiesItsIdsAndWithdrawsConsent, AsksForConsentAgainAndStartsNoServerBefore) {
	play.open("Start");
	// Time enough for the Play button to appear if it were going to.
	play.wait(2);
	EXPECT_FALSE(play.sees("Play"));
	EXPECT_FALSE(std::filesystem::exists(Files::dataFolder() / "server"));
}
