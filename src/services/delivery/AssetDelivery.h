#pragma once

#include "engine/assets/Bundle.h"

// Delivers the bundles of content that were installed beside the program, in the folder "delivery".
class AssetDelivery {
public:
	// Opens it, once it has proved to be the one of this version. Throws std::runtime_error, saying why it can't be
	// had.
	static Ref<Bundle> RetrieveAssetBundle(const std::string& bundleName);
};
