/*
 * Takes a typed support code, fetches the text behind it and has SupportCase carry it out.
 * checkCode turns down what can't work and starts fetchTextFile, which waits for lookUp, applies
 * the answer and tells the player how it went. One request number goes with both questions to the
 * server and is marked done before the repair is saved. The old save is read before the repair and
 * sent afterwards, if the player agreed.
 */
#include "online/support/Zevrin_DebugConsole.h"

#include "core/Player.h"
#include "core/scenes/CoroutineManager.h"
#include "core/texts/ReadXML.h"
#include "engine/data/Preferences.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "services/online/GameServices.h"
#include "services/online/RequestNumber.h"

LISTED(Zevrin_DebugConsole)

namespace {
// This is the text of an answer, not its HTTP status: answerTo lets only status 200 through, and
// isAccepted then turns this text down.
constexpr const char* refused = "400";

// Empty when it didn't come, or not to its end. An older server sends the bare text, whose end nobody can tell.
std::string answerTo(const ServerCall& call) {
	if (!call.succeeded() || call.status() != 200) return "";
	return call.body().starts_with('"') ? call.read<std::string>().value_or("") : call.body();
}
bool isAccepted(const std::string& answer) { return !answer.empty() && answer != refused; }
} // namespace

void Zevrin_DebugConsole::Show() {
	Window::Show();
	m_sendsSave->setOn(false);
	m_status->setText("");
	m_text->select();
}

void Zevrin_DebugConsole::say(const char* id) { m_status->setText(ReadXML::getString(ReadXML::Splashscreen, id)); }

void Zevrin_DebugConsole::checkCode() {
	// Being static, it also holds off a second lookup from a console that was closed and opened
	// again.
	if (s_lookup) return;
	const std::string code = SupportCase::codeIn(m_text->text());
	const auto kind = SupportCase::kindOf(code);
	if (!kind) return say("support_refused");
	// The other kinds change the loaded Player, so they need one.
	if (!Player::isLoaded && kind != SupportCase::Kind::Save) return say("support_broken");
	say("signin_waiting");
	s_lookup = CoroutineManager::instance().start(fetchTextFile(this, code, m_sendsSave->isOn()));
}

Task Zevrin_DebugConsole::ask(ServerCall& call, const RequestNumber& number) {
	call.setNumber(number.text());
	GameServices& account = GameServices::instance(); // which a broken game may lack
	if (account.isAuthenticated()) {
		co_await account.send(call);
	} else {
		co_await call.answered();
	}
}

Task Zevrin_DebugConsole::lookUp(std::string code, const RequestNumber& number, std::string& text,
                                 const char*& failure) {
	ServerCall shared = ServerCall::get("/support/" + code + ".txt");
	co_await ask(shared, number);
	ServerCall own = ServerCall::postForm("/support/lookup", {{"code", code}});
	// The player's own lookup is sent only if the shared file gave nothing, but its call exists
	// either way, since the reasons below ask both.
	text = answerTo(shared);
	if (!isAccepted(text)) {
		co_await ask(own, number);
		text = answerTo(own);
	}
	if (isAccepted(text)) {
		failure = nullptr;
	} else if (shared.isUnauthorized() || own.isUnauthorized()) {
		failure = "support_signIn";
	} else if (shared.isTooOften() || own.isTooOften()) {
		failure = "support_tooOften";
	} else {
		// A refusal is certain only if the shared file was answered with a failure and the own
		// lookup says "400". If the shared question got no answer, the same "400" ends as
		// "signin_NoAnswer", and the player may try again.
		const bool isAnswered = !shared.succeeded() && !shared.isUnanswered() && text == refused;
		failure = isAnswered ? "support_refused" : "signin_NoAnswer";
	}
}

Task Zevrin_DebugConsole::fetchTextFile(Ref<Zevrin_DebugConsole> console, std::string code, bool sendsSave) {
	std::string text;
	const char* failure = nullptr;
	const RequestNumber number("Support " + code); // another code must not end this one
	co_await lookUp(code, number, text, failure);
	const bool wasAccepted = !failure;
	// The save is copied now, because apply overwrites it.
	ServerCall upload = ServerCall::postForm("/support/upload", {{"content", Preferences::instance().text("save")}});
	upload.authorize(code);
	if (wasAccepted) {
		const SupportCase::Kind kind = *SupportCase::kindOf(code);
		// Another garrison may be on its way here, which takes the place of all that is given before.
		if (kind != SupportCase::Kind::Save) co_await until(&Player::canSave);
		number.markDone(); // saved with what the case does, so that it can't be had twice
		if (!SupportCase::apply(kind, text)) {
			// Nothing was changed, so the number mustn't stay done.
			number.markOpen();
			failure = "support_unusable";
		}
	}

	if (!failure)
		GlobalErrorTooltipManager::instance().showTooltip(ReadXML::getString(ReadXML::Game, "menu_qb_success"));
	// The console may be gone by now; the repair and the note above don't depend on it.
	if (console && failure) console->say(failure);
	if (console && !failure) console->Hide();

	// This also runs when the text proved unusable, and nothing here waits for it.
	if (wasAccepted && sendsSave) CoroutineManager::instance().start(sendSave(std::move(upload)));
}

Task Zevrin_DebugConsole::sendSave(ServerCall upload) {
	co_await upload.answered();
	const std::string answer = answerTo(upload);
	if (isAccepted(answer)) co_return Log::info("Success!");
	Log::warning("the saved game was not sent to support: ", upload.error());
	constexpr double secondsOfSuccess = 2;
	constexpr float framesOfANote = 300;
	// The note of success gets its time before this one follows.
	co_await seconds(secondsOfSuccess);
	GlobalErrorTooltipManager::instance().showTooltip(
	    ReadXML::getString(ReadXML::Splashscreen, answer == refused ? "support_notKept" : "support_notSent"),
	    framesOfANote);
}
