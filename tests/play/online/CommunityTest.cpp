/*
 * Plays the parts of the game that talk to other players or lead out of it: chat, sign-in,
 * leaderboard, social pages and the promotion of another game. The online tests keep a FarServer
 * alive for their whole length and can make it answer wrongly, late or not at all. Through its
 * store they also speak for other players or for the same account on another computer. Results are
 * read from the screen, from the messages the server keeps and from the calls it has received. The
 * chat reads the room every six seconds, which is why many waits are six or seven seconds long.
 */
#include "core/Player.h"
#include "engine/assets/Assets.h"
#include "engine/base/Sha256.h"
#include "engine/data/Preferences.h"
#include "engine/interface/Label.h"
#include "engine/interface/ScrollView.h"
#include "online/accounts/AppleSignInManager.h"
#include "online/accounts/GPGManager.h"
#include "online/accounts/ZevrinFirebaseManager.h"
#include "online/chat/GlobalChatElement.h"
#include "online/promotion/CrossPromotionSettings.h"
#include "online/social/OpenSocialPages.h"
#include "tests/play/EnterHall.h"
#include "tests/play/offers/StartOfPlay.h"
#include "tests/play/online/FarServer.h"

#include <gtest/gtest.h>

namespace {
int gemsOwned() { return Player::instance().garrison.Gems(); }

void openChat(Play& play) {
	play.tap("Talk/Chat");
	play.wait(0.5);
}

// Works on the open chat and waits just long enough for a prompt answer. A message that was
// refused leaves its text in the field, which several tests depend on.
void sayInChat(Play& play, const std::string& text) {
	play.type("GlobalChat/Panel/Input", text);
	play.press(Key::Enter);
	play.wait(0.3);
}

// Numbers count the bubbles on show from 1, the oldest first. The same message gets a smaller
// number when older ones make way.
std::string chatLine(Play& play, int number) {
	return play.label(joined("GlobalChatElement", number, "/Bubble/Frame/Message"));
}

// Holds back the calendar, the butterfly and the offer of the day, so that the invitations further
// down the line get their turn at the start.
void meetStartPopups(Play& play) {
	beDoneWithTodaysVisitors();
	Player::instance().m_lastPurchaseAdShown = ZevrinTimeWrapper::Now();
	startPlayingAgain(play);
}

// Takes the const off the settings the game itself reads, so a change made through the result
// reaches the game at once. No copy is involved.
template<class Settings> Settings& settingsToChange() { return const_cast<Settings&>(Assets::settings<Settings>()); }
} // namespace

PLAY(SaysHelloInTheChat) {
	FarServer server;
	play.open("Game");
	Player::instance().m_playerCatManager.m_playerCatName = "Mildred";
	signInFromTheHall(play);
	const int before = gemsOwned();
	EXPECT_TRUE(play.sees("Chat/Bonus"));
	openChat(play);
	const Ref<Button> send = play.find("Panel/Send")->find<Button>();
	// Neither an empty field nor a single space may be sent.
	EXPECT_FALSE(send->isWithinReach());
	play.type("GlobalChat/Panel/Input", " ");
	EXPECT_FALSE(send->isWithinReach());

	// A refused message must cost nothing: the text stays, the button can be pressed again, no
	// bubble appears, and the gems for the first message are not paid yet.
	server.misbehave("chat_msg", {"oops", "text/plain", 500});
	sayInChat(play, "Anybody <size=900>there?");
	EXPECT_EQ(globalMessage(play), "Send unsuccessful!");
	EXPECT_TRUE(send->isWithinReach());
	EXPECT_FALSE(play.sees("GlobalChatElement1"));
	EXPECT_EQ(gemsOwned(), before);

	server.misbehave("");
	// The account has moved to another room behind the game's back. The message still has to go
	// through when it is sent again, and it earns the 5 gems.
	FarServer::store().chat.enter(FarServer::account(), "GER"); // on the player's other computer
	play.tap("Panel/Send");                                     // what was typed is still there
	play.wait(0.3);
	EXPECT_FALSE(send->isWithinReach());
	EXPECT_EQ(gemsOwned(), before + 5);
	EXPECT_FALSE(play.sees("Chat/Bonus"));
	play.wait(3);
	sayInChat(play, "My knight has been asleep on the quest board since noon, and I don't have the heart to wake him.");
	// The bonus is for the first message only; the second leaves the gems as they are.
	EXPECT_EQ(gemsOwned(), before + 5);
	EXPECT_FALSE(play.sees("GlobalChatElement3"));

	// The server says yes but never puts the message into the room. The game shows it as the third
	// bubble at first, and drops it later, when reading the room doesn't bring it back.
	server.misbehave("chat_msg", {R"({"status": "ok"})"}); // taken, and then lost
	sayInChat(play, "lost");
	sayInChat(play, "blocked");
	EXPECT_EQ(chatLine(play, 3), "lost");
	// Four calls: the refused message, its repetition, the one about the knight, and "lost".
	// "blocked" follows at once on "lost" and never reaches the server.
	EXPECT_EQ(server.callsTo("/db/users/" + FarServer::account() + "/chat_msg").size(), 4);
	// Opening the chat again and again must not start further rounds of reading. In 33 seconds one
	// round makes 5 reads, at 6, 12, 18, 24 and 30 seconds or shifted a little; a second round
	// would double them.
	for (int i = 0; i < 3; ++i) {
		play.tap("GlobalChat/Panel/Close");
		openChat(play);
	}
	const std::size_t reads = server.callsTo("/db/global_chat/ENG/").size();
	play.wait(33);
	EXPECT_EQ(server.callsTo("/db/global_chat/ENG/").size() - reads, 5) << "one read in six seconds";
	EXPECT_FALSE(play.sees("GlobalChatElement3"));
}

