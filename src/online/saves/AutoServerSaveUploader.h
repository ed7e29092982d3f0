#pragma once

#include "engine/base/DateTime.h"
#include "engine/scene/Persistent.h"

// Keeps the server's copy recent: uploads every two minutes or so, as long as the garrison gets on.
class AutoServerSaveUploader : public Persistent<AutoServerSaveUploader> {
private:
	// The level, the experience and the number of different heroes.
	using KeyMetrics = std::array<int, 3>;

	void started() override { start(checkLoop()); }
	Task checkLoop();
	bool ShouldUploadSave() const;
	Task UploadSaveNow();
	static KeyMetrics keyMetrics();

	float uploadInterval = 122, checkInterval = 30; // seconds
	std::optional<KeyMetrics> m_uploaded;           // in this run

	FIELDS(AutoServerSaveUploader, uploadInterval, checkInterval)
};
