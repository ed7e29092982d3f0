#include "server/Api.h"

#include "server/Refusal.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <charconv>
#include <ranges>

namespace server {
namespace {
using Json = nlohmann::json;
using Token = Accounts::Token;

constexpr std::size_t largestForm = 4096;
constexpr const char* plainText = "text/plain; charset=utf-8";
constexpr const char* refusedCode = "400"; // what the support console takes for a no

Reply json(const Json& value) { return {value.dump(-1, ' ', false, Json::error_handler_t::replace)}; }
Reply done() { return json({{"status", "ok"}}); }

// Half a text is a text, too, where a gateway cuts it: a game that asks for JSON sees where it ends. Older ones don't.
Reply text(const Call& call, const std::string& words) {
	return call.header("accept") == "application/json" ? json(words) : Reply{words, plainText};
}

int countIn(std::string_view text) {
	int number = -1;
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
	if (number < 0 || end != text.data() + text.size()) throw Refusal(Refusal::Malformed, "that is no number");
	return number;
}

// Other signs below the blank take six times as much room in an answer.
bool isText(std::string_view data) {
	const auto isOther = [](char sign) {
		return sign >= 0 && sign < ' ' && sign != '\t' && sign != '\n' && sign != '\r';
	};
	return std::ranges::none_of(data, isOther);
}

std::string bearerOf(const Call& call) {
	constexpr std::string_view scheme = "Bearer ";
	const std::string header = call.header("authorization");
	return header.starts_with(scheme) ? header.substr(scheme.size()) : "";
}
} // namespace

struct Api::Route {
	std::string_view method, path;
	std::string (Api::*caller)(const Call&); // none where anyone may call
	Reply (Api::*answer)(const Visit&);
	std::size_t largestBody = largestForm;
	bool isLaborious = false;

