#pragma once

#include "engine/scene/Persistent.h"

// Uploads the player's whole game. The server keeps the game that has come furthest, and answers with that one where it
// is not this, or with another garrison that had to make way for it; there is no other way to get either.
class ServerSaveManager : public Persistent<ServerSaveManager> {
public:
	// There is no error once the server accepts it, whatever the answer holds.
	Task UploadCurrentSave(std::string& error);

	// The last answer that was no mere status, until somebody takes it. The server repeats it after every upload; it is
	// news only once.
	bool hasServerCopy() const { return m_isCopyNews; }
	const std::string& takeServerCopy() {
		m_isCopyNews = false;
		return m_serverCopy;
	}

private:
	void created() override;
	void HandleUploadResponse(const std::string& serverResponse);

	std::string endpointPostfix = "/tarnwick/upload";
	std::string m_serverCopy;
	bool m_isCopyNews = false;

	FIELDS(ServerSaveManager, endpointPostfix)
};
