#pragma once

#include <cstdint>
#include <string>

inline std::string littleEndian(std::uint32_t number, int bytes) {
	std::string text;
	for (; bytes-- > 0; number >>= 8) text += static_cast<char>(number & 255);
	return text;
}

// A sound file of one channel with 16 bits a sample.
inline std::string wav(std::uint32_t rate, const std::string& samples) {
	const auto size = static_cast<std::uint32_t>(samples.size());
	return "RIFF" + littleEndian(36 + size, 4) + "WAVEfmt " + littleEndian(16, 4) + littleEndian(1, 2) +
	       littleEndian(1, 2) + littleEndian(rate, 4) + littleEndian(rate * 2, 4) + littleEndian(2, 2) +
	       littleEndian(16, 2) + "data" + littleEndian(size, 4) + samples;
}

// So many samples of one level.
inline std::string steady(std::uint32_t level, int count) {
	std::string samples;
	while (count-- > 0) samples += littleEndian(level, 2);
	return samples;
}
