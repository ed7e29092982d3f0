#pragma once

#include "engine/base/DateTime.h"
#include "engine/scene/Persistent.h"

// Keeps the server's copy recent: uploads every two minutes or so, as long as the garrison gets on, and once it is
// known to belong to the account.
class AutoServerSaveUploader : public Persistent<AutoServerSaveUploader> {
private:
	// The user, the level, the experience and the number of different heroes.
	using KeyMetrics = std::tuple<std::string, int, int, int>;

	void started() override { start(checkLoop()); }
	Task checkLoop();
	bool ShouldUploadSave() const;
	Task UploadSaveNow();
	static KeyMetrics keyMetrics();

	float uploadInterval = 122, checkInterval = 30; // seconds
	std::optional<KeyMetrics> m_uploaded;           // in this run

	FIELDS(AutoServerSaveUploader, uploadInterval, checkInterval)
};
