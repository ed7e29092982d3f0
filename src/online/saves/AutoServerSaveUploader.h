#pragma once

#include "engine/base/DateTime.h"
#include "engine/scene/Persistent.h"

// Keeps the server's copy recent: uploads every two minutes or so, as long as the garrison gets on, and once it is
// known to belong to the account.
class AutoServerSaveUploader : public Persistent<AutoServerSaveUploader> {
private:
	struct KeyMetrics {
		std::string user;
		int level = -1, exp = -1, uniqueCats = -1;

		bool operator==(const KeyMetrics& other) const = default;
		std::string text() const;
	};

	void started() override;
	void loadLastUploadTime();
	Task checkLoop();
	bool ShouldUploadSave() const;
	bool hasTimePassed() const;
	bool HasKeyMetricsChanged() const;
	Task UploadSaveNow();
	static KeyMetrics keyMetrics();

	float uploadInterval = 122, checkInterval = 30; // seconds
	std::optional<DateTime> m_lastUploadTime;
	KeyMetrics m_uploaded; // in this run

	FIELDS(AutoServerSaveUploader, uploadInterval, checkInterval)
};
