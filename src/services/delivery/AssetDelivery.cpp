#include "services/delivery/AssetDelivery.h"

#include "engine/assets/Assets.h"
#include "engine/base/Files.h"
#include "services/delivery/BundleList.h"

Ref<Bundle> AssetDelivery::RetrieveAssetBundle(const std::string& bundleName) {
	const BundleList::Entry* const listed = BundleList::find(bundleName);
	if (!listed) throw std::runtime_error("The game has no such bundle");
	const std::filesystem::path file = Assets::deliveryFolder() / bundleName;
	const auto content = Files::read(file);
	if (!content) throw std::runtime_error(joined("There is no ", file.string()));
	if (!listed->fits(*content)) throw std::runtime_error(joined(file.string(), " is damaged or of another version"));
	return Assets::open(file);
}
