/*
 * Keeps the player's session and sends calls in its name. authenticate and signInAgain both start
 * signIn, which uses the own server's account or a stored token; when the token is refused,
 * OnAsking leads to submit or decline. Each way in ends in begin, and those who wait are told by
 * answerWaiting. Scores, achievements and codes go through send, which needs a session.
 */
#include "services/online/GameServices.h"

#include "engine/data/Preferences.h"
#include "engine/scene/Time.h"
#include "services/online/OnlineServer.h"
#include "services/online/RequestNumber.h"

LISTED(GameServices)

namespace {
// With the address, so that no server is ever shown another one's token.
std::string sessionKey() { return "Session " + OnlineServer::address(); }

// A status without a verdict of its own, say 500, counts as the server being away and not as the
// player's fault.
GameServices::Verdict verdictOn(const ServerCall& call) {
	switch (call.status()) {
	case 400:
		return GameServices::Verdict::Malformed;
	case 401:
		return GameServices::Verdict::WrongPassword;
	case 409:
		return GameServices::Verdict::NameTaken;
	case 429:
		return GameServices::Verdict::TooOften;
	default:
		return call.isUntrusted() ? GameServices::Verdict::Untrusted : GameServices::Verdict::NoAnswer;
	}
}
} // namespace

void GameServices::authenticate(Action<bool> callback) {
	if (isAuthenticated()) return callback(true);
	m_waiting.push_back(std::move(callback));
	// Also turns a quiet try that is still under way into one that may ask for the password.
	m_mayAsk = true;
	// Others may still wait for an answer to a question that went with its scene.
	if (m_waiting.size() == 1 || !m_signingIn) m_signingIn = start(signIn());
}

void GameServices::signInAgain() {
	constexpr double secondsBetweenTries = 60;
	const bool isExpired = m_verdict == Verdict::Expired, isOwn = OnlineServer::isOwn();
	// A gateway may have ended the session, which the server still knows.
	const bool wantsPassword = isExpired && !isOwn && Preferences::secrets().text(sessionKey()).empty();
	// Declined is the starting value too, so nothing is tried quietly before the player has signed
	// in or tried to.
	if (isAuthenticated() || m_verdict == Verdict::Declined || wantsPassword || m_signingIn) return;
	// The game's own server ends a session when the clock leaps, and takes the next one at once.
	const bool isTakenAtOnce = isExpired && isOwn;
	// signIn sets m_triedAt: after a try at 100 the next one may come at 160.
	if (!isTakenAtOnce && Time::now() - m_triedAt < secondsBetweenTries) return;
	m_mayAsk = false;
	m_waiting.emplace_back(); // so that whoever asks meanwhile waits for the same answer
	m_signingIn = start(signIn());
}

Task GameServices::signIn() {
	m_triedAt = Time::now();
	if (OnlineServer::isOwn()) {
		co_await submit(OnlineServer::ownName, OnlineServer::ownPassword(), false);
		// On success begin has already told those who wait, so this matters for a failure.
		co_return answerWaiting(isAuthenticated());
	}
	const std::string token = Preferences::secrets().text(sessionKey());
	ServerCall call = ServerCall::get("/session");
	// The call goes out even without a token, since the answer tells a server that wants a
	// password from one that is away.
	if (ServerCall::isToken(token)) call.authorize(token);
	co_await askUntilSure(call);
	if (isAuthenticated()) co_return; // with a password that was typed meanwhile, maybe another player's
	if (call.isUnauthorized()) {
		m_verdict = Verdict::Expired;
		// While the question is open the callbacks stay queued until submit works or decline is
		// called. A quiet try tells them at once.
		m_mayAsk ? OnAsking() : answerWaiting(false);
		co_return;
	}
	auto session = call.read<Session>();
	if (session && ServerCall::isToken(session->id) && ServerCall::isToken(token)) {
		// isAuthenticated goes by the token, so the session gets the one it was asked with.
		session->token = token;
		co_return begin(*session);
	}
	m_verdict = verdictOn(call);
	Log::warning("signing in failed: ", call.error());
	answerWaiting(false);
}

