#pragma once

#include <cstdint>
#include <cstring>
#include <string_view>

// A number that tells whether bytes are still what they were. It guards against damage, not against forgery.
inline std::uint64_t checkSum(std::string_view bytes) {
	constexpr std::uint64_t factor = 0x100000001b3;
	std::uint64_t sum = 0xcbf29ce484222325 ^ bytes.size();
	for (; bytes.size() >= sizeof sum; bytes.remove_prefix(sizeof sum)) {
		std::uint64_t word = 0;
		std::memcpy(&word, bytes.data(), sizeof word);
		sum = (sum ^ word) * factor;
		sum ^= sum >> 29;
	}
	for (const char byte : bytes) sum = (sum ^ static_cast<unsigned char>(byte)) * factor;
	return sum;
}
