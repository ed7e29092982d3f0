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
// Keeps every test away from whoever runs it: their files, desktop, language, time zone and proxy.
struct PlayersData {
	PlayersData() {
		setenv("XDG_DATA_HOME", m_folder.path().c_str(), 1);
		unsetenv("DISPLAY");
		unsetenv("WAYLAND_DISPLAY");
		setenv("LC_ALL", "C", 1);
		setenv("TZ", "UTC", 1);
		setenv("no_proxy", "*", 1);
	}
	ScratchFolder m_folder;
} s_playersData;
} // namespace
