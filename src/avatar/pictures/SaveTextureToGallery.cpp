/*
 * Writes a picture as a PNG into the player's folder of pictures and reports the outcome in a
 * tooltip. A failure on the way arrives as a system_error, which becomes a log entry, a tooltip
 * and an analytics event.
 */
#include "avatar/pictures/SaveTextureToGallery.h"

#include "core/ZevrinTimeWrapper.h"
#include "core/texts/ReadXML.h"
#include "engine/application/Platform.h"
#include "engine/base/Files.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "services/GameAnalyticsManager.h"

namespace {
// "Tarnwick 2027-02-10.png", then "Tarnwick 2027-02-10 (2).png".
std::filesystem::path unusedName() {
	const std::string day = "Tarnwick " + ZevrinTimeWrapper::Now().text().substr(0, 10);
	const std::filesystem::path folder = Platform::picturesFolder();
	// Counts up until a name is free. The first file of a day has no number, so the second gets 2.
	for (int number = 1;; ++number) {
		const std::filesystem::path file = folder / (number == 1 ? day + ".png" : joined(day, " (", number, ").png"));
		// The status is that of a link itself, so a link whose target is gone still counts as a
		// taken name.
		if (!std::filesystem::exists(std::filesystem::symlink_status(file))) return file;
	}
}

void tellPlayer(const std::string& textId, const std::string& more = "") {
	GlobalErrorTooltipManager& tooltips = GlobalErrorTooltipManager::instance();
	tooltips.hideTooltip();
	tooltips.showTooltip(ReadXML::getString(ReadXML::Game, textId) + more);
}
} // namespace

bool SaveTextureToGallery::saveScreenshot(const Picture& picture) {
	try {
		const std::filesystem::path file = unusedName();
		Files::write(file, picture.png());
		Log::info("The picture is kept as ", file.native());
		// Only the folder's own name and the file are shown, such as "Pictures/Tarnwick
		// 2027-02-10.png", not the whole path.
		tellPlayer("tooltip_saved_to_disk_sucess", "\n" + (file.parent_path().filename() / file.filename()).native());
		return true;
	} catch (const std::system_error& failure) {
		// Errors of std::filesystem derive from system_error, so a failed search for a name ends
		// here too.
		tellFailure(failure);
		GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Critical,
		                                    "SaveTextureToGallery | saveScreenshot() | " + failure.code().message());
		return false;
	}
}

void SaveTextureToGallery::tellFailure(const std::system_error& failure) {
	Log::error("A picture could not be written: ", failure.what());
	// These two codes mean that writing isn't allowed there, which gets a text of its own.
	const bool isForbidden =
	    failure.code() == std::errc::permission_denied || failure.code() == std::errc::read_only_file_system;
	tellPlayer(isForbidden ? "tooltip_permission_needed" : "tooltip_saved_to_disk_fail");
}
