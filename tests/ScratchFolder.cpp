#include "tests/ScratchFolder.h"

#include <cstdlib>
#include <stdexcept>

ScratchFolder::ScratchFolder() {
	std::string name = std::filesystem::temp_directory_path() / "tarnwick-XXXXXX";
	if (!mkdtemp(name.data())) throw std::runtime_error("cannot make a scratch folder");
	m_path = name;
}

ScratchFolder::~ScratchFolder() {
	std::error_code ignored;
	std::filesystem::remove_all(m_path, ignored);
}

namespace {
// Keeps every test away from the files of whoever runs it.
struct PlayersData {
	PlayersData() { setenv("XDG_DATA_HOME", m_folder.path().c_str(), 1); }
	ScratchFolder m_folder;
} s_playersData;
} // namespace
