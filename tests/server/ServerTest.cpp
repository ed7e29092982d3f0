/*
 * Runs the game's server inside the test and calls it as games, browsers' forms and broken clients
 * would. Most tests share a fixture whose server stands on a scratch folder and reads a clock that
 * moves only when a test moves it, so limits and expiry need no waiting. Well-formed calls go
 * through ask, raw bytes through sockets of their own, and the store is also reached directly to
 * prepare or inspect what the calls leave behind. A few tests start the separate server program on
 * the same folder, since its commands have to work beside a running server.
 */
#include "server/Server.h"

#include "engine/application/HttpRequest.h"
#include "engine/base/Files.h"
#include "engine/base/Text.h"
#include "serve/People.h"
#include "server/Letters.h"
#include "services/online/OnlineServer.h"
#include "tests/ScratchFolder.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <sqlite3.h>

#include <atomic>
#include <fstream>
#include <random>
#include <regex>
#include <sstream>
#include <thread>

namespace {
using Token = server::Accounts::Token;
using namespace std::chrono_literals;

// The smallest game that an upload accepts. Its three numbers are those by which the server tells
// which of two games has come further.
std::string gameAt(int level, int exp, double savePoints) {
	return joined(R"({"garrison": {"_level": )", level, R"(, "_exp": )", exp, R"(}, "totalSavePoints": )", savePoints,
	              "}");
}

// The beginning of a shell's command.
std::string serverProgram(const ScratchFolder& data) {
	// The server program is expected beside the test's own binary, wherever the test was started
	// from. The quotes keep spaces in either path from splitting the shell's command.
	const auto program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "tarnwick-server";
	return joined("'", program.native(), "' --data '", data.path().native(), "'");
}

struct Answer {
	int status;
	std::string body;

	// Throws if the body isn't JSON, so a test that expects data fails here and not at some later
	// comparison.
	nlohmann::json json() const { return nlohmann::json::parse(body); }
};

// Sends one call and blocks until it is done. The headers for token and number are set even when
// they are empty, so a call without a token carries a bare "Bearer ". The body is used only by
// POST, and one that begins with a brace is marked as JSON.
Answer ask(int port, std::string_view method, const std::string& path, const std::string& token = "",
           const std::string& body = "", const std::string& number = "") {
	const std::string address = joined("http://127.0.0.1:", port, path);
	HttpRequest request = method == "GET" ? HttpRequest::get(address) : HttpRequest::post(address, body);
	request.setHeader("Authorization", "Bearer " + token);
	request.setHeader("X-Played-Seconds", "5");
	request.setHeader("X-Request-Number", number);
	if (body.starts_with('{')) request.setHeader("Content-Type", "application/json");
	request.send();
	while (!request.isDone()) std::this_thread::sleep_for(100us);
	return {request.status(), request.body()};
}

// Whatever table it stands in.
std::string allIn(const std::filesystem::path& database) {
	// Opens the file directly and not through the store, so that the search also covers tables
	// which the store's own methods wouldn't show.
	sqlite3* opened = nullptr;
	sqlite3_open(database.c_str(), &opened);
	const auto read = [opened](const std::string& query) {
		std::string all;
		const auto add = [](void* all, int columns, char** values, char**) {
			for (int i = 0; i < columns; ++i)
				*static_cast<std::string*>(all) += joined(values[i] ? values[i] : "", '\n');
			// Anything but 0 would make SQLite stop after the first row.
			return 0;
		};
		sqlite3_exec(opened, query.c_str(), add, &all, nullptr);
		return all;
	};
	// The names come back one to a line, which is how the values are joined above, so each line is
	// the name of a table to read in full.
	std::istringstream tables(read("SELECT name FROM sqlite_master WHERE type = 'table'"));
	std::string all;
	for (std::string table; std::getline(tables, table);) all += read("SELECT * FROM " + table);
	sqlite3_close(opened);
	return all;
}

// On Linux the whole loopback network belongs to this machine, so binding to the next address
// makes a call look as if another computer had sent it. The constant is in host order and is
// turned round only in connectTo.
constexpr in_addr_t otherComputer = INADDR_LOOPBACK + 1;
const std::string host = "Host: here\r\n"; // which HTTP/1.1 asks for

// Binds the sending side first, with port 0 so that the system picks a free one. Whoever calls
// this has to close the socket.
int connectTo(int port, in_addr_t sender) {
	const int visitor = socket(AF_INET, SOCK_STREAM, 0);
	const sockaddr_in from{AF_INET, 0, {htonl(sender)}};
	EXPECT_EQ(bind(visitor, reinterpret_cast<const sockaddr*>(&from), sizeof from), 0);
	const sockaddr_in address{AF_INET, htons(port), {htonl(INADDR_LOOPBACK)}};
	EXPECT_EQ(connect(visitor, reinterpret_cast<const sockaddr*>(&address), sizeof address), 0);
	return visitor;
}

// The first line of the answer to any bytes; empty when the server only hangs up. It would wait for more of a call that
// isn't whole, but not for a sender who has ended it.
std::string answerToBytes(int port, const std::string& bytes, in_addr_t sender = INADDR_LOOPBACK, bool isWhole = true) {
	const int visitor = connectTo(port, sender);
	// MSG_NOSIGNAL matters because the server may hang up in the middle of a call; the signal
	// would otherwise end the whole test program.
	send(visitor, bytes.data(), bytes.size(), MSG_NOSIGNAL);
	if (!isWhole) shutdown(visitor, SHUT_WR);
	char answer[12];
	// Twelve bytes are just enough for a status, as in "HTTP/1.1 200". MSG_WAITALL returns with
	// fewer only if the connection ends or fails, and a failure's -1 becomes an empty string
	// below.
	const ssize_t length = recv(visitor, answer, sizeof answer, MSG_WAITALL);
	close(visitor);
	return std::string(answer, std::max<ssize_t>(length, 0));
}
} // namespace

// Gives each test a server of its own with four threads, an empty folder and a clock that stands
// still. Names and passwords made by member go straight into the store, while get, post, introduce
// and say take the way over HTTP that the game takes.
class ServerTest : public testing::Test {
protected:
	struct Member {
		std::string id, session, idToken;
	};
	// Makes an account with both kinds of token without a single HTTP call, so it uses up none of
	// the limits on joining or signing in. The cheaper effort for the hash keeps the tests fast.
	Member member(const std::string& name) {
		server::Accounts& accounts = m_server.store().accounts;
		const std::string id = accounts.setPassword(name, "catnip and cream", server::Effort::ForRandomText);
		return {id, accounts.issue(Token::Session, id), accounts.issue(Token::Id, id)};
	}
	Answer get(const std::string& path, const std::string& token = "") {
		return ask(m_server.port(), "GET", path, token);
	}
	Answer post(const std::string& path, const std::string& token, const std::string& body,
	            const std::string& number = "") {
		return ask(m_server.port(), "POST", path, token, body, number);
	}
	// Sets language, name and level in one call, as three paths joined by "&". A player has to do
	// this before the server takes any message from them.
	Answer introduce(const Member& who, const std::string& name, const std::string& language = "ENG") {
		const std::string user = "/users/" + who.id;
		return post("/db", who.idToken,
		            joined(user, "/lang=", language, '&', user, "/d_name=", name, '&', user, "/lvl=3"));
	}
	// The text goes into the form as it stands, so a caller has to encode it: "+" for a space,
	// "%0A" for a new line.
	Answer say(const Member& who, const std::string& text) {
		return post("/db/users/" + who.id + "/chat_msg", who.idToken, "value=" + text);
	}
	// Moves the server's clock, also backwards for a negative span.
	void pass(server::Time span) { m_now += span.count(); }

	// The order of these three members counts: the server uses the folder and the clock, so it is
	// made last and destroyed first.
	ScratchFolder m_folder;
	// Atomic because the server's threads read it while the test moves it.
	std::atomic<std::int64_t> m_now = 1'804'255'629'250; // 5 March 2027, 14:07:09.250
	server::Server m_server{
	    {.folder = m_folder.path(), .place = {.threads = 4}, .clock = [this] { return server::Time(m_now); }}};
};