PLAY_AFTER(SaysHelloInTheChat, AnswersFromAnotherGame) {
	moveToAnotherComputer();
	const FarServer server;
	enterHallAfterLessons(play);
	ZevrinFirebaseManager::instance().InitFirebase();
	openChat(play);
	// No Apple sign-in has been set up for this game, so that way is not offered.
	EXPECT_FALSE(play.sees("Ways/Apple"));
	play.picture("chat-sign-in");
	play.tap("Ways/Go");
	typePassword(play, "Osric");

	EXPECT_EQ(chatLine(play, 1), "Anybody <size=900>there?");
	// The tag has to be shown as plain text. Otherwise one player could blow up the letters on
	// everybody else's screen.
	EXPECT_TRUE(play.find("GlobalChatElement1/Bubble/Frame/Message")->find<Label>()->style().literal);
	EXPECT_EQ(play.label("GlobalChatElement1/Bubble/Frame/Head/Name"), "Mildred");
	// The game sends the third message with VIP days, while the fourth is put into the room
	// directly for the same account. The frame therefore has to follow the message and not the
	// player.
	Player::instance().vipManager.addDays(1);
	sayInChat(play, "Try a sardine.");
	FarServer::store().chat.say(FarServer::account(), "It worked!");
	play.wait(6);
	EXPECT_EQ(chatLine(play, 3), "Try a sardine.");
	EXPECT_EQ(chatLine(play, 4), "It worked!");
	// An enabled image in another colour doesn't count: the frame must be on and untinted.
	const auto wearsVIPFrame = [&](int number) {
		const Ref<Image> frame = play.find(joined("GlobalChatElement", number, "/Bubble/Frame"))->find<Image>();
		return frame->isEnabled() && frame->color() == Color::white;
	};
	EXPECT_TRUE(wearsVIPFrame(3));
	EXPECT_FALSE(wearsVIPFrame(4));
	play.wait(3);
	play.picture("chat");

	// The time is written with hyphens between hours, minutes and seconds, down to the
	// millisecond, and gives back its age of 60 seconds. A text that is no time gives a span of
	// zero.
	const std::string minuteAgo = (Clock::utcNow() - TimeSpan::fromSeconds(60)).format("yyyy-MM-dd'T'HH-mm-ss_fff");
	EXPECT_NEAR(GlobalChatElement::ParseTimeStamp(minuteAgo).totalSeconds(), 60, 0.01);
	EXPECT_EQ(GlobalChatElement::ParseTimeStamp("yesterday"), TimeSpan());
}

