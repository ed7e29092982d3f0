#pragma once

#include "engine/data/KeyedValues.h"

#include <filesystem>

// Sign-in tokens and the like, in a file that only the player's account can read. No copy of it stays around: those
// that were removed are gone, and one that can't be read is replaced.
class Secrets : public KeyedValues {
public:
	explicit Secrets(std::filesystem::path file);

	// Returns once all changes are safe on the disk. When that fails, the next time tries again.
	bool flush();

private:
	std::filesystem::path m_file;
	int m_flushed = 0; // of the changes
};
