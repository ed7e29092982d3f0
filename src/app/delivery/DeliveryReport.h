#pragma once

#include "services/delivery/AssetDelivery.h"

// What support needs to know about a bundle that could not be delivered.
class DeliveryReport {
public:
	// The reason that the service gave, and all about the request.
	static std::string ReportLoadPADErrors(const AssetBundleRequest& request, const std::string& bundleName);
	// All about the request and the player's machine. Without a request, the service could not be asked.
	static std::string GetReportString(const AssetBundleRequest* request = nullptr);
};