PLAY(TellsWhyAMessageWasNotSaidAndSaysNoneTwice) {
	FarServer server;
	signInFromTheHall(play);
	// A single brace is no complete JSON, so the reading fails although an answer arrives. The
	// empty room and the silent server need different words.
	server.misbehave("/db/global_chat/", {"{", "text/plain"});
	openChat(play);
	EXPECT_EQ(play.label("Panel/Empty"), "The server doesn't answer.");
	play.picture("chat-away");
	server.misbehave("");
	play.wait(6);
	EXPECT_EQ(play.label("Panel/Empty"), "Not a whisker stirs. Say hello!");
	// The message arrives but its answer is lost, so the game can't know that it was said. Sending
	// it again must leave one message in the room, not two.
	server.loseAnswersTo("chat");
	sayInChat(play, "Hello!");
	EXPECT_EQ(globalMessage(play), "The server doesn't answer.");
	play.press(Key::Enter); // the text is back in its place
	play.wait(0.3);
	server.misbehave("");
	play.wait(6);
	EXPECT_EQ(play.label("GlobalChat/Panel/Input/View/Text"), "") << "the message stands in the room";
	const auto messages = [] { return FarServer::store().chat.messages("ENG").size(); };
	EXPECT_EQ(messages(), 1);

	server.loseAnswersTo("chat");
	sayInChat(play, "Anybody?");
	// The player types on while the fate of "Anybody?" is open. When the reading finds that
	// message in the room, the game may clear its own text but not the new one.
	play.type("GlobalChat/Panel/Input", "Nobody?");
	server.misbehave("");
	play.wait(6);
	EXPECT_EQ(play.label("GlobalChat/Panel/Input/View/Text"), "Nobody?") << "what follows is still to be said";
	play.tap("GlobalChat/Panel/Close");
	openChat(play);
	// Typed without touching the field: the draft has to outlive closing the chat, and the field
	// has to be ready for the keys when it opens.
	Input::type(" Really?");
	play.wait(0.1);
	EXPECT_EQ(play.label("GlobalChat/Panel/Input/View/Text"), "Nobody? Really?");
	play.press(Key::Enter);

	const auto isTooFast = [&play] { return globalMessage(play) == "Not so fast! Wait a moment."; };
	// Keeps talking until it is told to slow down, and gives up after 30 tries so that a missing
	// limit fails the test instead of running forever.
	for (int i = 0; i < 30 && !isTooFast(); ++i) {
		sayInChat(play, "Hello!");
		play.wait(0.5);
	}
	EXPECT_TRUE(isTooFast());
	// At most three messages were said before the loop, so at least two of its equal ones must
	// have arrived. A repetition after a clear answer is a new message, unlike the one after a
	// lost answer above.
	EXPECT_GE(messages(), 5) << "whoever says the same again means it";
	play.picture("chat-too-fast");

	// Changing the password on the server makes the next message end at the door. The old password
	// is then put back so that signing in works again, and the unsent "Hello!" must still be in
	// the field.
	FarServer::store().accounts.setPassword(FarServer::name, "ten lives", server::Effort::ForRandomText);
	play.press(Key::Enter);
	play.waitFor("Ways/Go");
	EXPECT_FALSE(play.sees("Ways/Apple"));
	play.picture("chat-signed-out");
	FarServer::store().accounts.setPassword(FarServer::name, FarServer::password, server::Effort::ForRandomText);
	play.tap("Ways/Go");
	typePassword(play);
	Input::type("Hello?");
	play.wait(0.1);
	EXPECT_EQ(play.label("GlobalChat/Panel/Input/View/Text"), "Hello! Hello?") << "the door leads back to the field";
}

