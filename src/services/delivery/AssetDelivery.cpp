/*
 * Answers a request for a bundle from the delivery folder. The request is already finished when it
 * is returned, so a caller finds IsDone true at once.
 */
#include "services/delivery/AssetDelivery.h"

#include "engine/assets/Assets.h"
#include "engine/base/Files.h"
#include "services/delivery/BundleList.h"

std::unique_ptr<AssetDelivery> AssetDelivery::s_instance = std::make_unique<AssetDelivery>();

std::shared_ptr<const AssetBundleRequest> AssetDelivery::RetrieveAssetBundleAsync(const std::string& bundleName) {
	const auto failed = [](AssetDeliveryErrorCode reason) {
		return std::make_shared<AssetBundleRequest>(AssetBundleRequest{AssetDeliveryStatus::Failed, reason, 0, {}});
	};
	const BundleList::Entry* const listed = BundleList::find(bundleName);
	const std::filesystem::path file = Assets::deliveryFolder() / bundleName;
	// A name that isn't listed never has its file read, and ends as BundleUnavailable like a
	// missing file. A file that is there but doesn't fit its entry gives AssetBundleLoadingError.
	const auto content = listed ? Files::read(file) : std::nullopt;
	if (!content) return failed(AssetDeliveryErrorCode::BundleUnavailable);
	if (!listed->fits(*content)) return failed(AssetDeliveryErrorCode::AssetBundleLoadingError);
	return std::make_shared<AssetBundleRequest>(
	    AssetBundleRequest{AssetDeliveryStatus::Loaded, AssetDeliveryErrorCode::NoError, 1, Assets::open(file)});
}
