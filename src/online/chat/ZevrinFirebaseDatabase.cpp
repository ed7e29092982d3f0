/*
 * Exchanges chat messages and the player's record with the server. Sending a message takes two
 * calls in a row, first the record and then the text, and the last call made is boiled down to one
 * Outcome for the callback. Reading fetches the whole room of the chosen language in one call. The
 * record and the room's path take that language from the same function, so the player reads the
 * room that their record names.
 */
#include "online/chat/ZevrinFirebaseDatabase.h"

#include "core/Player.h"
#include "core/texts/Languages.h"
#include "engine/data/Preferences.h"
#include "online/accounts/ZevrinFirebaseManager.h"
#include "online/saves/GPG_CloudSaveSystem.h"
#include "services/online/GameServices.h"
#include "services/online/HostedAuth.h"

LISTED(ZevrinFirebaseDatabase)

namespace {
struct ChatEntry {
	std::string adm, d_name, msg;

	FIELDS(ChatEntry, adm, d_name, msg)
};

std::string chatLanguage() { return enumText(static_cast<Languages>(Preferences::instance().number("Language"))); }
} // namespace

const std::string& ZevrinFirebaseDatabase::getUID() { return HostedAuth::instance().userId(); }

std::string ZevrinFirebaseDatabase::playerName() {
	if (!GPG_CloudSaveSystem::instance().isGarrisonKnown()) return GameServices::instance().accountName();
	return Player::instance().m_playerCatManager.getCatName();
}

ServerCall ZevrinFirebaseDatabase::playerRecord() {
	const std::string user = "/users/" + getUID();
	// Until the garrison is known to be the account's, only the language goes out, so a name and
	// level that may be someone else's are not sent.
	ServerCall::Fields record{{user + "/lang", chatLanguage()}};
	if (GPG_CloudSaveSystem::instance().isGarrisonKnown()) {
		record.emplace_back(user + "/d_name", playerName());
		record.emplace_back(user + "/lvl", joined(Player::instance().garrison.Level()));
	}
	return ServerCall::postForm("/db", record);
}

Task ZevrinFirebaseDatabase::SendInitPlayerDataCo(Action<bool> callback) {
	// An empty id would give paths such as "/users//lang", so nothing is sent and the callback
	// hears false at once.
	if (getUID().empty()) {
		Log::warning("ZevrinFirebaseDatabase | getUID() | CurrentUser is Null.");
		co_return callback(false);
	}
	ServerCall call = playerRecord();
	co_await HostedAuth::instance().send(call);
	if (call.isConfirmed()) {
		Log::info("ZevrinFirebaseDatabase SendInitPlayerData() COMPLETE");
		GameServices::instance().OnStandingsChanged(); // they name the player
	} else {
		Log::warning("ZevrinFirebaseDatabase SendInitPlayerData Error: ", call.error());
	}
	callback(call.isConfirmed());
}

// The record first: the same account may have spoken in another language since, on another computer.
Task ZevrinFirebaseDatabase::SetChatMsgCo(std::string msg, std::string number, Action<Outcome> callback) {
	ServerCall call = playerRecord();
	co_await HostedAuth::instance().send(call);
	// The text follows only a confirmed record. Otherwise call still holds the failed record call,
	// and its error and outcome are what gets logged and reported.
	if (call.isConfirmed()) {
		call = ServerCall::postForm("/db/users/" + getUID() + "/chat_msg", {{"value", msg}});
		call.setNumber(std::move(number));
		co_await HostedAuth::instance().send(call);
	}
	if (call.isConfirmed())
		Log::info("ZevrinFirebaseDatabase SetChatMsgCo() COMPLETE");
	else
		Log::warning("ZevrinFirebaseDatabase SetChatMsgCo Error: ", call.error());
	callback(outcomeOf(call));
}

// The order of the tests decides: a call turned down as too frequent counts as SignedOut if the
// player is no longer logged in, and Refused is what remains when nothing else fits.
ZevrinFirebaseDatabase::Outcome ZevrinFirebaseDatabase::outcomeOf(const ServerCall& call) {
	if (call.isConfirmed()) return Outcome::Said;
	if (!ZevrinFirebaseManager::ServicesLoggedIn()) return Outcome::SignedOut;
	if (call.isTooOften()) return Outcome::TooOften;
	// Something else has answered in its place, or the proof for the chat could not be renewed.
	const bool isServerAway = call.isUnanswered() || call.succeeded() || call.isUnauthorized();
	return isServerAway ? Outcome::NoAnswer : Outcome::Refused;
}

// The caller's variable must live until the task has ended, because it is written after the wait.
Task ZevrinFirebaseDatabase::getChatMessages(std::optional<std::vector<Message>>& messages) {
	ServerCall call = ServerCall::get("/db/global_chat/" + chatLanguage() + '/');
	co_await call.answered();
	const auto room = call.read<std::map<std::string, ChatEntry>>();
	// Emptied first, so a failed read leaves no list at all, while a room without entries gives an
	// empty one.
	messages.reset();
	if (!room) co_return Log::warning("ZevrinFirebaseDatabase getChatMessagesCo Error: ", call.error());
	messages.emplace();
	// The map yields its keys in alphabetical order. As the timestamps run from year to
	// millisecond in fixed widths, that is also by age: "2027-03-05T14-07-09_250" comes before
	// "2027-03-05T14-07-10_001".
	for (const auto& [key, entry] : *room) messages->push_back({entry.adm, entry.d_name, entry.msg, key});
}