PLAY(FollowsATalkThatOutgrowsItsWindow) {
	const FarServer server;
	play.open("Game");
	Player::instance().m_playerCatManager.m_playerCatName = "Captain";
	signInFromTheHall(play);
	openChat(play);
	sayInChat(play, "Who is there?");
	EXPECT_EQ(play.label("GlobalChatElement1/Bubble/Frame/Head/Name"), "Captain");

	server::Chat& chat = FarServer::store().chat;
	// All six carry the player's own name and level, so that nothing but their banners tells them
	// apart.
	const std::vector<std::string> guests{"osric", "agnes", "tom", "una", "maud", "rafe"};
	for (const std::string& guest : guests) chat.introduce(guest, "ENG", "Captain", 3);
	chat.introduce("wat", "ENG", "Wat", 3);
	// The counter is static and runs on over the calls, so each message has a text of its own and
	// the guests take turns: number 7 falls to the second guest, as 7 % 6 is 1. The wait of 7
	// seconds makes sure that one reading falls into it.
	const auto hear = [&](int messages, const std::string& from = "") {
		static int said = 0;
		for (; messages > 0; --messages, ++said)
			chat.say(from.empty() ? guests[said % guests.size()] : from, joined(said));
		play.wait(7);
	};
	const Ref<ScrollView> view = play.find("GlobalChat/Panel/Messages/View")->find<ScrollView>();
	// With the player's own message the room now holds one less than it keeps, so the next message
	// fits in without pushing any out.
	hear(server::Chat::messagesKept - 2);
	std::set<std::string> banners;
	// Bubble 1 is the player's own, so the six guests stand in 2 to 7. Shape and colour of both
	// parts of a banner are joined into one text, and the set keeps equal ones once: six entries
	// mean six different banners.
	for (std::size_t number = 2; number <= 1 + guests.size(); ++number) {
		std::string parts;
		for (const char* part : {"Fill", "Emblem"}) {
			const std::string name = joined("GlobalChatElement", number, "/Bubble/Frame/Head/Banner/", part);
			const Ref<Image> image = play.find(name)->find<Image>();
			parts += joined(image->sprite()->name(), image->color().text());
		}
		banners.insert(parts);
	}
	EXPECT_EQ(banners.size(), guests.size()) << "none of them passes for another captain";
	EXPECT_LT(view->verticalPosition(), 0.01f);
	// Away from the bottom, which is position 0, the view counts as being read and must not jump
	// when something new arrives.
	view->setVerticalPosition(0.5f);
	const auto place = [&](int number) { return play.find(joined("GlobalChatElement", number))->position().y; };
	const float before = place(50);
	hear(1);
	EXPECT_NEAR(place(50), before, 0.01f) << "whoever reads older messages is left alone";
	const std::string read = chatLine(play, 50);
	hear(3);
	EXPECT_EQ(chatLine(play, 47), read) << "the oldest three have made way";
	EXPECT_NEAR(place(47), before, 0.01f);
	// Two from wat and one more shift the line being read by three again, from 47 to 44. Removing
	// wat then takes away two messages below it, which must move neither its number nor its place.
	hear(2, "wat");
	hear(1);
	FarServer::store().remove("wat");
	play.wait(7);
	EXPECT_EQ(chatLine(play, 44), read);
	EXPECT_NEAR(place(44), before, 0.01f) << "the keeper has removed what stands below";

	play.tap("GlobalChat/Panel/Close");
	hear(3);
	openChat(play);
	EXPECT_LT(view->verticalPosition(), 0.01f) << "whoever comes back finds what is new";

	// The player's first message has long been pushed out, so after the guests are removed this is
	// the only one left.
	sayInChat(play, "Who was that?");
	for (const std::string& guest : guests) FarServer::store().remove(guest);
	play.wait(7);
	EXPECT_EQ(chatLine(play, 1), "Who was that?");
	EXPECT_FALSE(play.sees("GlobalChatElement2")) << "the keeper has removed the other players";
}

PLAY(SaysWhatASlowServerKeepsWaiting) {
	FarServer server;
	signInFromTheHall(play);
	openChat(play);
	// Holds back every answer. After 37 seconds the game has given the message up, and its text
	// returns to the field.
	server.holdAnswersTo("/");
	// Two texts of 150 letters, so that the failed one and the one typed meanwhile don't fit into
	// the field together.
	const std::string tale(150, 'a'), question(150, 'b');
	const auto typed = [&play] { return play.label("GlobalChat/Panel/Input/View/Text"); };
	sayInChat(play, tale);
	play.type("GlobalChat/Panel/Input", question);
	play.wait(37);
	EXPECT_EQ(typed(), tale) << "it can be sent again, without what the field can't hold beside it";
	play.press(Key::Enter);
	play.wait(0.3);
	// The second text was put aside, not lost: it returns as soon as the first has been sent off
	// again.
	EXPECT_EQ(typed(), question);

	GPGManager::signOut();
	play.open("Game");
	play.tap("Talk/SignIn");
	play.wait(1);
	// The answers are still held, so the sign-in has to show that it is waiting.
	EXPECT_EQ(globalMessage(play), "Asking the server...");
}