TEST_F(ServerTest, SignsInByPasswordAndKeepsNoSecretReadable) {
	const Answer made = post("/accounts", "", "name=Mildred&password=nine+lives+9");
	ASSERT_EQ(made.status, 200);
	// The first name differs from Mildred only in its case and is taken; the others break a rule
	// for names or passwords. The last password shows that length is counted in letters, since its
	// twelve bytes would be enough.
	const std::pair<const char*, int> others[] = {{"name=mildred&password=another+one", 409},
	                                              {"name=Mo&password=long+enough", 400},
	                                              {"name=O'Malley&password=long+enough", 400},
	                                              {"name=Osric&password=short", 400},
	                                              // Six letters of two bytes each.
	                                              {"name=Osric&password=%D0%BF%D0%B0%D1%80%D0%BE%D0%BB%D1%8C", 400}};
	for (const auto& [form, status] : others) EXPECT_EQ(post("/accounts", "", form).status, status) << form;
	EXPECT_EQ(post("/session", "", "name=Mildred&password=nine+lives+8").status, 401);
	// The name holds a quote and a piece of SQL. It has to be looked up as plain text and found to
	// be nobody.
	EXPECT_EQ(post("/session", "", "name=%27+OR+1%3D1+--&password=x").status, 401);
	const Answer signedIn = post("/session", "", "name=MILDRED&password=nine+lives+9");
	EXPECT_EQ(signedIn.json()["id"], made.json()["id"]);

	const std::string session = signedIn.json()["token"], code = post("/auth/code", session, "{}").json()["code"];
	// The refusal for another provider must not use up the code, which is traded successfully in
	// the next call.
	EXPECT_EQ(post("/auth/token", "", "provider=apple.com&token=" + code).status, 403);
	const std::string idToken = post("/auth/token", "", "provider=games&token=" + code).json()["idToken"];
	EXPECT_EQ(post("/auth/token", "", "provider=games&token=" + code).status, 401) << "a code works once";

	std::string stored;
	for (const auto& file : std::filesystem::directory_iterator(m_folder.path())) {
		EXPECT_EQ(file.status().permissions(), std::filesystem::perms(0600)) << file.path();
		// The write-ahead log is read too, as fresh rows may stand only there. The shared-memory
		// file is left out, being only an index of that log.
		if (file.path().extension() != ".sqlite-shm") stored += *Files::read(file.path());
	}
	// Proves that the bytes which were read really hold the password's hash. Without this the
	// search for secrets could pass on files that say nothing.
	EXPECT_NE(stored.find("$argon2id$"), stored.npos);
	for (const std::string& secret : {session, code, idToken, std::string("nine lives")}) {
		EXPECT_EQ(stored.find(secret), stored.npos);
	}
}

TEST_F(ServerTest, WantsALivingTokenOfTheRightKind) {
	const Member ann = member("ann");
	struct Guarded {
		const char* method;
		std::string path;
		Token needs;
	};
	const Guarded calls[] = {{"GET", "/session", Token::Session},
	                         {"POST", "/auth/code", Token::Session},
	                         {"GET", "/slots/game_save_name", Token::Session},
	                         {"POST", "/slots/game_save_name", Token::Session},
	                         {"GET", "/leaderboards/level", Token::Session},
	                         {"POST", "/leaderboards/level", Token::Session},
	                         {"GET", "/achievements", Token::Session},
	                         {"POST", "/achievements", Token::Session},
	                         {"POST", "/tarnwick/upload", Token::Id},
	                         {"POST", "/db", Token::Id},
	                         {"POST", "/db/users/" + ann.id + "/chat_msg", Token::Id}};
	for (const Guarded& call : calls) {
		const auto status = [&](const std::string& token) {
			return ask(m_server.port(), call.method, call.path, token).status;
		};
		const bool needsId = call.needs == Token::Id;
		// Only 401 is ruled out here: these calls have no body, so some may well be refused for
		// another reason once the token is accepted.
		EXPECT_NE(status(needsId ? ann.idToken : ann.session), 401) << call.path;
		// A living token of the other kind, the account's public id and no token at all, each of
		// which must be refused as a stranger's.
		for (const std::string& wrong : {needsId ? ann.session : ann.idToken, ann.id, std::string()}) {
			EXPECT_EQ(status(wrong), 401) << call.path;
		}
	}
	// Just past the hour for which an id token lives. The session is older than that as well and
	// still works below.
	pass(61min);
	EXPECT_EQ(post("/tarnwick/upload", ann.idToken, gameAt(1, 0, 0)).status, 401);
	// Five months are far more than the 61 days that end an unused session, so each use has to
	// extend its life.
	for (int month = 0; month < 5; ++month) { // whoever plays on needs no password
		EXPECT_EQ(get("/session", ann.session).status, 200);
		pass(std::chrono::days(30));
	}
	pass(std::chrono::days(61));
	EXPECT_EQ(get("/session", ann.session).status, 401);
}

TEST_F(ServerTest, ANewPasswordEndsASignInWithTheOldOne) {
	server::Accounts& accounts = m_server.store().accounts;
	accounts.setPassword("ann", "catnip and cream", server::Effort::ForPeople);
	int status = 0;
	std::string session;
	// The sign-in compares with the old password while the main thread replaces it. Status and
	// session are read only after the join, so they need no lock.
	std::jthread thief([&] {
		const Answer answer = post("/session", "", "name=ann&password=catnip+and+cream");
		status = answer.status;
		if (status == 200) session = answer.json()["token"];
	});
	std::this_thread::sleep_for(5ms); // to compare the passwords takes longer
	accounts.setPassword("ann", "milk and honey", server::Effort::ForRandomText);
	thief.join();
	// Either order of the two is allowed. If the sign-in came first, the change of password has to
	// have ended its session.
	EXPECT_TRUE(status == 401 || get("/session", session).status == 401);
}

TEST_F(ServerTest, KeepsPlayersApart) {
	const Member ann = member("ann"), bob = member("bob");
	post("/slots/game_save_name", ann.session, gameAt(9, 0, 0));
	post("/tarnwick/upload", ann.idToken, gameAt(9, 0, 0));
	post("/achievements", ann.session, "steps=level_5:1");
	introduce(ann, "Ann");

	EXPECT_EQ(get("/slots/game_save_name", bob.session).json()["data"], "");
	EXPECT_EQ(post("/tarnwick/upload", bob.idToken, gameAt(1, 0, 0)).json()["status"], "ok");
	EXPECT_TRUE(get("/achievements", bob.session).json().empty());
	// Ann's id in the path with Bob's token: the server has to go by the token and refuse to write
	// for anyone else.
	const Member bobAsAnn{ann.id, "", bob.idToken};
	EXPECT_EQ(introduce(bobAsAnn, "Fool").status, 403);
	EXPECT_EQ(say(bobAsAnn, "hiss").status, 403);
	// JSON writes this one byte as a six-character escape, so a slot full of them would make an
	// answer far longer than what was stored.
	EXPECT_EQ(post("/slots/game_save_name", ann.session, "\x01").status, 400) << "an answer would be six times as long";
	EXPECT_EQ(get("/slots/game_save_name", ann.session).json()["data"], gameAt(9, 0, 0));
}

TEST_F(ServerTest, WritesOverNoOtherComputersCopy) {
	server::Saves& saves = m_server.store().saves;
	// A writer names the version it last saw, here that of an empty slot. Once "one" is stored,
	// this version is out of date and "two" is refused, but the same text again does no harm and
	// counts as done.
	const std::string before = server::Saves::versionOf("");
	EXPECT_TRUE(saves.writeSlot("ann", "one", 0, "", before));
	EXPECT_FALSE(saves.writeSlot("ann", "two", 0, "", before));
	EXPECT_TRUE(saves.writeSlot("ann", "one", 0, "", before)) << "a gateway has repeated the first call";
	EXPECT_EQ(saves.readSlot("ann"), "one");
}

