/*
 * Turns a sound file held in memory into pairs of 16-bit samples at the mixer's rate. decoded()
 * picks a decoder by the first bytes; either one unpacks the file to raw bytes and passes them
 * with their format to converted(), where SDL does the rest. Failures of the libraries are raised
 * as std::runtime_error, and the buffers they gave are freed on the way out.
 */
#include "engine/sound/Samples.h"

#include "engine/sound/Mixer.h"

#include <SDL.h>
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <array>
#include <bit>
#include <memory>
#include <span>
#include <stdexcept>

namespace {
// From whatever format, rate and number of channels.
Samples converted(std::span<const Uint8> recording, SDL_AudioFormat format, int channels, int rate) {
	SDL_AudioCVT change;
	// A result of 0 is no error but means that nothing has to change; SDL_ConvertAudio() then
	// leaves the bytes as they are.
	if (SDL_BuildAudioCVT(&change, format, static_cast<Uint8>(channels), rate, AUDIO_S16SYS, 2, Mixer::rate) < 0)
		throw std::runtime_error(SDL_GetError());
	// It happens in place, and needs room for its steps.
	Samples samples((recording.size() * static_cast<std::size_t>(change.len_mult) + 1) / sizeof(std::int16_t));
	change.buf = reinterpret_cast<Uint8*>(samples.data());
	change.len = static_cast<int>(recording.size());
	std::ranges::copy(recording, change.buf);
	if (SDL_ConvertAudio(&change) != 0) throw std::runtime_error(SDL_GetError());
	// len_cvt counts bytes: 4,000 of them are 2,000 values, or 1,000 pairs.
	samples.resize(static_cast<std::size_t>(change.len_cvt) / sizeof(std::int16_t));
	return samples;
}

Samples decodedWav(const std::string& file) {
	SDL_AudioSpec spec{};
	Uint8* read = nullptr;
	Uint32 bytes = 0;
	if (!SDL_LoadWAV_RW(SDL_RWFromConstMem(file.data(), static_cast<int>(file.size())), 1, &spec, &read, &bytes))
		throw std::runtime_error(SDL_GetError());
	const std::unique_ptr<Uint8, decltype(&SDL_FreeWAV)> recording(read, SDL_FreeWAV);
	return converted({recording.get(), bytes}, spec.format, spec.channels, spec.freq);
}

Samples decodedVorbis(const std::string& file) {
	// The whole file is handed over in the beginning, so there is never more to read.
	constexpr ov_callbacks noMore{[](void*, std::size_t, std::size_t, void*) -> std::size_t { return 0; }};
	OggVorbis_File opened;
	if (ov_open_callbacks(&opened, &opened, file.data(), static_cast<long>(file.size()), noMore) != 0)
		throw std::runtime_error("it doesn't begin as Ogg Vorbis does");
	// Set up only after opening has succeeded, as vorbisfile clears up after a failed one itself.
	const std::unique_ptr<OggVorbis_File, decltype(&ov_clear)> recording(&opened, ov_clear);

	// Has to agree with the AUDIO_S16SYS given to converted() below.
	constexpr int isBigEndian = std::endian::native == std::endian::big, bytesEach = 2, isSigned = 1;
	std::array<char, 4096> piece;
	std::vector<Uint8> all;
	int part = 0;
	while (const long bytes = ov_read(&opened, piece.data(), static_cast<int>(piece.size()), isBigEndian, bytesEach,
	                                  isSigned, &part)) {
		if (bytes < 0) throw std::runtime_error("a part of it is damaged");
		// ov_read() often fills only part of the piece, so just the bytes it reports are taken.
		all.insert(all.end(), piece.data(), piece.data() + bytes);
	}
	const vorbis_info& info = *ov_info(&opened, -1);
	return converted(all, AUDIO_S16SYS, info.channels, static_cast<int>(info.rate));
}
} // namespace

Samples decoded(const std::string& file) { return file.starts_with("RIFF") ? decodedWav(file) : decodedVorbis(file); }
