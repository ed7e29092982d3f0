#include "pack/Packer.h"

#include <cstdio>

int main(int count, char** arguments) {
	if (count != 3) {
		std::fprintf(stderr, "usage: tarnwick-pack CONTENT OUT\n");
		return 2;
	}
	try {
		const auto errors = Packer(arguments[1], arguments[2]).run();
		for (const std::string& error : errors) std::fprintf(stderr, "%s\n", error.c_str());
		return errors.empty() ? 0 : 1;
	} catch (const std::exception& error) {
		std::fprintf(stderr, "%s\n", error.what());
		return 1;
	}
}
