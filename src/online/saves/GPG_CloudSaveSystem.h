#pragma once

#include <functional>
#include <string>

// Keeps a copy of the player's game in the cloud slot.
class GPG_CloudSaveSystem {
public:
	static GPG_CloudSaveSystem& Instance();

	// Once the player's game and the copy are known to belong together. Until then no save replaces the copy.
	bool m_saveStringUsed = false;

	// The callback hears whether it worked. New players have nothing to keep yet.
	void SaveToCloud(const std::string& save, const std::function<void(bool)>& callback = {});

private:
	GPG_CloudSaveSystem();
};
