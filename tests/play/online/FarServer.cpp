/*
 * Runs the server's Api inside the test's own process, behind a listener on this machine, and
 * points the game at it. A call goes through answer to answerNow, which notes it and then gives a
 * prepared wrong reply or hands it to Api and drops or cuts what comes back. The trouble settings
 * and noted calls are shared between the test and the listener's threads, under m_mutex. The store
 * is static and lies in a folder of its own, so accounts outlive a single FarServer. The free
 * functions swap the game's files or sign in through the screen.
 */
#include "tests/play/online/FarServer.h"

#include "engine/application/HttpRequest.h"
#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/interface/TextField.h"
#include "online/accounts/SocialManager.h"
#include "online/accounts/ZevrinFirebaseManager.h"
#include "online/saves/AutoServerSaveUploader.h"
#include "server/Refusal.h"
#include "services/online/OnlineServer.h"
#include "tests/play/EnterHall.h"

namespace {
constexpr const char *farFolder = "far away", *computersFolder = "computers", *clockFile = "test-clock";

void moveAll(const std::filesystem::path& from, const std::filesystem::path& to) {
	std::filesystem::create_directories(from);
	std::filesystem::create_directories(to);
	for (const auto& entry : std::filesystem::directory_iterator(from)) {
		const std::filesystem::path name = entry.path().filename();
		// These three stay where they are. The "computers" folder above all: it can't be renamed
		// into a folder beneath itself.
		if (name != farFolder && name != computersFolder && name != clockFile)
			std::filesystem::rename(entry, to / name);
	}
}

// The game's, or how often somebody may do a thing would depend on the machine's speed.
server::Time now() {
	const TimeSpan since1970 = Clock::utcNow() - DateTime(1970, 1, 1);
	return std::chrono::duration_cast<server::Time>(std::chrono::duration<double>(since1970.totalSeconds()));
}
} // namespace

server::Store& FarServer::store() {
	// The clock is asked anew each time, so pass() moves the server's time ahead while the game's
	// stays as it is.
	static server::Store store(Files::dataFolder() / farFolder, [] { return now() + std::chrono::minutes(s_ahead); });
	return store;
}

FarServer::FarServer() : Api(store(), Newcomers::Welcome) {
	OnlineServer::setAddress(joined("http://127.0.0.1:", m_listener.port()));
	m_listener.start();
}

void FarServer::stop() {
	// The holding is kept in HttpRequest, not in this object, so it has to be ended here or it
	// would outlast the server.
	holdAnswersTo("");
	m_listener.stop();
}

void FarServer::misbehave(std::string words, server::Reply reply, int times) {
	const std::lock_guard lock(m_mutex);
	m_timesLeft = times;
	m_troubled = std::move(words);
	m_wrongReply = std::move(reply);
}

void FarServer::loseAnswersTo(std::string words) {
	const std::lock_guard lock(m_mutex);
	m_troubled = std::move(words);
	// With neither a wrong reply nor a length set, answerNow carries the call out and sends an
	// empty 504.
	m_wrongReply.reset();
	m_cutLength.reset();
}

void FarServer::cutAnswersTo(std::string words, std::size_t length) {
	// Must come before the lock: it locks the same mutex, which can't be taken twice by one
	// thread.
	loseAnswersTo(std::move(words));
	const std::lock_guard lock(m_mutex);
	m_cutLength = length;
}

void FarServer::holdAnswersTo(std::string words) {
	// Puts the address before the first slash, so "/support/lookup" becomes the full address of
	// that path. Words without a slash would make insert throw.
	if (!words.empty()) words.insert(words.find('/'), OnlineServer::address());
	HttpRequest::keepBack(std::move(words));
}

std::vector<server::Call> FarServer::callsTo(std::string_view path) {
	const std::lock_guard lock(m_mutex);
	std::vector<server::Call> calls;
	std::ranges::copy_if(m_calls, std::back_inserter(calls), [path](const auto& call) { return call.path == path; });
	return calls;
}

server::Reply FarServer::answer(const server::Call& call) {
	const std::string words = call.method + ' ' + call.path;
	if (isAskedTwice) {
		try {
			// The first answer is dropped, even a refusal, but what it did to the store stays, and
			// both calls are noted.
			answerNow(call, words);
		} catch (const server::Refusal&) {
		}
	}
	return answerNow(call, words);
}

server::Reply FarServer::answerNow(const server::Call& call, const std::string& words) {
	const std::lock_guard lock(m_mutex);
	m_calls.push_back(call);
	const bool isTroubled = !m_troubled.empty() && words.find(m_troubled) != words.npos;
	// Counts down for matching calls alone. With times at 1 the first match gets the wrong reply
	// and never reaches Api; the next one is answered truly.
	if (isTroubled && m_wrongReply && m_timesLeft-- > 0) return *m_wrongReply;
	server::Call known = call;
	known.account = Api::accountOf(call);
	server::Reply reply = Api::answer(known);
	if (!isTroubled || m_wrongReply) return reply;
	if (!m_cutLength) return {"", "text/plain", 504};
	// The smaller size is taken because resize would pad a shorter body with zero characters.
	reply.body.resize(std::min(reply.body.size(), *m_cutLength));
	return reply;
}

void moveToAnotherComputer() {
	for (const auto& entry : std::filesystem::directory_iterator(Files::dataFolder())) {
		if (entry.path().filename() != farFolder) std::filesystem::remove_all(entry);
	}
}

void sitDownAt(const std::string& computer) {
	const std::filesystem::path here = Files::dataFolder(), all = here / computersFolder;
	const std::string last = Files::read(all / "last").value_or("");
	// On the first call there is no last computer, so the files already here stay and become the
	// named computer's.
	if (!last.empty()) moveAll(here, all / last);
	moveAll(all / computer, here);
	Files::write(all / "last", computer);
}

void typePassword(Play& play, const std::string& name) {
	play.waitFor("SignInSheet");
	play.wait(0.4);
	typeAnew(play, "SignInSheet/Panel/Name", name);
	play.type("SignInSheet/Panel/Password", FarServer::password);
	play.tap(FarServer::store().accounts.find(name) ? "SignInSheet/Panel/Go" : "SignInSheet/Panel/New");
	play.waitUntil("the sign-in", [&play] { return !play.sees("SignInSheet"); });
	play.wait(0.5);
}

void signInFromTheHall(Play& play, const std::string& name) {
	enterHallAfterLessons(play);
	ZevrinFirebaseManager::instance().InitFirebase();
	SocialManager::instance().listenToEvents();
	AutoServerSaveUploader::instance();
	play.tap("Talk/SignIn");
	typePassword(play, name);
}

void typeAnew(Play& play, std::string_view field, std::string text) {
	play.find(field)->find<TextField>()->clear();
	play.type(field, std::move(text));
}

std::string globalMessage(Play& play) { return play.label("GlobalErrorTooltipManager"); }
