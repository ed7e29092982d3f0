/*
 * Fetches a version number from the given address and announces an update when it is greater than
 * the running one. CheckingForUpdates lets one check run at a time: it is set before the request
 * and cleared after success, failure or timeout.
 */
#include "app/startup/AppStorefrontUpdateChecker.h"

#include "core/settings/GarrisonSettings.h"
#include "core/texts/ReadXML.h"
#include "engine/application/HttpRequest.h"
#include "engine/base/Version.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"

namespace {
constexpr const char* name = "AppStorefrontUpdateChecker";

bool isNewer(std::string_view version) {
	// Cuts off trailing spaces and line ends, so "1.2.0\n" is read as "1.2.0". If there is nothing
	// else, npos + 1 wraps to 0 and an empty text is parsed.
	const auto newest = parsedVersion(version.substr(0, version.find_last_not_of(" \r\n") + 1));
	return newest && newest > parsedVersion(GarrisonSettings::instance().m_versionCode);
}
} // namespace

Task AppStorefrontUpdateChecker::CheckForUpdate(std::string address, double timeoutSeconds) {
	if (CheckingForUpdates) {
		Log::warning(name, ": update check already in progress.");
		co_return;
	}
	CheckingForUpdates = true;
	HttpRequest request = HttpRequest::get(address);
	request.setSizeLimit(100);
	request.send();
	co_await until([&request] { return request.isDone(); }, timeoutSeconds);
	// The wait ends on an answer or on the timeout, so which of them it was is asked here.
	if (!request.isDone()) {
		Log::error(name, ".CheckForUpdate | GetAppUpdateInfo() timed out after ", timeoutSeconds, "s.");
	} else if (!request.succeeded()) {
		Log::error(name, ".CheckForUpdate | GetAppUpdateInfo() failed: ", request.error());
	} else {
		const bool available = isNewer(request.body());
		Log::info(name, " | UpdateAvailability=", available ? "Available" : "None");
		if (available)
			GlobalErrorTooltipManager::instance().announce(
			    ReadXML::getString(ReadXML::Splashscreen, "update_available"));
	}
	CheckingForUpdates = false;
}
