#pragma once

#include <algorithm>
#include <string>

// In seconds, at a child's pace.
inline float timeToRead(const std::string& text) {
	constexpr float secondsPerWord = 2.0f / 3;
	return secondsPerWord * static_cast<float>(std::ranges::count(text, ' ') + 1);
}
