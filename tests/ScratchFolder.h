#pragma once

#include <filesystem>

// An empty folder for one test, gone afterwards.
class ScratchFolder {
public:
	ScratchFolder();
	~ScratchFolder();
	ScratchFolder(const ScratchFolder&) = delete;
	ScratchFolder& operator=(const ScratchFolder&) = delete;

	const std::filesystem::path& path() const { return m_path; }
	std::filesystem::path operator/(const char* name) const { return m_path / name; }

private:
	std::filesystem::path m_path;
};
