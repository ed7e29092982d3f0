#include "online/saves/ServerSaveManager.h"

#include "core/Player.h"
#include "services/online/HostedAuth.h"

LISTED(ServerSaveManager)

namespace {
// An object without a status may be a saved game, and so may what is no JSON at all: the comparison says so.
bool mayBeCopy(const std::string& answer) {
	try {
		JsonReader reader(answer);
		bool isCopy = reader.next() == JsonReader::Kind::Object;
		if (isCopy) {
			reader.object([&](std::string_view key) {
				if (key == "status" && reader.next() != JsonReader::Kind::Null) isCopy = false;
				reader.skip();
			});
		} else {
			reader.skip();
		}
		reader.end();
		return isCopy;
	} catch (const JsonError&) {
		return !answer.empty();
	}
}
} // namespace

Task ServerSaveManager::UploadCurrentSave(bool& success) {
	ServerCall call = ServerCall::postJson(endpointPostfix, Player::instance().getSave());
	call.setHeader("X-Filename", joined("save_", Clock::utcNow().format("yyyyMMdd_HHmmss"), ".json"));
	co_await HostedAuth::instance().send(call);
	success = call.succeeded();
	if (success) co_return HandleUploadResponse(call.body());
	Log::warning("ServerSaveManager: Upload failed: ", call.error(), " (Code: ", call.status(), ")");
}

void ServerSaveManager::HandleUploadResponse(const std::string& serverResponse) {
	std::string copy = mayBeCopy(serverResponse) ? serverResponse : "";
	if (copy != m_serverCopy) m_isCopyNews = !copy.empty();
	m_serverCopy = std::move(copy);
	Log::info(m_serverCopy.empty() ? "A copy of the game is kept"
	                               : "The copy that is kept is of another state of the game");
}
