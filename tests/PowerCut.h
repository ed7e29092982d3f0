#pragma once

#include <filesystem>
#include <functional>

// Leaves of a folder's files what a power cut may leave: those that were not synced since they were last written are
// empty.
void cutPower(const std::filesystem::path& folder);
// What another program does, once, while the next write waits for its folder.
void whileFolderIsSynced(std::function<void()> deed);
