/*
 * Converts pictures between files, bytes and plain RGBA pixels, and shrinks them. Loading passes
 * the file's bytes to the decoder, which picks the reader by content, not by file name, and brings
 * any format to the layout of Pixel. Saving goes through the PNG encoder, which writes into a
 * string by way of a small SDL stream made here. Failure to decode ends in an empty picture, so
 * callers can test for that.
 */
#include "engine/draw/Picture.h"

#include "engine/base/Log.h"

#include <SDL_image.h>

#include <algorithm>
#include <cstring>
#include <fstream>
#include <memory>
#include <sstream>

namespace {
// Larger pictures are taken for damaged ones: a few bytes can claim any size.
constexpr std::int64_t largestArea = 64 << 20;

struct FreeSurface {
	void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

// A PNG has its width and height as big-endian numbers at bytes 16 and 20, so the size can be
// checked before anything is allocated for it. 8192 by 8192 is just allowed. Limiting each side
// first keeps the product far from overflow.
bool plausibleSize(std::string_view png) {
	if (png.size() < 24) return false;
	const auto number = [png](int at) {
		std::int64_t value = 0;
		for (int i = 0; i < 4; ++i) value = value << 8 | static_cast<std::uint8_t>(png[at + i]);
		return value;
	};
	const std::int64_t width = number(16), height = number(20);
	return width > 0 && height > 0 && width < 1 << 20 && height < 1 << 20 && width * height <= largestArea;
}

Surface read(std::string_view data) {
	SDL_RWops* source = SDL_RWFromConstMem(data.data(), static_cast<int>(data.size()));
	if (!source) return {};
	const std::unique_ptr<SDL_RWops, int (*)(SDL_RWops*)> closed(source, SDL_RWclose);
	if (IMG_isPNG(source)) return Surface(plausibleSize(data) ? IMG_LoadPNG_RW(source) : nullptr);
	return Surface(IMG_isJPG(source) ? IMG_LoadJPG_RW(source) : nullptr);
}

// SDL expects the number of items written, not bytes; fewer than count would mean an error.
std::size_t append(SDL_RWops* target, const void* data, std::size_t size, std::size_t count) {
	static_cast<std::string*>(target->hidden.unknown.data1)->append(static_cast<const char*>(data), size * count);
	return count;
}
} // namespace

// The sizes must be declared before the pixels, as members are initialised in that order and the
// last uses the first two.
Picture::Picture(int width, int height, Pixel fill)
    : m_width(std::max(width, 0)), m_height(std::max(height, 0)),
      m_pixels(static_cast<std::size_t>(m_width) * m_height, fill) {}

Picture Picture::decode(std::string_view data, std::string_view name) {
	Surface surface = read(data);
	if (surface) surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
	if (!surface) {
		Log::warning("Can't read ", name, ": not a whole PNG or JPEG picture");
		return {};
	}
	Picture picture(surface->w, surface->h);
	// Row by row, because a surface may pad its rows: the pitch can exceed the width times four.
	for (int y = 0; y < picture.height(); ++y)
		std::memcpy(&picture.at(0, y), static_cast<const char*>(surface->pixels) + y * surface->pitch,
		            picture.width() * sizeof(Pixel));
	return picture;
}

Picture Picture::load(const std::filesystem::path& file) {
	std::ifstream stream(file, std::ios::binary);
	std::ostringstream data;
	data << stream.rdbuf();
	return decode(data.str(), file.string());
}

std::string Picture::png() const {
	std::string data;
	if (empty()) return data;
	// The surface borrows the pixels without copying them, and saving only reads them, which is
	// what permits the const_cast.
	const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Pixel*>(pixels()), m_width, m_height, 32,
	                                                         m_width * static_cast<int>(sizeof(Pixel)),
	                                                         SDL_PIXELFORMAT_RGBA32));
	SDL_RWops* target = SDL_AllocRW();
	target->write = append;
	target->close = [](SDL_RWops* self) { return SDL_FreeRW(self), 0; };
	target->seek = [](SDL_RWops*, Sint64, int) { return Sint64{-1}; };
	target->size = [](SDL_RWops*) { return Sint64{-1}; };
	target->hidden.unknown.data1 = &data;
	// The last argument has the target closed, which frees it through the function set above.
	IMG_SavePNG_RW(surface.get(), target, 1);
	return data;
}

bool Picture::save(const std::filesystem::path& file) const {
	std::ofstream stream(file, std::ios::binary);
	// Flushed before the check, so that errors such as a full disk show in the stream's state.
	stream << png() << std::flush;
	if (!stream) Log::error("Can't write the picture ", file.string());
	return static_cast<bool>(stream);
}

// Colours are weighted by opacity, so clear pixels don't darken edges. One opaque red pixel beside
// three clear ones stays red 255 with opacity 63; a plain mean would make it 63. An odd last row
// or column is left out, and a side of 1 gives an empty picture.
Picture Picture::halved() const {
	Picture half(m_width / 2, m_height / 2);
	for (int y = 0; y < half.height(); ++y) {
		for (int x = 0; x < half.width(); ++x) {
			int r = 0, g = 0, b = 0, a = 0;
			for (const Pixel* from :
			     {&at(2 * x, 2 * y), &at(2 * x + 1, 2 * y), &at(2 * x, 2 * y + 1), &at(2 * x + 1, 2 * y + 1)}) {
				r += from->r * from->a;
				g += from->g * from->a;
				b += from->b * from->a;
				a += from->a;
			}
			const auto mean = [a](int sum) { return static_cast<std::uint8_t>(a ? sum / a : 0); };
			half.at(x, y) = {mean(r), mean(g), mean(b), static_cast<std::uint8_t>(a / 4)};
		}
	}
	return half;
}
