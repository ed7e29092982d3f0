#include "engine/sound/Samples.h"

#include "engine/sound/Mixer.h"

#include <SDL.h>
#include <vorbis/vorbisfile.h>

#include <array>
#include <bit>
#include <memory>
#include <stdexcept>
#include <utility>

namespace {
// Takes a recording piece by piece, of whatever rate and number of channels.
class Converter {
public:
	Converter(SDL_AudioFormat format, int channels, int rate)
	    : m_stream(SDL_NewAudioStream(format, static_cast<Uint8>(channels), rate, AUDIO_S16SYS, 2, Mixer::rate),
	               SDL_FreeAudioStream) {
		if (!m_stream) throw std::runtime_error(SDL_GetError());
	}

	void put(const void* piece, int bytes) {
		if (SDL_AudioStreamPut(m_stream.get(), piece, bytes) != 0) throw std::runtime_error(SDL_GetError());
		takeWhatIsReady();
	}
	Samples all() {
		SDL_AudioStreamFlush(m_stream.get());
		takeWhatIsReady();
		return std::move(m_samples);
	}

private:
	void takeWhatIsReady() {
		const int bytes = SDL_AudioStreamAvailable(m_stream.get());
		const std::size_t before = m_samples.size();
		m_samples.resize(before + static_cast<std::size_t>(bytes) / sizeof(std::int16_t));
		SDL_AudioStreamGet(m_stream.get(), m_samples.data() + before, bytes);
	}

	std::unique_ptr<SDL_AudioStream, decltype(&SDL_FreeAudioStream)> m_stream;
	Samples m_samples;
};

Samples decodedWav(const std::string& file) {
	SDL_AudioSpec spec{};
	Uint8* read = nullptr;
	Uint32 bytes = 0;
	if (!SDL_LoadWAV_RW(SDL_RWFromConstMem(file.data(), static_cast<int>(file.size())), 1, &spec, &read, &bytes))
		throw std::runtime_error(SDL_GetError());
	const std::unique_ptr<Uint8, decltype(&SDL_FreeWAV)> recording(read, SDL_FreeWAV);
	Converter converter(spec.format, spec.channels, spec.freq);
	converter.put(recording.get(), static_cast<int>(bytes));
	return converter.all();
}

Samples decodedVorbis(const std::string& file) {
	// The whole file is handed over in the beginning, so there is never more to read.
	constexpr ov_callbacks noMore{[](void*, std::size_t, std::size_t, void*) -> std::size_t { return 0; }};
	OggVorbis_File opened;
	if (ov_open_callbacks(&opened, &opened, file.data(), static_cast<long>(file.size()), noMore) != 0)
		throw std::runtime_error("it doesn't begin as Ogg Vorbis does");
	const std::unique_ptr<OggVorbis_File, decltype(&ov_clear)> recording(&opened, ov_clear);

	const vorbis_info& info = *ov_info(&opened, -1);
	Converter converter(AUDIO_S16SYS, info.channels, static_cast<int>(info.rate));
	constexpr int isBigEndian = std::endian::native == std::endian::big, bytesEach = 2, isSigned = 1;
	std::array<char, 16'384> piece;
	int part = 0;
	while (const long bytes = ov_read(&opened, piece.data(), static_cast<int>(piece.size()), isBigEndian, bytesEach,
	                                  isSigned, &part)) {
		if (bytes < 0) throw std::runtime_error("a part of it is damaged");
		converter.put(piece.data(), static_cast<int>(bytes));
	}
	return converter.all();
}
} // namespace

Samples decoded(const std::string& file) { return file.starts_with("RIFF") ? decodedWav(file) : decodedVorbis(file); }