PLAY(KeepsWhatEachPlayerTypesApart) {
	FarServer server;
	signInFromTheHall(play);
	openChat(play);
	// Only what is posted gets no answer; the room can still be read. That is how a message from
	// the other computer overtakes the one on its way.
	server.holdAnswersTo("POST /db");
	sayInChat(play, "Here!");
	FarServer::store().chat.say(FarServer::account(), "There!");
	play.wait(7);
	EXPECT_EQ(chatLine(play, 1), "There!");
	EXPECT_EQ(chatLine(play, 2), "Here!") << "it is still on its way, whatever the player's other computer says";

	// Left in the field as a draft while the account changes. A draft outlives closing the chat,
	// but must not pass to whoever signs in next.
	play.type("GlobalChat/Panel/Input", "Nobody's business.");
	play.tap("GlobalChat/Panel/Close");
	GPGManager::signOut();
	server.holdAnswersTo("");
	openChat(play);
	play.tap("Ways/Go");
	typePassword(play, "Osric");
	play.waitFor("GlobalChat");
	EXPECT_EQ(play.label("GlobalChat/Panel/Input/View/Text"), "") << "the next player finds none of it";
}

PLAY(SignsInWithAppleWhereThePlatformHasIt) {
	// Plays the phone's own sign-in: it keeps the digest it is given and answers at once, within
	// the request. The answer is a cancellation until the test replaces it.
	struct Phone : AppleSignIn {
		void request(const std::string& nonceDigest, std::function<void(const Answer&)> answered) override {
			digest = nonceDigest;
			answered(answer);
		}
		std::string digest;
		Answer answer{.error = "cancelled"};
	} phone;
	FarServer server;
	AppleSignInManager::instance().m_siwa = &phone;
	enterHallAfterLessons(play);
	ZevrinFirebaseManager::instance().InitFirebase();
	openChat(play);
	play.tap("Ways/Apple");
	EXPECT_FALSE(play.sees("GlobalChat"));
	const std::string firstDigest = phone.digest;

	phone.answer = {.userId = "apple-7", .idToken = "signed by the phone"};
	// Used here to give a proper answer to the trade of tokens, not a faulty one.
	server.misbehave("/auth/token", {R"({"uid": "A7", "idToken": "T"})"});
	openChat(play);
	play.tap("Ways/Apple");
	play.waitFor("GlobalChat");
	// This is the first trade the server saw, and it carries the token of the second attempt: the
	// cancelled one never got as far as the server.
	const server::Call trade = server.callsTo("/auth/token").front();
	EXPECT_EQ(trade.field("token"), "signed by the phone");
	// The phone sees only the digest, the server the nonce itself, and the hash ties the two
	// together. A new attempt needs a new nonce, so the digests must differ.
	EXPECT_EQ(sha256(trade.field("nonce")), phone.digest);
	EXPECT_NE(phone.digest, firstDigest);
	EXPECT_EQ(Preferences::instance().text("firebaseId"), "A7");
}

PLAY(ClimbsTheLeaderboardAndEarnsAchievements) {
	const FarServer server;
	for (const auto& [rival, level] : {std::pair{"Sir Pounce", 31}, {"Marmalade", 4}, {"Old Tom", 2}}) {
		FarServer::store().chat.introduce(rival, "ENG", rival, level);
		FarServer::store().standings.report(rival, "garrison_level", level);
	}
	signInFromTheHall(play);
	Player& player = Player::instance();
	// Goes straight to level 9 and takes the last step by experience, which makes the level 10
	// expected below. That places the player second, between 31 and 4.
	player.garrison.overwriteLevel(9);
	player.garrison.setExp(static_cast<int>(player.garrison.expRequired()));
	player.garrison.unclaimedLevels = 0;
	for (const char* hero : {"poppy_common", "rita_common"}) player.cats.GenerateNewCat(hero);
	play.open("Game");
	play.wait(1);

	play.tap("Talk/Social");
	play.wait(0.4);
	EXPECT_FALSE(play.sees("Pages/FB")) << "it has no address";
	play.tap("Own/Leaderboard");
	play.wait(0.5);
	EXPECT_EQ(play.label("LeaderboardRow1/Name"), "Sir Pounce");
	EXPECT_EQ(play.label("LeaderboardRow2/Level"), "Garrison level 10");
	EXPECT_TRUE(play.sees("LeaderboardRow2/Own"));
	play.picture("leaderboard");
	play.tap("Tabs/Achievements");
	for (int row = 1; row <= 23; ++row) {
		EXPECT_EQ(play.sees(joined("AchievementRow", row, "/Earned")), row <= 2 || row == 14) << row;
	}
	play.picture("achievements");
}

