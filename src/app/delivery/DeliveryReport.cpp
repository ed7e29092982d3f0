/*
 * Builds the text that goes out with a bundle failure: the error code, a sentence that explains
 * it, and a dump of the request's fields followed by the system report. ReportLoadPADErrors looks
 * the sentence up in a fixed table and appends what GetReportString returns. GetReportString also
 * works alone, with a null request when the service threw before giving one back. Nothing is kept
 * between calls.
 */
#include "app/delivery/DeliveryReport.h"

#include "core/settings/SystemReport.h"
#include "core/texts/Filled.h"

#include <algorithm>

namespace {
using enum AssetDeliveryErrorCode;

struct Explanation {
	AssetDeliveryErrorCode code;
	std::string_view text;
};
// A text may hold {0}, which becomes the bundle's name. A code without a row here is reported as
// unknown, with its dump still attached.
constexpr Explanation explanations[] = {
    {AppUnavailable, "App not available on this device or track."},
    {BundleUnavailable, "Asset pack '{0}' is reported as unavailable, but we're retrying anyway."},
    {NetworkError, "Network issue while loading '{0}'. Retrying..."},
    {AccessDenied, "Access denied to asset download (app might be in background)."},
    {InsufficientStorage, "Not enough space to download '{0}'."},
    {AssetBundleLoadingError, "Failed to load asset bundle '{0}' after download."},
    {Canceled, "User or system cancelled the download."},
    {InternalError, "Unspecified error occurred with Play Asset Delivery."},
    {PlayStoreNotFound, "Play Store is missing or invalid."},
    {NetworkUnrestricted, "No Wi-Fi-only assets pending; nothing to confirm."},
    {AppNotOwned, "App is not owned on this device. Google account issue?"},
    {ConfirmationNotRequired, "No user confirmation needed."},
    {UnrecognizedInstallation, "App was not installed via Play."},
};
} // namespace

std::string DeliveryReport::ReportLoadPADErrors(const AssetBundleRequest& request, const std::string& bundleName) {
	const std::string details = GetReportString(&request);
	const auto found = std::ranges::find(explanations, request.Error, &Explanation::code);
	if (found == std::end(explanations)) return joined("Unknown PAD error: ", request.Error, " | ", details);
	return joined(request.Error, ": ", filled(found->text, bundleName), " | ", details);
}

std::string DeliveryReport::GetReportString(const AssetBundleRequest* request) {
	std::string report = "PAD Diagnostic Dump:";
	const auto add = [&](std::string_view what, const auto& value) { report += joined("\n- ", what, ": ", value); };
	add("Status", request ? enumText(request->Status) : "null");
	add("Error", request ? enumText(request->Error) : "null");
	// The flag is turned into text first because both arms of the choice need a type that "null"
	// can share.
	add("IsDone", request ? joined(request->IsDone()) : "null");
	add("DownloadProgress", request ? withDecimals(request->DownloadProgress, 2) : "null");
	// Reads "true" both for a request without a bundle and for no request at all; the "null"
	// entries above tell the two apart.
	add("AssetBundle Null", request && request->AssetBundle ? "false" : "true");
	return report + systemReport();
}