Task GameServices::submit(std::string name, std::string password, bool isNewAccount) {
	ServerCall call =
	    ServerCall::postForm(isNewAccount ? "/accounts" : "/session", {{"name", name}, {"password", password}});
	std::optional<RequestNumber> number;
	// The number stays stored until an account is accepted, so trying again after a lost answer
	// uses the same one.
	if (isNewAccount) call.setNumber(number.emplace("NewAccount").text());
	co_await call.answered();
	const auto session = call.read<Session>();
	const bool isAccepted = session && ServerCall::isToken(session->token) && ServerCall::isToken(session->id);
	// A 200 without a usable token and id isn't accepted either, and becomes NoAnswer or
	// Untrusted.
	m_verdict = isAccepted ? Verdict::Accepted : verdictOn(call);
	if (!isAccepted) co_return;
	if (number) number->markDone();
	// The token of the own server isn't kept, as signIn enters there with the password.
	if (!OnlineServer::isOwn()) {
		Preferences::secrets().set(sessionKey(), session->token);
		Preferences::secrets().flush();
	}
	begin(*session);
}

void GameServices::decline() {
	// An absent server keeps its verdict, since Declined would stop signInAgain from trying later.
	if (!isServerAway()) m_verdict = Verdict::Declined;
	answerWaiting(false);
}

void GameServices::begin(const Session& session) {
	m_session = session;
	m_verdict = Verdict::Accepted;
	OnChanged();
	answerWaiting(true);
}

void GameServices::answerWaiting(bool isSignedIn) {
	// The list is emptied before the calls, so a callback may add to m_waiting without disturbing
	// this loop.
	for (const Action<bool>& callback : std::exchange(m_waiting, {})) callback(isSignedIn);
}

void GameServices::signOut() {
	// If the token stayed, the next signIn would get in without asking.
	Preferences::secrets().remove(sessionKey());
	Preferences::secrets().flush();
	endSession(Verdict::Declined);
}

void GameServices::endSession(Verdict verdict) {
	m_session = {};
	m_verdict = verdict;
	OnChanged();
}

Task GameServices::send(ServerCall& call) {
	if (!isAuthenticated()) co_return call.refuse("not signed in");
	// A copy, because m_session can change during the wait.
	const Session sender = m_session;
	call.authorize(sender.token);
	co_await askUntilSure(call);
	if (m_session.id != sender.id) co_return call.refuse("the player has signed out meanwhile");
	// Only the refused token's own session ends; if the same account has signed in anew, its newer
	// token stays.
	if (call.isUnauthorized() && m_session.token == sender.token) endSession(Verdict::Expired);
}

// A gateway may have said in the server's place that it doesn't know the player, who would have to type the password.
Task GameServices::askUntilSure(ServerCall& call) {
	co_await call.answered();
	if (call.isUnauthorized()) co_await call.answered();
}

Task GameServices::requestAuthCode(std::string& code) {
	ServerCall call = ServerCall::postJson("/auth/code", "{}");
	co_await send(call);
	// An unreadable answer becomes an empty map, in which the lookup gives an empty code.
	code = call.read<std::map<std::string, std::string>>().value_or(std::map<std::string, std::string>())["code"];
}

// Takes the call by value, as advance returns while it is still under way.
Task GameServices::tell(ServerCall call) {
	co_await send(call);
	if (!call.succeeded()) co_return Log::warning("the standings were not reported: ", call.error());
	OnStandingsChanged();
}

void GameServices::reportScore(const std::string& leaderboard, int score) {
	if (isAuthenticated()) start(postScore(leaderboard, score));
}

Task GameServices::postScore(std::string leaderboard, int score) {
	ServerCall call = ServerCall::postForm("/leaderboards/" + leaderboard, {{"score", joined(score)}});
	co_await send(call);
	if (!call.succeeded()) co_return Log::warning("Post Score Failure!");
	Log::info("Post Score Success! Level: ", score);
	OnStandingsChanged();
}

void GameServices::advance(const Steps& steps) {
	if (!isAuthenticated() || steps.empty()) return;
	std::string list;
	// Two steps a and b with counts 1 and 3 become "a:1,b:3", in the order of their ids.
	for (const auto& [id, count] : steps) list += joined(list.empty() ? "" : ",", id, ':', count);
	start(tell(ServerCall::postForm("/achievements", {{"steps", list}})));
}

Task GameServices::loadPlaces(std::string leaderboard, std::optional<std::vector<Place>>& places) {
	ServerCall call = ServerCall::get("/leaderboards/" + leaderboard);
	co_await send(call);
	// Assigned in any case, so that an earlier list doesn't outlast a failed call.
	places = call.read<std::vector<Place>>();
}

Task GameServices::loadSteps(std::optional<Steps>& steps) {
	ServerCall call = ServerCall::get("/achievements");
	co_await send(call);
	steps = call.read<Steps>();
}
