#pragma once

#include "server/Api.h"
#include "tests/play/Play.h"

#include <atomic>
#include <mutex>

// The real server, as if it ran on another computer: the game is given its address, and what it keeps lasts from one
// test of a story to the next. A test can have it answer wrongly.
class FarServer : private server::Api {
public:
	FarServer();
	~FarServer() override { stop(); }
	void stop();

	// Answers in the server's place to the next calls whose method and path hold the words; no words end that.
	void misbehave(std::string words, server::Reply reply = {}, int times = 1'000'000);
	// Does what is asked, but the answers to such calls never arrive.
	void loseAnswersTo(std::string words);
	// Does what is asked, but such answers end after so many letters, as if they were whole.
	void cutAnswersTo(std::string words, std::size_t length);
	// Does what is asked, but such calls get their answers only when there are no words any more. "/" is in all calls.
	void holdAnswersTo(std::string words);
	void pass(std::chrono::minutes span) { s_ahead += span.count(); }
	std::vector<server::Call> callsTo(std::string_view path);

	static server::Store& store();
	// The id of the account that the tests' player has.
	static std::string account() { return store().accounts.find(name).value(); }
	static constexpr const char *name = "Mildred", *password = "nine lives";

	std::atomic<bool> isAskedTwice = false; // by a gateway, which brings the second answer

private:
	// Asked in the answer, after any trouble.
	std::string accountOf(const server::Call& /*call*/) override { return {}; }
	server::Reply answer(const server::Call& call) override;
	server::Reply answerNow(const server::Call& call, const std::string& words);

	static inline std::atomic<long> s_ahead = 0; // minutes
	std::mutex m_mutex;
	std::string m_troubled;
	int m_timesLeft = 0;                       // to give the wrong reply
	std::optional<server::Reply> m_wrongReply; // none where only the answer is lost
	std::optional<std::size_t> m_cutLength;
	std::vector<server::Call> m_calls;
	server::Listener m_listener{{.threads = 4}, *this};
};

// Before anything else in a test: nothing of the earlier tests' player is left, but what the far server has.
void moveToAnotherComputer();
// From here on the test sits at the computer of this name: what it keeps is there again, and what the last one keeps
// waits aside.
void sitDownAt(const std::string& computer);
// On the sheet that asks for it. The account is made where it is not there yet.
void typePassword(Play& play, const std::string& name = FarServer::name);
// Opens the hall with the services that the title starts, and signs in by its button.
void signInFromTheHall(Play& play, const std::string& name = FarServer::name);
// In place of what the field holds.
void typeAnew(Play& play, std::string_view field, std::string text);
// The message that lies over the screen.
std::string globalMessage(Play& play);
