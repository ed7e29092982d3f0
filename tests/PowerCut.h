#pragma once

#include <filesystem>

// Leaves of a folder's files what a power cut may leave: those that were not synced since they were last written are
// empty.
void cutPower(const std::filesystem::path& folder);
