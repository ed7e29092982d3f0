#pragma once

#include "engine/assets/Bundle.h"
#include "engine/data/Enum.h"

ENUM(AssetDeliveryStatus, Pending, Retrieving, Loaded, Failed)

// Why a bundle could not be delivered. Which of them there are depends on the service.
ENUM(AssetDeliveryErrorCode, NoError, AppUnavailable, BundleUnavailable, NetworkError, AccessDenied,
     InsufficientStorage, AssetBundleLoadingError, Canceled, InternalError, PlayStoreNotFound, NetworkUnrestricted,
     AppNotOwned, ConfirmationNotRequired, UnrecognizedInstallation)

// A bundle that was asked for.
struct AssetBundleRequest {
	AssetDeliveryStatus Status = AssetDeliveryStatus::Pending;
	AssetDeliveryErrorCode Error = AssetDeliveryErrorCode::NoError;
	float DownloadProgress = 0; // from 0 to 1
	Ref<Bundle> AssetBundle;

	bool IsDone() const { return Status >= AssetDeliveryStatus::Loaded; }
};

// Delivers the bundles of content that are no part of the program. This one finds them installed beside it, in the
// folder "delivery"; services that fetch them from elsewhere derive from it.
class AssetDelivery {
public:
	static AssetDelivery& instance() { return *s_instance; }
	static void setInstance(std::unique_ptr<AssetDelivery> delivery) { s_instance = std::move(delivery); }

	virtual ~AssetDelivery() = default;
	// The request goes on by itself. Throws std::exception when the service can't even be asked.
	virtual std::shared_ptr<const AssetBundleRequest> RetrieveAssetBundleAsync(const std::string& bundleName);

private:
	static std::unique_ptr<AssetDelivery> s_instance;
};
