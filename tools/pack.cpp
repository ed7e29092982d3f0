#include "pack/Packer.h"

#include <cstdio>
#include <cstdlib>

int main(int count, char** arguments) {
	if (count != 3 && count != 5) {
		std::fprintf(stderr, "usage: tarnwick-pack CONTENT OUT [MORE_SCREENS BUNDLE]\n");
		return 2;
	}
	try {
		Packer packer(arguments[1], arguments[2]);
		auto errors = count == 3 ? packer.run() : packer.addScreens(arguments[3], arguments[4]);
		const bool isFinal = std::getenv("TARNWICK_NEEDS_TRANSLATIONS"); // as the whole ./test sets it
		for (const std::string& text : packer.untranslated()) {
			if (isFinal)
				errors.push_back(text);
			else
				std::fprintf(stderr, "warning: %s\n", text.c_str());
		}
		for (const std::string& error : errors) std::fprintf(stderr, "%s\n", error.c_str());
		return errors.empty() ? 0 : 1;
	} catch (const std::exception& error) {
		std::fprintf(stderr, "%s\n", error.what());
		return 1;
	}
}
