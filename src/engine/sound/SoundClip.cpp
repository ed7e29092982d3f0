/*
 * Reads a sound's length from its headers, without decoding it, and keeps the file's bytes in a
 * Recording. Input that neither reader recognises has length 0, which the constructor refuses.
 */
#include "engine/sound/SoundClip.h"

#include "engine/sound/Sounding.h"

#include <stdexcept>
#include <string_view>

namespace {
// Lowest byte first: 44 AC 00 00 gives 44,100. The size is 1 to 8, and a number reaching past the
// end reads as 0.
std::uint64_t numberAt(std::string_view bytes, std::size_t place, std::size_t size) {
	if (place + size > bytes.size()) return 0;
	std::uint64_t number = 0;
	for (const char byte : bytes.substr(place, size))
		number = number >> 8 | std::uint64_t{static_cast<unsigned char>(byte)} << 56;
	return number >> (64 - 8 * size);
}

// The first page describes the sound, the last one counts its samples.
float oggLength(std::string_view file) {
	if (file.size() < 58 || !file.starts_with("OggS") || file.substr(28, 7) != "\x01vorbis") return 0;
	const std::size_t lastPage = file.rfind("OggS");
	const auto rate = static_cast<double>(numberAt(file, 40, 4));
	return static_cast<float>(static_cast<double>(numberAt(file, lastPage + 6, 8)) / rate);
}

float wavLength(std::string_view file) {
	if (file.size() < 44 || !file.starts_with("RIFF") || file.substr(8, 4) != "WAVE") return 0;
	double bytesPerSecond = 0;
	for (std::size_t chunk = 12; chunk + 8 <= file.size();) {
		const std::string_view name = file.substr(chunk, 4);
		const std::size_t size = numberAt(file, chunk + 4, 4);
		if (name == "fmt ") bytesPerSecond = static_cast<double>(numberAt(file, chunk + 16, 4));
		if (name == "data") return static_cast<float>(static_cast<double>(size) / bytesPerSecond);
		// Chunks are padded to an even size: one of 5 bytes takes 14 with its header.
		chunk += 8 + size + size % 2;
	}
	return 0;
}
} // namespace

SoundClip::SoundClip(std::string file) : m_recording(std::make_shared<Recording>()) {
	const float length = file.starts_with("RIFF") ? wavLength(file) : oggLength(file);
	// Put this way round, it also refuses the NaN that 0 / 0 gives for a header without a rate.
	if (!(length > 0 && length < 3600)) throw std::runtime_error("neither an Ogg Vorbis nor a WAV sound");
	m_recording->length = length;
	m_recording->file = std::move(file);
}

float SoundClip::length() const { return m_recording->length; }