	// None when the call is not for this route.
	std::optional<std::string> wildcardOf(const Call& call) const {
		if (call.method != method) return std::nullopt;
		const std::size_t star = path.find('*');
		if (star == path.npos) return call.path == path ? std::optional("") : std::nullopt;
		const std::string_view before = path.substr(0, star), after = path.substr(star + 1);
		if (call.path.size() < path.size() - 1 || !call.path.starts_with(before) || !call.path.ends_with(after)) {
			return std::nullopt;
		}
		return call.path.substr(star, call.path.size() - before.size() - after.size());
	}
};

const Api::Route& Api::routeOf(const Call& call) {
	static const Route routes[] = {
	    {"POST", "/accounts", {}, &Api::createAccount, largestForm, true},
	    {"POST", "/session", {}, &Api::signIn, largestForm, true},
	    {"GET", "/session", &Api::sessionHolder, &Api::readSession},
	    {"POST", "/auth/code", &Api::sessionHolder, &Api::issueAuthCode},
	    {"POST", "/auth/token", {}, &Api::issueIdToken},

	    {"GET", "/slots/game_save_name", &Api::sessionHolder, &Api::readSlot},
	    {"POST", "/slots/game_save_name", &Api::sessionHolder, &Api::writeSlot, Saves::largest},
	    {"POST", "/tarnwick/upload", &Api::idHolder, &Api::upload, Saves::largest},

	    {"POST", "/db", &Api::idHolder, &Api::updateUser},
	    {"POST", "/db/users/*/chat_msg", &Api::idHolder, &Api::writeMessage},
	    {"GET", "/db/global_chat/*/", {}, &Api::readChat},

	    {"POST", "/leaderboards/*", &Api::sessionHolder, &Api::reportScore},
	    {"GET", "/leaderboards/*", &Api::sessionHolder, &Api::readLeaderboard},
	    {"POST", "/achievements", &Api::sessionHolder, &Api::advanceAchievements},
	    {"GET", "/achievements", &Api::sessionHolder, &Api::readAchievements},

	    {"GET", "/support/*.txt", &Api::guestOrSessionHolder, &Api::takeSharedCase},
	    {"POST", "/support/lookup", &Api::guestOrSessionHolder, &Api::takeCase},
	    {"POST", "/support/upload", &Api::codeHolder, &Api::attachSave, Saves::largest},
	};
	for (const Route& route : routes) {
		if (route.wildcardOf(call)) return route;
	}
	throw Refusal(Refusal::NotFound, "there is no such call");
}

std::size_t Api::largestBody(const Call& call) { return routeOf(call).largestBody; }

std::string Api::accountOf(const Call& call) {
	const auto caller = routeOf(call).caller;
	return caller ? (this->*caller)(call) : "";
}

std::string Api::sessionHolder(const Call& call) { return m_store.accounts.holderOf(Token::Session, bearerOf(call)); }

std::string Api::idHolder(const Call& call) { return m_store.accounts.holderOf(Token::Id, bearerOf(call)); }

// Whoever has a support code may need no account.
std::string Api::codeHolder(const Call& call) {
	m_supportCalls.count(call.sender, m_store.clock());
	if (!m_store.support.textOf(bearerOf(call))) throw Refusal(Refusal::Unknown, "there is no such case");
	return "";
}

std::string Api::guestOrSessionHolder(const Call& call) { return bearerOf(call).empty() ? "" : sessionHolder(call); }

// A saved game of such a size is no usual one, and many at once would keep everybody else waiting.
bool Api::isLaborious(const Call& call) {
	constexpr std::size_t hugeBody = 1 << 20;
	return routeOf(call).isLaborious || call.body.size() > hugeBody;
}

Reply Api::answer(const Call& call) {
	const Route& route = routeOf(call);
	Reply reply = (this->*route.answer)({call, call.account, *route.wildcardOf(call)});
	if (!call.account.empty() && m_store.accounts.nameOf(call.account).empty()) {
		m_store.remove(call.account); // what the call has left there, since the keeper removed it meanwhile
		throw Refusal(Refusal::Unknown, "this account was removed");
	}
	return reply;
}

// The same number for something else is another request. Whose account asks is none of it: a player who has lost an
// answer may have signed in or out before asking again.
std::string Api::once(const Visit& visit, const std::function<std::string()>& work, Time memory) {
	const Call& call = visit.call;
	const std::string number = call.header("x-request-number");
	constexpr std::size_t shortestNumber = 20; // that nobody can guess; older games send none
	if (number.size() < shortestNumber) return work();
	return m_store.answers.once(call.path + '\n' + number + '\n' + call.body, memory, work);
}

// Accounts.

Reply Api::createAccount(const Visit& visit) {
	if (m_newcomers == Newcomers::Refused) throw Refusal(Refusal::Forbidden, "this server takes no new players");
	m_signIns.count(visit.call.sender, m_store.clock()); // which cost as much work
	const std::string name = visit.call.field("name"), hash = Accounts::hashFor(name, visit.call.field("password"));
	const auto create = [&] {
		std::string account = m_store.accounts.create(name, hash);
		m_newAccounts.count(visit.call.sender, m_store.clock()); // or it isn't kept
		return account;
	};
	std::string token;
	m_store.database.together([&] { // with nothing in between, such as a new password from the keeper
		const std::string account = once(visit, create);
		token = m_store.accounts.issue(Token::Session, account);
	});
	return session(token);
}

Reply Api::signIn(const Visit& visit) {
	std::string name = visit.call.field("name");
	for (char& letter : name) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
	m_signIns.count(visit.call.sender, m_store.clock());
	// One sender's guesses alone must not shut the account's owner out.
	m_guessesOfOne.count(visit.call.sender + ' ' + name, m_store.clock());
	m_guessesOfAll.count(name, m_store.clock());
	return session(m_store.accounts.signIn(name, visit.call.field("password")));
}

Reply Api::session(const std::string& token) {
	const std::string account = m_store.accounts.holderOf(Token::Session, token);
	return json({{"id", account}, {"name", m_store.accounts.nameOf(account)}, {"token", token}});
}

Reply Api::readSession(const Visit& visit) {
	return json({{"id", visit.account}, {"name", m_store.accounts.nameOf(visit.account)}});
}

Reply Api::issueAuthCode(const Visit& visit) {
	m_authCodes.count(visit.account, m_store.clock());
	std::string code;
	m_store.database.together([&] {
		sessionHolder(visit.call); // it may have ended since the call began
		code = m_store.accounts.issue(Token::AuthCode, visit.account);
	});
	return json({{"code", code}});
}

// The token of another provider could only be checked by asking that provider. A gateway may pass the call on twice and
// bring the second answer; without the call's number the code is worth nothing by then.
Reply Api::issueIdToken(const Visit& visit) {
	constexpr std::chrono::minutes aMoment{1};
	if (visit.call.field("provider") != "games") throw Refusal(Refusal::Forbidden, "this provider isn't known here");
	const auto useUp = [&] { return m_store.accounts.holderOf(Token::AuthCode, visit.call.field("token")); };
	std::string account, token;
	m_store.database.together([&] {
		account = once(visit, useUp, aMoment);
		m_authCodes.count(account, m_store.clock());
		token = m_store.accounts.issue(Token::Id, account);
	});
	return json({{"uid", account}, {"idToken", token}});
}

// Saved games.

Reply Api::readSlot(const Visit& visit) {
	const std::string data = m_store.saves.readSlot(visit.account);
	return json({{"data", data}, {"version", Saves::versionOf(data)}});
}

Reply Api::writeSlot(const Visit& visit) {
	const Call& call = visit.call;
	if (!isText(call.body)) throw Refusal(Refusal::Malformed, "that is no saved game");
	if (!m_store.saves.writeSlot(visit.account, call.body, countIn(call.header("x-played-seconds")),
	                             call.header("x-description"), call.header("x-replaces")))
		throw Refusal(Refusal::Taken, "another computer has written to the slot");
	return json({{"status", "ok"}, {"version", Saves::versionOf(call.body)}});
}

Reply Api::upload(const Visit& visit) {
	std::optional<std::string> missed = m_store.saves.upload(visit.account, visit.call.body);
	return missed ? Reply{std::move(*missed)} : json({{"status", "ok"}, {"message", "the game is kept"}});
}

// The chat.

Reply Api::updateUser(const Visit& visit) {
	const std::string own = "/users/" + visit.account + '/';
	for (const auto& [path, value] : visit.call.fields) {
		if (!path.starts_with(own)) throw Refusal(Refusal::Forbidden, "that is not yours");
	}
	const std::string language = visit.call.field(own + "lang"), name = visit.call.field(own + "d_name");
	if (name.empty())
		m_store.chat.enter(visit.account, language);
	else
		m_store.chat.introduce(visit.account, language, name, countIn(visit.call.field(own + "lvl")));
	return done();
}

Reply Api::writeMessage(const Visit& visit) {
	if (visit.wildcard != visit.account) throw Refusal(Refusal::Forbidden, "that is not yours");
	once(visit, [&] {
		m_messages.count(visit.account, m_store.clock());
		m_store.chat.say(visit.account, visit.call.field("value"));
		return "said";
	});
	return done();
}

Reply Api::readChat(const Visit& visit) {
	Json room = Json::object();
	for (const Chat::Message& message : m_store.chat.messages(visit.wildcard)) {
		room[message.key] = {{"adm", message.account}, {"d_name", message.name}, {"msg", message.text}};
	}
	return json(room);
}

// Standings.

Reply Api::reportScore(const Visit& visit) {
	m_store.standings.report(visit.account, visit.wildcard, countIn(visit.call.field("score")));
	return done();
}

Reply Api::readLeaderboard(const Visit& visit) {
	Json places = Json::array();
	for (const Standings::Place& place : m_store.standings.places(visit.account, visit.wildcard)) {
		places.push_back({{"rank", place.rank}, {"score", place.score}, {"id", place.account}, {"name", place.name}});
	}
	return json(places);
}

// The field lists ids with their steps: "level_5:1,level_10:2".
Reply Api::advanceAchievements(const Visit& visit) {
	const std::string list = visit.call.field("steps");
	std::map<std::string, int> steps;
	for (const auto part : std::views::split(list, ',')) {
		const std::string_view entry(part.begin(), part.end());
		const std::size_t colon = entry.find(':');
		steps[std::string(entry.substr(0, colon))] = countIn(colon == entry.npos ? "" : entry.substr(colon + 1));
	}
	m_store.standings.advance(visit.account, steps);
	return done();
}

Reply Api::readAchievements(const Visit& visit) { return json(m_store.standings.achievements(visit.account)); }

// Support.

// Each player may have it once, so it must be known who asks.
Reply Api::takeSharedCase(const Visit& visit) {
	m_supportCalls.count(visit.call.sender, m_store.clock());
	const std::string& code = visit.wildcard;
	if (!m_store.support.isShared(code)) throw Refusal(Refusal::NotFound, "there is no such case");
	const auto take = [&] {
		if (visit.account.empty()) throw Refusal(Refusal::Unknown, "sign in first");
		return m_store.support.takeShared(code, visit.account) ? "taken" : "";
	};
	if (once(visit, take).empty()) throw Refusal(Refusal::NotFound, "it was taken before");
	return text(visit.call, m_store.support.textOf(code).value_or(""));
}

Reply Api::takeCase(const Visit& visit) {
	m_supportCalls.count(visit.call.sender, m_store.clock());
	const std::string code = visit.call.field("code");
	const auto take = [&] { return m_store.support.take(code, visit.account) ? "taken" : ""; };
	if (once(visit, take).empty()) return text(visit.call, refusedCode);
	return text(visit.call, m_store.support.textOf(code).value_or(refusedCode));
}

Reply Api::attachSave(const Visit& visit) {
	const bool isKept = m_store.support.attachSave(bearerOf(visit.call), visit.call.field("content"));
	return text(visit.call, isKept ? "200" : refusedCode);
}
} // namespace server