PLAY(StandsOnTheLeaderboardForWhichItHasSignedIn) {
	const FarServer server;
	signInFromTheHall(play);
	// Signing out first makes the leaderboard ask for the password. Once that is given it opens
	// without another tap and marks the row of the account now signed in.
	GPGManager::signOut();
	play.tap("Talk/Social");
	play.wait(0.4);
	play.tap("Own/Leaderboard");
	typePassword(play, "Osric");
	EXPECT_TRUE(play.sees("LeaderboardRow2/Own"));
	EXPECT_EQ(play.label("LeaderboardRow2/Name"), Player::instance().m_playerCatManager.getCatName());
}

PLAY(VisitsEachSocialPageForGemsOnce) {
	play.open("Game");
	EXPECT_FALSE(play.sees("Social/Bonus"));
	// Gives each page an address ending in its own name, so that the log tells which one was
	// opened. Without addresses there was no bonus to announce.
	for (auto& [page, address] : settingsToChange<SocialPagesSettings>().m_addresses)
		address = "https://example.org/" + page;
	play.open("Game");
	play.wait(1);
	const int before = gemsOwned();
	EXPECT_EQ(play.label("Social/Bonus"), "20");
	play.picture("hall-social");

	play.tap("Top/System");
	play.wait(0.4);
	play.tap("Tabs/Social");
	play.drag("Social/Page/View", {0, 400});
	play.wait(0.5);
	// The first page is visited twice, but pays once. The four taps together bring 10 gems.
	for (const char* page : {"Pages/FB", "Pages/FB", "Pages/TIKTOK", "Pages/FAQ"}) play.tap(page);
	play.picture("social");
	EXPECT_TRUE(play.logged("https://example.org/FAQ"));
	EXPECT_EQ(gemsOwned(), before + 10);
	EXPECT_EQ(play.label("Social/Bonus"), "15");

	meetStartPopups(play);
	play.picture("social-invitation");
	// The invitation leads to the same pages and knows what was visited: FB pays nothing more, and
	// DISCORD brings the total from 10 to 15.
	for (const char* page : {"Pages/FB", "Pages/DISCORD"}) play.tap(page);
	EXPECT_EQ(gemsOwned(), before + 15);
}

PLAY(LooksInOnAnotherGameAndIsPaidOnce) {
	play.open("Game");
	EXPECT_FALSE(play.sees("Offers/Promotion"));
	// An address is what makes the promotion appear; the list must hold at least one entry for
	// front() to be valid.
	settingsToChange<CrossPromotionSettings>().crossPromotionInfos.front().url = "https://example.org/neighbour";
	const int before = gemsOwned();
	meetStartPopups(play);
	play.picture("promotion");
	play.tap("Invitation/Later");
	meetStartPopups(play);
	EXPECT_FALSE(play.sees("CrossPromotionPopup")) << "it reminds only after three days";

	play.open("Game");
	play.wait(0.5);
	// Putting the popup off silences only the reminder. The button in the hall still leads to the
	// same invitation.
	play.tap("Offers/Promotion");
	play.wait(0.4);
	play.tap("Invitation/Go");
	EXPECT_TRUE(play.logged("https://example.org/neighbour"));
	// The gems are paid on this second step, after the visit, and the button then leaves the hall
	// for good.
	play.tap("Visited/Go");
	EXPECT_EQ(gemsOwned(), before + 10);
	EXPECT_FALSE(play.sees("Offers/Promotion"));
}
