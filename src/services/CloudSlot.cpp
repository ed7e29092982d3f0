/*
 * Keeps the copy as a single file, which each write addresses anew, and turns exceptions into
 * false or an empty optional.
 */
#include "services/CloudSlot.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"

namespace {
std::filesystem::path file() { return Files::dataFolder() / "cloud" / "game_save_name.json"; }
} // namespace

bool CloudSlot::write(const std::string& document) {
	try {
		Files::write(file(), document, {.waits = false});
		return true;
	} catch (const std::exception& error) {
		Log::error("the cloud copy is not saved: ", error.what());
		return false;
	}
}

std::optional<std::string> CloudSlot::read() {
	try {
		return Files::read(file());
	} catch (const std::exception& error) {
		// The reason goes only to the log; the caller just gets nothing.
		Log::error("the cloud copy can't be read: ", error.what());
		return std::nullopt;
	}
}
