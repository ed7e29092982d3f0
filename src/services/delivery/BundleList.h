#pragma once

#include "engine/assets/Asset.h"

#include <vector>

// The bundles that belong to this version of the game without being part of the program. The packer writes the list;
// whatever else bears their names is refused.
class BundleList : public Asset {
public:
	struct Entry {
		std::string name;
		std::int64_t size = 0;
		std::string sha256;

		bool fits(std::string_view content) const;

		FIELDS(Entry, name, size, sha256)
	};

	// Null when there is none of that name.
	static const Entry* find(std::string_view name);

private:
	std::vector<Entry> m_bundles;

	FIELDS(BundleList, m_bundles)
};
