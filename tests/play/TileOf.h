#pragma once

#include "tests/play/Play.h"

// The name of the shop's tile with that title, wherever it stands; empty while none is to be seen.
inline std::string tileOf(Play& play, std::string_view title) {
	for (const char* size : {"DisplayCase", "BigDisplayCase", "TallDisplayCase", "SmallDisplayCase"}) {
		for (int place = 1; play.sees(joined(size, place)); ++place) {
			if (play.label(joined(size, place, "/Title")) == title) return joined(size, place);
		}
	}
	return "";
}
