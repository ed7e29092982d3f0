/*
 * Runs the packer from the command line, as a full run with two arguments or to add screens with
 * four. It exits with 2 for a wrong call, 1 for errors and 0 when the work is done.
 */
#include "pack/Packer.h"

#include <cstdio>
#include <cstdlib>

int main(int count, char** arguments) {
	if (count != 3 && count != 5) {
		std::fprintf(stderr, "usage: tarnwick-pack CONTENT OUT [MORE_SCREENS BUNDLE]\n");
		return 2;
	}
	try {
		const auto begun = std::filesystem::file_time_type::clock::now();
		Packer packer(arguments[1], arguments[2]);
		auto errors = count == 3 ? packer.run() : packer.addScreens(arguments[3], arguments[4]);
		// Only the variable's presence counts, so even an empty value turns missing translations
		// into errors.
		const bool isFinal = std::getenv("TARNWICK_NEEDS_TRANSLATIONS"); // as the whole ./test sets it
		for (const std::string& text : packer.untranslated()) {
			if (isFinal)
				errors.push_back(text);
			else
				std::fprintf(stderr, "warning: %s\n", text.c_str());
		}
		for (const std::string& error : errors) std::fprintf(stderr, "%s\n", error.c_str());
		if (!errors.empty()) return 1;
		// What was edited meanwhile must count as newer than the bundle.
		const auto bundle = count == 3 ? std::filesystem::path(arguments[2]) / "resources.bundle" : arguments[4];
		std::filesystem::last_write_time(bundle, begun);
		return 0;
	} catch (const std::exception& error) {
		std::fprintf(stderr, "%s\n", error.what());
		return 1;
	}
}
