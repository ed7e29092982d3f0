// What a start costs when there is much content, though only what is shown is read.

#include "bench/Comparison.h"
#include "engine/assets/Assets.h"
#include "engine/base/Text.h"

#include <filesystem>

// Lists the files and counts their entries before any timing, so that walking the folders belongs
// to neither side.
void benchContent() {
	std::vector<std::filesystem::path> files;
	std::size_t assets = 0, sprites = 0;
	for (const auto& file : std::filesystem::recursive_directory_iterator(Assets::folder())) {
		if (!file.is_regular_file()) continue;
		files.push_back(file);
		Bundle bundle(file);
		assets += bundle.entries().size();
		for (const Bundle::Entry& entry : bundle.entries()) sprites += entry.fits("Sprite");
	}
	compare(
	    joined("opening ", assets, " assets, ", sprites, " of them sprites"),
	    [&] {
		    for (const auto& file : files) Bundle bundle(file);
	    },
	    "reading them all",
	    [&] {
		    for (const auto& file : files) {
			    // This side opens every bundle too, so the ratio tells what share of a full read
			    // the opening alone takes.
			    Bundle bundle(file);
			    for (const Bundle::Entry& entry : bundle.entries()) bundle.content(entry);
		    }
	    });
}
