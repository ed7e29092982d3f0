/*
 * Finds a bundle's entry by its name and compares content with the digest listed there.
 */
#include "services/delivery/BundleList.h"

#include "engine/assets/Assets.h"
#include "engine/base/Sha256.h"

#include <algorithm>

LISTED(BundleList)

const BundleList::Entry* BundleList::find(std::string_view name) {
	const auto& bundles = Assets::settings<BundleList>().m_bundles;
	const auto found = std::ranges::find(bundles, name, &Entry::name);
	return found == bundles.end() ? nullptr : &*found;
}

// The :: is needed, since the member hides the function of that name.
bool BundleList::Entry::fits(std::string_view content) const { return ::sha256(content) == sha256; }
