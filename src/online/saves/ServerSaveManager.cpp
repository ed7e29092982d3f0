/*
 * Posts the player's save and sorts the answer into a mere status or a possible saved game. A
 * possible game is held, with a flag that says whether it is news, until a caller polls
 * hasServerCopy and takes it. A change reported by GameServices drops both. Whether the text
 * really is a readable game is left to whoever compares it.
 */
#include "online/saves/ServerSaveManager.h"

#include "core/Player.h"
#include "services/online/GameServices.h"
#include "services/online/HostedAuth.h"

LISTED(ServerSaveManager)

namespace {
// What the log may hold of a server's words: long ones may be a saved game.
std::string forLog(const std::string& words) { return words.size() > 100 ? "" : words; }

struct UploadStatus {
	std::optional<std::string> status;
	std::string message;
};

UploadStatus readStatus(JsonReader& reader) {
	UploadStatus read;
	const auto text = [&] {
		return reader.next() == JsonReader::Kind::Text ? reader.text() : std::string(reader.raw());
	};
	reader.object([&](std::string_view key) {
		// A null status counts as none, so such an object may still be a copy.
		if (reader.null()) return;
		if (key == "status") {
			read.status = text();
		} else if (key == "message") {
			read.message = text();
		} else {
			reader.skip();
		}
	});
	return read;
}

// An object without a status may be a saved game, and so may what is no JSON at all: the comparison says so.
bool mayBeCopy(const std::string& answer) {
	if (answer.empty()) {
		Log::info("ServerSaveManager: Upload completed but no comparison data or popup available");
		return false;
	}
	try {
		JsonReader reader(answer);
		// A complete value of another type, such as a list, is refused here, but a JsonError
		// thrown on the way lands in the catch below and lets the text through.
		if (reader.next() != JsonReader::Kind::Object) {
			reader.skip();
			reader.end();
			Log::error("ServerSaveManager: Error parsing upload response - it is no object");
			return false;
		}
		const auto [status, message] = readStatus(reader);
		reader.end();
		if (!status) return true;
		Log::info("ServerSaveManager: Upload status - ", forLog(*status), ": ", forLog(message));
		Log::info("ServerSaveManager: Upload completed successfully with status response");
		return false;
	} catch (const JsonError&) {
		Log::info("ServerSaveManager: Response is not JSON status, checking if it's save data");
		return true;
	}
}
} // namespace

void ServerSaveManager::created() {
	Persistent::created();
	// One account's garrison is not offered to the next one.
	GameServices::instance().OnChanged.add(this, [this] {
		// The text must go along with the flag, or the same answer to a later upload would be
		// dropped as a repeat.
		m_serverCopy.clear();
		m_isCopyNews = false;
	});
}

// The reference is written after the wait, so the caller's string must outlive this task.
Task ServerSaveManager::UploadCurrentSave(std::string& error) {
	ServerCall call = ServerCall::postJson(endpointPostfix, Player::instance().getSave());
	call.setHeader("X-Filename", joined("save_", Clock::utcNow().format("yyyyMMdd_HHmmss"), ".json"));
	Log::info("ServerSaveManager: Uploading save to server...");
	co_await HostedAuth::instance().send(call);
	const std::string response = forLog(call.body());
	error.clear();
	if (call.succeeded()) {
		Log::info("ServerSaveManager: Upload succeeded! Server response: ", response, "...");
		co_return HandleUploadResponse(call.body());
	}
	error = joined("Upload failed: ", call.error(), " (Code: ", call.status(), ")");
	Log::warning("ServerSaveManager: ", error);
	if (!response.empty()) Log::warning("ServerSaveManager: Server response: ", response);
}

void ServerSaveManager::HandleUploadResponse(const std::string& serverResponse) {
	std::string copy = mayBeCopy(serverResponse) ? serverResponse : "";
	// Taking a copy leaves its text in place, which is how a repeat is recognised here. After copy
	// A, a second A is ignored; a status in between empties the text, so the next A is news again.
	if (copy == m_serverCopy) return;
	m_serverCopy = std::move(copy);
	m_isCopyNews = !m_serverCopy.empty();
	if (m_isCopyNews) Log::info("ServerSaveManager: Response appears to be save data, triggering comparison");
}