TEST_F(ServerTest, KeepsTheGameThatHasComeFurthest) {
	const Member ann = member("ann");
	const std::string kept = gameAt(8, 10, 0.5);
	// An upload is answered with a status of "ok" if it was kept, or with the whole kept game if
	// that one has come further.
	const auto upload = [&](const std::string& game) { return post("/tarnwick/upload", ann.idToken, game); };
	upload(gameAt(7, 900, 0.9));
	EXPECT_EQ(upload(kept).json()["status"], "ok") << "a new level begins with less experience";
	// Level counts before experience, and experience before save points: 7 with 999 loses to 8
	// with 10, 9 experience loses to 10, and only at a tie does 0.4 lose to 0.5.
	for (const std::string& behind : {gameAt(1, 0, 0), gameAt(7, 999, 9), gameAt(8, 9, 9), gameAt(8, 10, 0.4)}) {
		EXPECT_EQ(upload(behind).body, kept) << behind;
	}
	const std::string ahead = gameAt(99, 0, 1);
	// All but the empty object hold level 99 or would tax the parser: cut off before its last
	// brace, nested a hundred thousand deep, and with the garrison hidden inside another value.
	// None may replace the kept game, as the last upload shows.
	for (const std::string& broken : {ahead.substr(0, ahead.size() - 1), std::string("{}"),
	                                  '{' + std::string(100'000, '['), R"({"cats": )" + ahead + '}'}) {
		EXPECT_EQ(upload(broken).status, 400);
	}
	EXPECT_EQ(upload(gameAt(1, 0, 0)).body, kept);
}

TEST_F(ServerTest, ReadsAHistoryWhereverItStandsAndRefusesAnEndlessOne) {
	const Member ann = member("ann");
	// Builds a game whose history has this many entries, with keys from 100001-a on. It goes right
	// after the opening brace or right before the closing one, so that the reader can't rely on
	// its place.
	const auto upload = [&](int openings, bool isFirst) {
		std::string changes;
		for (int i = 1; i <= openings; ++i) changes += joined(i == 1 ? "" : ", ", '"', 100'000 + i, "-a\": 1");
		const std::string history = joined(R"("m_history": {"m_changes": {)", changes, "}}");
		std::string game = gameAt(8, 10, 1);
		game.insert(isFirst ? 1 : game.size() - 1, isFirst ? history + ", " : ", " + history);
		return post("/tarnwick/upload", ann.idToken, game);
	};
	EXPECT_EQ(upload(300, false).json()["status"], "ok");
	EXPECT_EQ(upload(301, true).json()["status"], "ok");
	// Level, experience and save points are equal in all of these, so the history decides. The 299
	// entries are all among the 301 that were kept, and the answer is the kept game with its last
	// key.
	EXPECT_NE(upload(299, false).body.find("100301-a"), std::string::npos) << "it is an earlier state";
	// The limit is on the number of entries, since this body is still small.
	EXPECT_EQ(upload(1001, true).status, 400);
}

TEST_F(ServerTest, KeepsAnotherGarrisonThatHasToMakeWay) {
	const Member ann = member("ann");
	// The start time tells garrisons apart, and it is put at the front of the game.
	const auto upload = [&](const std::string& begin, int level) {
		std::string game = gameAt(level, 0, 0);
		game.insert(1, joined(R"("m_startTime": ")", begin, R"(", )"));
		return post("/tarnwick/upload", ann.idToken, game).body;
	};
	// Both texts name the same instant, 12:30 without an offset and 14:30 with two hours, so they
	// have to count as one garrison.
	const std::string pia = "2027-03-01T12:30:00.3833341+00:00", piaAbroad = "2027-03-01T14:30:00.3833341+02:00";
	const std::string quin = "2027-04-01T09:00:00.5+02:00";
	upload(quin, 20);
	// The answer brings Quin's garrison although Pia's is further at 36 and again at 37, so the
	// player can still choose between the two.
	for (const int level : {36, 37}) EXPECT_NE(upload(pia, level).find(quin), std::string::npos) << level;
	EXPECT_NE(upload(piaAbroad, 38).find(quin), std::string::npos) << "it is the same garrison";
	// Quin's 21 is behind Pia's 38 and his 39 is ahead of it, yet both get Pia's game back. Which
	// garrison is ahead doesn't matter as long as they are two.
	EXPECT_NE(upload(quin, 21).find(piaAbroad), std::string::npos) << "which has come further";
	EXPECT_NE(upload(quin, 39).find(piaAbroad), std::string::npos);
}

TEST_F(ServerTest, TellsOfAnotherGarrisonThoughItWasDeclined) {
	const auto game = [&](const std::string& begin, const char* opening, const char* declined) {
		std::string game = gameAt(7, 0, 0);
		game.insert(1, joined(R"("m_startTime": ")", begin, R"(", "m_history": {"m_changes": {")", opening,
		                      R"(": 1}, "m_declined": {")", declined, R"(": 1}}, )"));
		return game;
	};
	const std::string quin = "2027-04-01T09:00:00", pia = "2027-03-01T12:30:00";
	const std::string declined = game(quin, "000001-a", "");
	for (const auto& [begin, name] : {std::pair(quin, "ann"), {pia, "bob"}}) {
		const Member who = member(name);
		post("/tarnwick/upload", who.idToken, declined);
		// The second upload says that opening 000001-a was declined. For Ann it is the same
		// garrison, so the declined game isn't offered again; for Bob it is another garrison, and
		// he is told of it all the same.
		const std::string answer = post("/tarnwick/upload", who.idToken, game(begin, "000001-b", "000001-a")).body;
		EXPECT_EQ(answer == declined, begin == pia);
	}
}

TEST_F(ServerTest, CopiesMessagesIntoTheRoomOfTheirLanguage) {
	const Member ann = member("ann"), bob = member("bob"), udo = member("udo");
	// Nobody may speak before they have a name and a language, because these decide what is shown
	// and in which room.
	EXPECT_EQ(say(ann, "early").status, 403);
	introduce(ann, "Ann");
	introduce(bob, "Bob");
	introduce(udo, "Udo", "GER");
	say(ann, "hello");
	say(bob, "in+the+same+moment");
	say(udo, "hallo");
	// Single bytes that can't stand alone in UTF-8, and 201 of them, so neither a length in bytes
	// nor one in letters lets them pass.
	std::string unreadable;
	for (int i = 0; i < 201; ++i) unreadable += "%80";
	for (const std::string& unfit : {std::string("+"), std::string("two%0Alines"), std::string(201, 'a'), unreadable}) {
		EXPECT_EQ(say(bob, unfit).status, 400) << unfit;
	}
	// A blank Braille pattern, a zero-width space and a Hangul filler. Each is a character but
	// shows nothing, so a name made of them would look empty.
	for (const char* unseen : {"%E2%A0%80", "%E2%80%8B", "+%E3%85%A4"}) {
		EXPECT_EQ(introduce(bob, unseen).status, 400) << unseen;
	}
	// The clock stands still, so both messages have the same time. The second key is moved on by a
	// millisecond, from 250 to 251, or it would replace the first.
	const nlohmann::json expected{
	    {"2027-03-05T14-07-09_250", {{"adm", ann.id}, {"d_name", "Ann"}, {"msg", "hello"}}},
	    {"2027-03-05T14-07-09_251", {{"adm", bob.id}, {"d_name", "Bob"}, {"msg", "in the same moment"}}}};
	EXPECT_EQ(get("/db/global_chat/ENG/").json(), expected);

	server::Chat& chat = m_server.store().chat;
	for (int i = 0; i < server::Chat::messagesKept; ++i) chat.say(ann.id, "more");
	const nlohmann::json room = get("/db/global_chat/ENG/").json();
	// Ann has sent enough to fill the room, but only her newest messages up to the limit for one
	// sender stay, and Bob's single one stays beside them.
	EXPECT_EQ(room.size(), 1 + server::Chat::messagesOfOneSender);
	EXPECT_EQ(room.begin().value()["d_name"], "Bob") << "one sender alone drives out nobody's words";
	// Ten guests share twice as many messages as a room keeps, so now the limit of the room itself
	// is reached. The German room must not shrink with it.
	for (int i = 0; i < 2 * server::Chat::messagesKept; ++i) {
		const std::string guest = joined("guest ", i % 10);
		chat.introduce(guest, "ENG", guest, 3);
		chat.say(guest, "more");
	}
	EXPECT_EQ(get("/db/global_chat/ENG/").json().size(), server::Chat::messagesKept);
	EXPECT_EQ(get("/db/global_chat/GER/").json().size(), 1);

	// Only the language is sent, and the name given before has to remain, as the message in the
	// new room shows.
	EXPECT_EQ(post("/db", udo.idToken, "/users/" + udo.id + "/lang=ITA").status, 200) << "at a friend's computer";
	say(udo, "ciao");
	EXPECT_EQ(get("/db/global_chat/ITA/").json().begin().value()["d_name"], "Udo");
}

TEST_F(ServerTest, DoesOnceWhatIsAskedAgainUnderTheSameNumber) {
	const std::string number = "K7Q2M9XAK7Q2M9XAK7Q2", other = number + "A",
	                  form = "name=Mildred&password=nine+lives+9";
	const std::string account = post("/accounts", "", form, number).json()["id"];
	// The repeated call gets the first answer again and not a 409 for a name that is now taken.
	// The password is checked all the same, so the number alone opens nothing.
	EXPECT_EQ(post("/accounts", "", form, number).json()["id"], account);
	EXPECT_EQ(post("/accounts", "", form, other).status, 409);
	EXPECT_EQ(post("/accounts", "", "name=Mildred&password=nine+lives+8", number).status, 409) << "it opens nothing";
	m_server.store().accounts.setPassword("Mildred", "ten lives", server::Effort::ForRandomText);
	EXPECT_EQ(post("/accounts", "", form, number).status, 409) << "nor with a former password";

	const Member ann = member("ann"), bob = member("bob");
	const auto say = [this](const Member& who, const std::string& text, const std::string& number) {
		return post("/db/users/" + who.id + "/chat_msg", who.idToken, "value=" + text, number).status;
	};
	introduce(ann, "Ann");
	introduce(bob, "Bob");
	// Written by hand so that the same bytes can go out on several connections at once.
	// "value=hello" has the eleven bytes that the length promises.
	const std::string hello =
	    joined("POST /db/users/", ann.id, "/chat_msg HTTP/1.1\r\n", host, "Authorization: Bearer ", ann.idToken,
	           "\r\nX-Request-Number: ", number, "\r\nContent-Length: 11\r\n",
	           "Content-Type: application/x-www-form-urlencoded\r\n\r\nvalue=hello");
	std::vector<int> atOnce;
	// All eight connect before any sends, so that the calls overlap on the server's four threads.
	// Each needs a 200, though only one of them may store the message.
	for (int i = 0; i < 8; ++i) atOnce.push_back(connectTo(m_server.port(), INADDR_LOOPBACK));
	for (const int visitor : atOnce) send(visitor, hello.data(), hello.size(), MSG_NOSIGNAL);
	for (const int visitor : atOnce) {
		char answer[12];
		EXPECT_EQ(recv(visitor, answer, sizeof answer, MSG_WAITALL), sizeof answer);
		EXPECT_EQ(std::string_view(answer, sizeof answer), "HTTP/1.1 200");
		close(visitor);
	}
	EXPECT_EQ(say(ann, "bye", number), 200);
	EXPECT_EQ(say(bob, "hello", number), 200);
	// Ann's hello, her bye and Bob's hello. The same number with another text or from another
	// sender is a call of its own.
	EXPECT_EQ(get("/db/global_chat/ENG/").json().size(), 3);
	pass(std::chrono::days(4));
	// Goes through the store of answers once more after four days. The count of 0 below covers the
	// old ones and this empty one alike.
	EXPECT_EQ(m_server.store().answers.once("anything", 1min, [] { return ""; }), "");
	EXPECT_EQ(m_server.store().database.text("SELECT count(*) FROM answers", {}), "0")
	    << "after some days it is forgotten";

	const std::string code = m_server.store().support.make("redeem", "Currency:Gem:5", server::SupportCases::Use::Once);
	const std::string shared =
	    m_server.store().support.make("redeem", "Currency:Gem:6", server::SupportCases::Use::ByEveryone);
	const auto take = [&](const std::string& session, const std::string& number) {
		return ask(m_server.port(), "GET", joined("/support/", shared, ".txt"), session, "", number);
	};
	const std::string session = member("cat").session;
	// This refusal must not be remembered under the number, for the same number brings the content
	// a moment later.
	EXPECT_EQ(take("", number).status, 401);
	// Whoever has lost the answer may have signed in or out since.
	for (const std::string& asking : {session, std::string(), member("dog").session}) {
		EXPECT_EQ(post("/support/lookup", asking, "code=" + code, number).body, "Currency:Gem:5");
		EXPECT_EQ(take(asking, number).body, "Currency:Gem:6");
	}
	// A new number makes it a new request, and the code has been used. The lookup tells of this in
	// its body, the download below in its status.
	EXPECT_EQ(post("/support/lookup", "", "code=" + code, other).body, "400");
	EXPECT_EQ(take(session, other).status, 404);
	// Sending the same game twice is confirmed twice, but a different one is refused, so the first
	// that arrived stays.
	for (const auto& [game, answer] : {std::pair("mine", "200"), {"mine", "200"}, {"another", "400"}})
		EXPECT_EQ(post("/support/upload", code, joined("content=", game)).body, answer);
	EXPECT_EQ(m_server.store().support.sentSave(code), "mine");
}

TEST_F(ServerTest, TradesACodeOnceThoughAGatewayAsksTwice) {
	const Member ann = member("ann");
	const std::string number = "K7Q2M9XAK7Q2M9XAK7Q2";
	const std::string code =
	    "provider=games&token=" + std::string(post("/auth/code", ann.session, "{}").json()["code"]);
	// The repeated call has to return a token that works and not merely the right status, so each
	// is used for a call of its own.
	for (int time = 0; time < 2; ++time) {
		const std::string token = post("/auth/token", "", code, number).json()["idToken"];
		EXPECT_EQ(introduce({ann.id, "", token}, "Ann").status, 200);
	}
	for (const std::string& another : {number + "A", std::string()})
		EXPECT_EQ(post("/auth/token", "", code, another).status, 401) << "a stranger's";
	int given = 0;
	while (post("/auth/token", "", code, number).status == 200) ASSERT_LT(++given, 100) << "each is kept for an hour";
	// The right number helps only as long as a gateway might still be repeating the call; a minute
	// later the code is worthless.
	pass(1min);
	EXPECT_EQ(post("/auth/token", "", code, number).status, 401);
}

TEST_F(ServerTest, RemovesAnAccountWithAllThatIsKeptOfIt) {
	const Member ann = member("ann"), bob = member("bob");
	server::Store& store = m_server.store();
	using enum server::SupportCases::Use;
	const std::string own = store.support.make("save", "her game", Once),
	                  shared = store.support.make("time", "", ByEveryone);
	// Both players leave something in every place and even share a display name, so a removal that
	// went by the name would show in Bob's data.
	for (const Member& who : {ann, bob}) {
		post("/slots/game_save_name", who.session, gameAt(9, 0, 0));
		post("/tarnwick/upload", who.idToken, gameAt(9, 0, 0));
		post("/achievements", who.session, "steps=level_5:1");
		post("/leaderboards/level", who.session, "score=9");
		introduce(who, "Captain");
		say(who, "hello");
		EXPECT_EQ(get("/support/" + shared + ".txt", who.session).status, 200);
	}
	post("/support/lookup", ann.session, "code=" + own);
	post("/support/upload", own, "content=my+broken+game");

	// The command runs as a process of its own on the folder that the server has open, and asks on
	// its input for a number from a list and then for the account's name.
	const std::string remove = serverProgram(m_folder) + " remove ";
	EXPECT_NE(std::system(("echo | " + remove + "Ann 2>/dev/null").c_str()), 0) << "nobody was chosen";
	// Two names at once are refused, though the answers on the input would fit the first of them.
	EXPECT_NE(std::system(("printf '1\\nann\\n' | " + remove + "Ann Bob 2>/dev/null").c_str()), 0);
	EXPECT_NE(std::system(("printf '1\\nbob\\n' | " + remove + "Ann 2>/dev/null").c_str()), 0) << "a mistyped number";
	EXPECT_EQ(get("/session", ann.session).status, 200);
	// With the right confirmation it succeeds, and the running server has to notice at once, as
	// the next calls show.
	EXPECT_EQ(std::system(("printf '1\\nann\\n' | " + remove + "Ann >/dev/null 2>&1").c_str()), 0);
	EXPECT_EQ(get("/session", ann.session).status, 401);
	EXPECT_EQ(say(ann, "still here").status, 401);
	EXPECT_EQ(get("/db/global_chat/ENG/").json().size(), 1);
	EXPECT_EQ(get("/leaderboards/level", bob.session).json().size(), 1);
	EXPECT_EQ(get("/slots/game_save_name", bob.session).json()["data"], gameAt(9, 0, 0));
	EXPECT_FALSE(store.support.sentSave(own));
	EXPECT_TRUE(store.support.isShared(shared));

	// A token for an account that is gone must not bring any of its data back.
	const std::string late = store.accounts.issue(Token::Session, ann.id); // as for a call that was under way
	EXPECT_EQ(post("/slots/game_save_name", late, gameAt(9, 0, 0)).status, 401);
	// The last word on the removal: the id must not be left in a row of any table, whatever the
	// calls above say.
	EXPECT_EQ(allIn(m_folder.path() / "server.sqlite").find(ann.id), std::string::npos);
}

TEST_F(ServerTest, FindsWhoeverWroteAMessage) {
	const Member ann = member("ann"), bob = member("bob"), udo = member("udo");
	introduce(ann, "Captain");
	say(ann, "hello");
	pass(1s);
	introduce(bob, "Ann"); // as anybody may
	say(bob, "hiss");
	introduce(bob, "Captain");
	introduce(udo, "Captain");
	// Joins the account names in the order in which they are found, each with a space behind it,
	// so order and repeats are compared too.
	const auto find = [this](const std::string& text) {
		std::string names;
		for (const auto& person : People::find(text, m_server.store().database)) names += person.accountName + ' ';
		return names;
	};
	// "ANN" finds Ann by her account and Bob by a name he has given up since. Words of a message
	// are found as well, but "an" shows that the beginning of a name isn't enough.
	for (const auto& [text, names] :
	     {std::pair("ANN", "bob ann "), {"captain", "bob ann udo "}, {"HISS", "bob "}, {"udo", "udo "}, {"an", ""}})
		EXPECT_EQ(find(text), names) << text;
	EXPECT_EQ(find(udo.id), "udo ");

	introduce(udo, "Вася");
	EXPECT_EQ(find("вася"), "udo ");
	// A Cyrillic letter with a hidden space behind it, a full-width letter with a blank at the
	// end, and an accent. To the eye they are all Ann, so the search has to treat them so.
	for (const char* impostor : {"А\u200Bnn", "\uFF21nn ", "Ánn"}) { // a Cyrillic А, a wide A
		introduce(udo, impostor);
		EXPECT_EQ(find("ann"), "bob ann udo ") << impostor;
	}
	introduce(udo, "Bi11");
	for (const char* sought : {"Bill", "BIII", "Віłl"}) EXPECT_EQ(find(sought), "udo ") << sought;
	// Greek letters that pass for Latin ones, the two forms of the small sigma, and "rn" that
	// looks like "m".
	for (const auto& [name, sought] :
	     {std::pair("Daνe", "dave"), {"Bυd", "BUD"}, {"Νίκος", "νικοσ"}, {"Rnax", "Max"}}) {
		introduce(udo, name);
		EXPECT_EQ(find(sought), "udo ") << name;
	}
}

TEST(Server, LetsNoMessageBeginALineOnTheKeepersTerminal) {
	// A message is broken after twenty columns, and each further line begins with the margin. So
	// no sender can write something that looks like a new entry in the keeper's list.
	const std::string margin(20, ' '), next = '\n' + margin;
	const std::pair<std::string, std::string> messages[] = {
	    {"hello \x1B[2K\r\n 2  ann", "hello [2K 2 ann"},
	    {"hello there, kitten 2  ann, in the game", joined("hello there, kitten", next, "2 ann, in the game")},
	    {"12345678901234567890123", joined("12345678901234567890", next, "123")},
	    {"猫猫猫猫猫猫猫猫猫猫猫", joined("猫猫猫猫猫猫猫猫猫猫", next, "猫")},
	    {"a\u0301\u0301\u0301b", "ab"},                       // marks that pile up
	    {"a\u202E\u200B b \u05D0\u0661", "a b \uFFFD\uFFFD"}, // from right to left
	};
	for (const auto& [message, shown] : messages) EXPECT_EQ(server::printable(message, margin), shown);
}

TEST_F(ServerTest, MakesOnlyCodesThatWillWork) {
	member("ann");
	// True if the program ends with success. Each try gets "{}" as its input, and "save" has to
	// fail even so.
	const auto make = [this](const std::string& code) {
		return std::system(
		           joined("echo '{}' | ", serverProgram(m_folder), " code ", code, " >/dev/null 2>&1").c_str()) == 0;
	};
	for (const char* wrong : {"time now", "save", "redeem", "redeem Currency:Gems:50", "redeem Currency:Gem:5 Cat:ken",
	                          "passReset Winter", "passReset Winter_1999", "times"})
		EXPECT_FALSE(make(wrong)) << wrong;
	EXPECT_TRUE(make("time"));
	// The quotes are for the shell, which would otherwise take the bar for a pipe.
	EXPECT_TRUE(make("redeem 'Currency:Gem:50|Cat:ken'"));
}

TEST(Server, RefusesACopyBesideTheLogOfAnotherTime) {
	const ScratchFolder folder;
	const auto fill = [](server::Store& store, int players) {
		for (int i = 0; i < players; ++i) store.standings.report(joined("player", i), "level", i);
	};
	const std::filesystem::path copy = folder.path() / "server.sqlite", other = folder.path() / "other";
	{
		server::Store kept(folder.path()), later(other);
		fill(kept, 50);
		fill(later, 1000);
	}
	// Stays open to the end of the test. When the last connection closes, SQLite moves the log
	// into the database and removes it, and there would be nothing to copy.
	server::Store later(other);
	later.database.change("PRAGMA journal_mode = WAL", {});
	later.standings.report("newcomer", "level", 500);
	// Now the log of the larger store lies beside the smaller one, under the name that SQLite
	// looks for when it opens it.
	std::filesystem::copy(other / "server.sqlite-wal", copy.native() + "-wal");
	const auto before = Files::read(copy);
	EXPECT_NE(std::system(("timeout 9 " + serverProgram(folder) + " --port 0 >/dev/null 2>&1").c_str()), 0);
	// To refuse isn't enough: not a byte of the copy may have changed. Once the foreign log is
	// gone, all fifty players can be read again.
	EXPECT_EQ(Files::read(copy), before);
	std::filesystem::remove(copy.native() + "-wal");
	EXPECT_EQ(server::Store(folder.path()).standings.places("player0", "level").size(), 50);
}

TEST(Server, KeepsAStoreWithoutALogSoWhenItComesBack) {
	const ScratchFolder folder;
	server::Store store(folder.path());
	store.database.change("PRAGMA journal_mode = DELETE", {});
	const std::filesystem::path file = folder.path() / "server.sqlite", copy = folder.path() / "copy";
	std::filesystem::copy(file, copy);
	// The name now leads to another file, while the store still holds the old one open. followName
	// has to move it over, and must not turn the write-ahead log on while doing so.
	std::filesystem::rename(copy, file);
	store.database.followName();
	store.standings.report("ann", "level", 3);
	EXPECT_FALSE(exists(std::filesystem::path(file.native() + "-wal"))) << "it would spoil the next one put there";
}

TEST_F(ServerTest, SlowsDownGuessingAndFlooding) {
	const Member ann = member("ann");
	introduce(ann, "Ann");
	// Five guesses for each way of writing the name. They have to count together, or changing the
	// case would give a guesser more tries.
	for (int i = 0; i < 10; ++i) post("/session", "", i % 2 ? "name=ann&password=guess" : "name=ANN&password=guess");
	for (int i = 0; i < 5; ++i) EXPECT_EQ(say(ann, "meow").status, 200);
	// Even the right password is refused now, so the answer tells a guesser nothing.
	EXPECT_EQ(post("/session", "", "name=ann&password=catnip+and+cream").status, 429);
	EXPECT_EQ(say(ann, "meow").status, 429);
	const std::string signIn = "POST /session HTTP/1.1\r\n" + host +
	                           "Content-Type: application/x-www-form-urlencoded\r\n"
	                           "Content-Length: 34\r\n\r\nname=ann&password=catnip+and+cream";
	// The limit belongs to the account and the sender together: the same sign-in from another
	// address gets through.
	EXPECT_EQ(answerToBytes(m_server.port(), signIn, otherComputer), "HTTP/1.1 200") << "the owner isn't shut out";
	pass(5min);
	EXPECT_EQ(post("/session", "", "name=ann&password=catnip+and+cream").status, 200);
	EXPECT_EQ(say(ann, "meow").status, 200);

	const auto join = [this](const std::string& name, const char* password) {
		return post("/accounts", "", joined("name=", name, "&password=", password)).status;
	};
	// Eight tries that make no account. They must not count against the ten accounts allowed next,
	// or a few typing errors would lock a newcomer out.
	for (int i = 0; i < 4; ++i) {
		EXPECT_EQ(join("bob", "short"), 400);
		EXPECT_EQ(join("ann", "catnip+and+cream"), 409);
	}
	for (int i = 0; i < 10; ++i) EXPECT_EQ(join(joined("kitten", i), "catnip+and+cream"), 200) << "none was mistyped";
	EXPECT_EQ(join("kitten10", "catnip+and+cream"), 429);
	// The refusal comes before anything is stored.
	EXPECT_FALSE(m_server.store().accounts.find("kitten10"));
	pass(1min);
	for (int i = 0; i < 20; ++i) join("bob", "short");
	// The same call got a 409 further up. After twenty more tries it isn't even examined.
	EXPECT_EQ(join("ann", "catnip+and+cream"), 429) << "each try costs the server work";
}

TEST_F(ServerTest, AnswersAtOnceWhileManyOthersKeepSilent) {
	std::vector<int> silent;
	// 160 connections from four addresses against four threads. If each held a thread while it
	// says nothing, the call below would wait for them to leave.
	for (in_addr_t computer = 0; computer < 4; ++computer) {
		for (int i = 0; i < 40; ++i) silent.push_back(connectTo(m_server.port(), otherComputer + computer));
	}
	const auto asked = std::chrono::steady_clock::now();
	EXPECT_EQ(get("/db/global_chat/ENG/").status, 200);
	EXPECT_LT(std::chrono::steady_clock::now() - asked, 5s);
	for (const int visitor : silent) close(visitor);
}

TEST_F(ServerTest, AnswersAtOnceWhileManyPasswordsAreHashed) {
	const auto join = [](int port, int player) {
		// Ten players to an address, which is as many new accounts as one address may make before
		// it is slowed down.
		const int visitor = connectTo(port, otherComputer + player / 10);
		const std::string form = joined("name=player", player, "&password=catnip+and+cream");
		// Sent by hand and not through ask, because the test must not wait for the answer here.
		const std::string call = joined(
		    "POST /accounts HTTP/1.1\r\n", host,
		    "Content-Type: application/x-www-form-urlencoded\r\nContent-Length: ", form.size(), "\r\n\r\n", form);
		send(visitor, call.data(), call.size(), MSG_NOSIGNAL);
		return visitor;
	};
	constexpr int waiting = 40, gone = 20;
	// These come first and hang up at once, so their calls stand at the front of the queue with
	// nobody left to hear the answer.
	for (int player = waiting; player < waiting + gone; ++player) close(join(m_server.port(), player));
	std::vector<int> newcomers;
	for (int player = 0; player < waiting; ++player) newcomers.push_back(join(m_server.port(), player));
	for (int i = 0; i < 10; ++i) EXPECT_EQ(get("/db/global_chat/ENG/").status, 200);
	char answer[12];
	// The last newcomer must still be without an answer after ten other calls. If there were one
	// already, the calls would merely have been served after all the hashing.
	EXPECT_LT(recv(newcomers.back(), answer, sizeof answer, MSG_DONTWAIT), 0) << "the others have waited for them all";
	for (const int visitor : newcomers) {
		EXPECT_EQ(recv(visitor, answer, sizeof answer, MSG_WAITALL), sizeof answer);
		EXPECT_EQ(std::string_view(answer, sizeof answer), "HTTP/1.1 200");
		close(visitor);
	}

	const auto isMember = [&](int player) {
		return m_server.store().accounts.find(joined("player", player)).has_value();
	};
	int made = 0;
	for (int player = waiting; player < waiting + gone; ++player) made += isMember(player);
	// A few may have been hashed before the server noticed that the sender was gone, so the test
	// asks only that most were skipped.
	EXPECT_LT(made, gone / 2) << "others have waited for those who had hung up";

	// A second server, so that it can be ended with ten passwords still to hash. Ending it has to
	// neither hang nor crash; the sockets are closed only afterwards.
	std::optional<server::Server> ending;
	ending.emplace(server::Server::Options{.folder = m_folder.path() / "ending", .place = {.threads = 4}});
	for (int player = 0; player < 10; ++player) newcomers[player] = join(ending->port(), player);
	ending.reset(); // in the middle of it
	for (int player = 0; player < 10; ++player) close(newcomers[player]);
}

TEST_F(ServerTest, AnswersWhoeverHasOnlyEndedTheSendingHalf) {
	const std::string signIn = "POST /session HTTP/1.1\r\n" + host + "Content-Length: 0\r\n\r\n";
	// An empty form signs nobody in, so 401 is the right answer. That it arrives at all shows that
	// the end of sending isn't taken for a hang-up.
	EXPECT_EQ(answerToBytes(m_server.port(), signIn, INADDR_LOOPBACK, false), "HTTP/1.1 401");
}

TEST(Server, PreparesAgainWhatFailedAtTheStart) {
	const ScratchFolder folder;
	std::atomic<int> tries = 0;
	const auto prepare = [&tries](server::Store& store) {
		// The first try is made when the server starts and the second with the first sign-in,
		// which gets the 500. The third succeeds, so the next sign-in finds its account.
		if (++tries < 3) throw std::runtime_error("the disk is full");
		store.accounts.setPassword("player", "nine lives", server::Effort::ForRandomText);
	};
	const server::Server own({.folder = folder.path(), .place = {.threads = 4}, .prepare = prepare});
	const auto signIn = [&own] {
		return ask(own.port(), "POST", "/session", "", "name=player&password=nine+lives").status;
	};
	EXPECT_EQ(signIn(), 500);
	EXPECT_EQ(signIn(), 200);
	EXPECT_EQ(signIn(), 200);
}

TEST_F(ServerTest, SpendsNoMemoryOnTheBodiesOfStrangers) {
	const auto megabytes = [] {
		long pages = 0;
		// The second number is the memory in use, counted in pages. The first one is read into the
		// same variable and overwritten.
		std::ifstream("/proc/self/statm") >> pages >> pages;
		return pages * sysconf(_SC_PAGESIZE) >> 20;
	};
	// Sixty calls of 3 MiB each would take 180 MiB if their bodies were kept. The test allows less
	// than 20.
	constexpr int length = 3 << 20, strangers = 20;
	const std::string body(length, 'a');
	// The body is complete and the answer still 401, not a refusal for its length. As it comes
	// before the first measurement, memory that the server takes once for such a call isn't
	// counted.
	EXPECT_EQ(post("/tarnwick/upload", "expired", body).status, 401) << "so that the game signs in again";
	const long before = megabytes();
	std::vector<int> visitors;
	for (const char* path : {"/tarnwick/upload", "/slots/game_save_name", "/support/upload"}) {
		for (int i = 0; i < strangers; ++i) {
			const int visitor = visitors.emplace_back(connectTo(m_server.port(), otherComputer + i));
			const std::string head =
			    joined("POST ", path, " HTTP/1.1\r\n", host, "Content-Length: ", length, "\r\n\r\n");
			send(visitor, head.data(), head.size(), MSG_NOSIGNAL);
			// One byte is held back, so the calls stay unfinished and whatever is kept of them is
			// still there when the memory is measured.
			send(visitor, body.data(), body.size() - 1, MSG_NOSIGNAL);
		}
	}
	EXPECT_LT(megabytes() - before, strangers);
	for (const int visitor : visitors) close(visitor);
}

TEST_F(ServerTest, HangsUpOnThoseWhoseBytesTrickle) {
	// With a patience of one second and a byte every tenth of a second, a limit that began anew
	// with each byte would never run out. So it has to cover the call as a whole.
	const server::Server hasty({.folder = m_folder.path(), .place = {.threads = 4, .patience = 1s}});
	constexpr int mostBytes = 100; // ten seconds' worth
	// One call is stuck in its headers and the other in its body, as each part is waited for.
	for (const std::string& begun : {"GET /session HTTP/1.1\r\n" + host + "X-Long: ",
	                                 "POST /session HTTP/1.1\r\n" + host + "Content-Length: 1000\r\n\r\n"}) {
		const int visitor = connectTo(hasty.port(), otherComputer);
		send(visitor, begun.data(), begun.size(), MSG_NOSIGNAL);
		const auto isConnected = [&] {
			char answer;
			// Nothing to read yet means that the connection still stands. An answer or a closed
			// connection makes it false.
			return recv(visitor, &answer, 1, MSG_DONTWAIT) < 0 && errno == EAGAIN;
		};
		int bytes = 0;
		for (; bytes < mostBytes && isConnected(); ++bytes) {
			send(visitor, "a", 1, MSG_NOSIGNAL);
			std::this_thread::sleep_for(100ms);
		}
		EXPECT_LT(bytes, mostBytes) << begun;
		close(visitor);
	}
}

TEST_F(ServerTest, LimitsLastNoLongerWhenTheClockIsSetBack) {
	const Member ann = member("ann");
	introduce(ann, "Ann");
	for (int i = 0; i < 6; ++i) say(ann, "meow");
	EXPECT_EQ(say(ann, "meow").status, 429);
	// The clock now says a time before the limit was reached. If the server waited for the old
	// time to return, the player would be silent for a day.
	pass(-24h);
	EXPECT_EQ(say(ann, "meow").status, 200);
}

TEST_F(ServerTest, PutsEachDamagedDatabaseAside) {
	const auto file = m_folder.path() / "other" / "server.sqlite";
	const auto keptFiles = [&file] {
		// The name carries the time of the damage, and a further number is allowed for when that
		// name is taken already.
		const std::regex name(R"(server\.sqlite\.damaged-\d{8}-\d{6}(-\d+)?)");
		const std::filesystem::directory_iterator files(file.parent_path());
		return std::count_if(begin(files), end(files),
		                     [&](const auto& kept) { return std::regex_match(kept.path().filename().native(), name); });
	};
	int damages = 0;
	for (const char* damaged : {"no database at all", ""}) {
		{
			// Has to be closed before the file is spoiled, so that no log is left from which the
			// rows could come back. The 500 players make it long enough to have a page in the
			// middle.
			server::Store whole(file.parent_path());
			for (int i = 0; i < 500; ++i) whole.standings.report(joined("player", i), "level", i);
			// A whole database must be left alone, or each start would throw the players' data
			// aside.
			EXPECT_FALSE(whole.database.replaceIfDamaged());
		}
		std::fstream bytes(file, std::ios::in | std::ios::out | std::ios::binary);
		bytes.seekp(*damaged ? 0 : 8192); // its head, or a page in the middle
		bytes << damaged << std::string(6000, 'x') << std::flush;
		server::Store store(file.parent_path());
		EXPECT_TRUE(store.database.replaceIfDamaged()) << damaged;
		// The count rises to two, so the file put aside in the first round must not be overwritten
		// by the second.
		EXPECT_EQ(keptFiles(), ++damages);
		store.standings.report("ann", "level", 3);
		EXPECT_EQ(store.standings.places("ann", "level").size(), 1);
	}
}

TEST_F(ServerTest, RanksBestScoresAndAlwaysShowsOnesOwn) {
	const Member ann = member("ann");
	// Scores from 10 to 69, all above Ann's. Her 5 has to stay when a 2 is reported later.
	for (int i = 0; i < 60; ++i) m_server.store().standings.report(joined("other", i), "level", 10 + i);
	post("/leaderboards/level", ann.session, "score=5");
	post("/leaderboards/level", ann.session, "score=2");
	const nlohmann::json places = get("/leaderboards/level", ann.session).json();
	// The best fifty and then Ann herself. Sixty others are ahead of her, so her rank is 61
	// although she stands in place 51.
	ASSERT_EQ(places.size(), 51);
	EXPECT_EQ(places.front()["score"], 69);
	EXPECT_EQ(places[49]["rank"], 50);
	EXPECT_EQ(places.back(), (nlohmann::json{{"rank", 61}, {"score", 5}, {"id", ann.id}, {"name", ""}}));
}

TEST_F(ServerTest, GivesASupportCaseOnlyForItsCode) {
	server::SupportCases& cases = m_server.store().support;
	const std::string once = cases.make("redeem", "Currency:Gem:5", server::SupportCases::Use::Once);
	const std::string shared = cases.make("time", "", server::SupportCases::Use::ByEveryone);
	// The code serves as the token of an upload, but only after the player has looked it up. A
	// code for one person can't be fetched by its address either.
	EXPECT_EQ(post("/support/upload", once, "content=early").body, "400");
	EXPECT_EQ(get("/support/" + once + ".txt").status, 404);
	// The path climbs out of the folder and hides its real ending behind a zero byte. Any refusal
	// will do.
	EXPECT_GE(get("/support/../server.sqlite%00.txt").status, 400);
	EXPECT_EQ(post("/support/lookup", "", "code=" + once).body, "Currency:Gem:5");
	EXPECT_EQ(post("/support/lookup", "", "code=" + once).body, "400");
	EXPECT_EQ(post("/support/upload", "guessed", "content=a").status, 401);
	// Much longer than other forms may be, since a whole game is sent here; it has to be kept in
	// full.
	EXPECT_NE(post("/support/upload", once, "content=" + std::string(20'000, 'a')).body, "400");
	EXPECT_EQ(cases.sentSave(once), std::string(20'000, 'a'));
	const Member ann = member("ann"), bob = member("bob");
	// A shared code works once for each account, which the statuses below trace: 401 without a
	// session, 200 for Ann, 404 for her second try and 200 for Bob.
	const auto share = [&](const std::string& token) { return get("/support/" + shared + ".txt", token).status; };
	EXPECT_EQ(share(""), 401) << "everyone may have it once, so it must be known who asks";
	EXPECT_EQ(share(ann.session), 200);
	EXPECT_EQ(share(ann.session), 404);
	EXPECT_EQ(share(bob.session), 200);
	pass(std::chrono::days(32));
	EXPECT_EQ(share(member("udo").session), 404);
}

TEST_F(ServerTest, OutlastsHostileRequests) {
	const Member ann = member("ann"), thief = member("thief");
	post("/slots/game_save_name", ann.session, gameAt(9, 0, 0));
	const std::string upload =
	    "POST /tarnwick/upload HTTP/1.1\r\n" + host + "Authorization: Bearer " + thief.idToken + "\r\n";
	// None of these sends a body. The server has to refuse from the first lines alone, without
	// waiting for what was announced.
	const std::pair<std::string, const char*> refused[] = {
	    {upload + "Content-Length: 100000000\r\n\r\n", "413"},
	    {upload + "Content-Length: -1\r\n\r\n", "400"},
	    {upload + "Transfer-Encoding: chunked\r\n\r\n", "400"},
	    {upload + "Content-Encoding: gzip\r\n\r\n", "400"},
	    {"POST /session HTTP/1.1\r\n" + host + "Content-Length: 5000\r\n\r\n", "413"},
	    {"DELETE /session HTTP/1.1\r\n" + host + "\r\n", "404"},
	    {"GET /db/global_chat/ HTTP/1.1\r\n" + host + "\r\n", "404"}};
	for (const auto& [bytes, status] : refused)
		EXPECT_EQ(answerToBytes(m_server.port(), bytes), joined("HTTP/1.1 ", status)) << bytes;
	// A path of a mebibyte, and a body of two bytes where 500 were promised. The sender ends its
	// half, so the server needn't wait; hanging up is as good as a refusal.
	for (const std::string& broken : {"GET /" + std::string(1 << 20, 'a'), upload + "Content-Length: 500\r\n\r\n{}"})
		EXPECT_NE(answerToBytes(m_server.port(), broken, INADDR_LOOPBACK, false), "HTTP/1.1 200");

	const std::string paths[] = {"/session",         "/auth/token",           "/db",
	                             "/achievements",    "/leaderboards/x",       "/support/lookup",
	                             "/tarnwick/upload", "/slots/game_save_name", "/db/users/" + ann.id + "/chat_msg"};
	// Words that the server knows, mixed with broken encodings, quotes and numbers out of range,
	// so that the calls get past the first checks more often than pure noise would.
	const std::string pieces[] = {"name=", "steps=", "score=",      "code=", "token=", "value=", "/users/", ann.id,
	                              "&",     "=",      ":",           ",",     "%00",    "%",      "%FF",     "'",
	                              "\"",    "-1",     "99999999999", "{",     "[",      "\r\n",   "..",      "x"};
	// A fixed seed gives the same calls on each run, so a failure can be repeated.
	std::mt19937 chance(1);
	for (int round = 0; round < 1500; ++round) {
		std::string body;
		for (int count = chance() % 9; count > 0; --count) body += pieces[chance() % std::size(pieces)];
		std::string bytes =
		    joined("POST ", paths[chance() % std::size(paths)], " HTTP/1.1\r\n", host, "Authorization: Bearer ",
		           round % 2 ? thief.session : thief.idToken, "\r\nContent-Length: ", body.size(),
		           "\r\nContent-Type: application/x-www-form-urlencoded\r\n\r\n", body);
		// In every third round one byte is overwritten. This may spoil the length, so the sender
		// then ends its half, or the server could wait for bytes that never come.
		const bool isWhole = round % 3 != 0;
		if (!isWhole) bytes[chance() % bytes.size()] = static_cast<char>(chance());
		// Any answer but 500 is accepted, and so is none. The call is printed because it can't be
		// seen from the round alone.
		ASSERT_NE(answerToBytes(m_server.port(), bytes, INADDR_LOOPBACK, isWhole), "HTTP/1.1 500") << bytes;
	}
	// The thief's tokens were valid all along, but neither Ann's game nor the chat may show a
	// trace of these rounds.
	EXPECT_EQ(get("/slots/game_save_name", ann.session).json()["data"], gameAt(9, 0, 0));
	EXPECT_TRUE(get("/db/global_chat/ENG/").json().empty());
}

TEST_F(ServerTest, GivesANewPasswordOnlyToAPlayerWhoIsThere) {
	const Member ann = member("ann");
	const auto renew = [this](const char* name) {
		return std::system(
		           joined("printf '1\\nann\\n' | ", serverProgram(m_folder), " password ", name, " >/dev/null 2>&1")
		               .c_str()) == 0;
	};
	// The input would confirm Ann, so success could only mean that the program took a similar name
	// for hers or made a new account.
	EXPECT_FALSE(renew("anne")) << "its empty account would look like a lost game";
	EXPECT_TRUE(renew("Ann"));
	const ScratchFolder elsewhere;
	EXPECT_NE(std::system((serverProgram(elsewhere) + " code time >/dev/null 2>&1").c_str()), 0)
	    << "it would work nowhere";
	// The failed command must not leave an empty store behind, which would look like a real one
	// the next time.
	EXPECT_TRUE(std::filesystem::is_empty(elsewhere.path()));
	// The new password has ended the session that was given out under the old one.
	EXPECT_EQ(get("/session", ann.session).status, 401);
}

TEST(Server, KeepsWhatItConfirmedWhenItIsKilled) {
	const ScratchFolder folder;
	// The shell prints its own number and then becomes the server, which keeps that number. So the
	// signal below hits the server and not a shell around it.
	const std::string command = joined("echo $$; exec ", serverProgram(folder), " --port 0");
	FILE* const output = popen(command.c_str(), "r");
	int process = 0, port = 0;
	ASSERT_EQ(std::fscanf(output, "%d Serving at http://127.0.0.1:%d", &process, &port), 2);

	// Opened beside the running server to make the account, as that needs no call over HTTP.
	server::Store store(folder.path());
	const std::string account = store.accounts.setPassword("ann", "catnip and cream", server::Effort::ForRandomText);
	const std::string token = store.accounts.issue(Token::Id, account);
	std::atomic<int> confirmed = 0;
	std::atomic<bool> isUploading = true;
	std::jthread uploads([&] {
		while (ask(port, "POST", "/tarnwick/upload", token, gameAt(confirmed + 1, 0, 0)).status == 200) ++confirmed;
		isUploading = false;
	});
	while (isUploading && confirmed < 20) std::this_thread::sleep_for(1ms);
	kill(process, SIGKILL);
	uploads.join();
	pclose(output);

	ASSERT_GE(confirmed, 20);
	// A game of level 0 is behind any other, so the upload returns what is kept without changing
	// it.
	const auto kept = server::Store(folder.path()).saves.upload(account, gameAt(0, 0, 0));
	// One level more than confirmed is right too: the last upload may have been written just
	// before the end, with its answer lost. Less would mean that a confirmed game is gone.
	EXPECT_TRUE(kept == gameAt(confirmed, 0, 0) || kept == gameAt(confirmed + 1, 0, 0)) << kept.value_or("nothing");
}

TEST(Server, SpeaksOnlyCheckedHttpsBeyondThisComputer) {
	const ScratchFolder folder;
	for (const char* beyond : {"0.0.0.0", "::"})
		EXPECT_THROW(server::Server({.folder = folder.path(), .place = {.host = beyond}}), std::runtime_error);
	EXPECT_NO_THROW(server::Server({.folder = folder.path(), .place = {.host = "localhost"}}));
	// An IPv6 address needs its brackets, or its last part couldn't be told from the port.
	EXPECT_EQ(server::Listener::Place{.host = "::1"}.withPort(8470), "[::1]:8470");
	for (const char* safe : {"https://example.org", "http://127.0.0.1:8470", "http://localhost:80"}) {
		EXPECT_TRUE(OnlineServer::isSafe(safe)) << safe;
	}
	for (const char* unsafe :
	     {"http://example.org", "http://127.0.0.1:80@example.org", "http://localhost.example.org:80"}) {
		EXPECT_FALSE(OnlineServer::isSafe(unsafe)) << unsafe;
	}

	const auto certificate = folder.path() / "certificate", key = folder.path() / "key";
	try {
		const server::Server none({.folder = folder.path(), .place = {.certificate = certificate, .key = key}});
		ADD_FAILURE() << "there is no certificate";
	} catch (const std::runtime_error& error) {
		// The message names the file, so that a keeper can see which of the two paths is wrong.
		EXPECT_EQ(error.what(), "can't read " + certificate.native());
	}
	// Makes a certificate that vouches for itself. It has to carry the address as an alternative
	// name, because that is what a client compares with the place it called.
	const std::string make =
	    joined("openssl req -x509 -newkey ed25519 -nodes -subj /CN=test -addext subjectAltName=IP:127.0.0.1 ", "-out '",
	           certificate.native(), "' -keyout '", key.native(), "' 2>/dev/null");
	ASSERT_EQ(std::system(make.c_str()), 0);
	const server::Server secure(
	    {.folder = folder.path(), .place = {.certificate = certificate, .key = key, .threads = 4}});
	const std::string room = joined("https://127.0.0.1:", secure.port(), "/db/global_chat/ENG/");
	// This client is told to trust just this certificate and gives up if the check fails. The last
	// command succeeds only if a whole line is "{}", the answer for a room without messages.
	const std::string trusting =
	    joined("printf 'GET /db/global_chat/ENG/ HTTP/1.1\\r\\nHost: here\\r\\n\\r\\n' | openssl s_client -quiet ",
	           "-verify_return_error -CAfile '", certificate.native(), "' -connect 127.0.0.1:", secure.port(),
	           " 2>/dev/null | grep -qx '{}'");
	EXPECT_EQ(std::system(trusting.c_str()), 0);

	// The game's own client doesn't know the certificate, so the same address has to fail. It must
	// also say why, so that this can be told from a server that is merely out of reach.
	HttpRequest game = HttpRequest::get(room);
	game.send();
	while (!game.isDone()) std::this_thread::sleep_for(1ms);
	EXPECT_NE(game.error().find("certificate"), std::string::npos) << "nobody vouches for it: " << game.error();
	EXPECT_TRUE(game.isUntrusted());
}
