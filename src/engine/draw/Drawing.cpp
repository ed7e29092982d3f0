/*
 * Reads an SVG's size from its opening tag and renders it to pixels on demand. The constructor
 * leaves the size at 0 when the opening or closing tag is missing, and picture gives nothing for
 * such a drawing. picture divides the rows into bands, and drawRows renders each as an SVG of its
 * own: a fresh opening tag whose viewBox shows only that band, then the original body. If one band
 * fails, the whole picture is empty.
 */
#include "engine/draw/Drawing.h"

#include "engine/base/Text.h"
#include "engine/base/Workers.h"

#include <SDL_image.h>

#include <atomic>
#include <charconv>
#include <cmath>
#include <cstring>
#include <memory>
#include <vector>

namespace {
// Large drawings are drawn in bands side by side, since a whole scene takes a tenth of a second.
constexpr int smallestBand = 100'000, mostBands = 8;

constexpr std::string_view blanks = " \t\r\n,";

// Where the opening tag "<svg ...>" starts and the text after it, or the text's end where there is none.
std::pair<std::size_t, std::size_t> openingTag(std::string_view svg) {
	const std::size_t start = svg.find("<svg");
	if (start == std::string_view::npos) return {svg.size(), svg.size()};
	char quote = 0;
	for (std::size_t i = start; i < svg.size(); ++i) {
		const char c = svg[i];
		// Within quotes a '>' does not end the tag.
		if (quote) {
			if (c == quote) quote = 0;
		} else if (c == '"' || c == '\'') {
			quote = c;
		} else if (c == '>') {
			return {start, i + 1};
		}
	}
	return {svg.size(), svg.size()};
}

std::string_view attribute(std::string_view tag, std::string_view name) {
	for (std::size_t at = tag.find(name); at != std::string_view::npos; at = tag.find(name, at + 1)) {
		// For width="64" this lands on the first quotation mark. The name has to follow a blank,
		// so that "stroke-width" is not taken for "width".
		const std::size_t quote = at + name.size() + 1;
		const bool whole = blanks.find(tag[at - 1]) != std::string_view::npos && quote < tag.size();
		if (!whole || tag[quote - 1] != '=') continue;
		const std::size_t end = tag.find(tag[quote], quote + 1);
		if (end == std::string_view::npos) return {};
		return tag.substr(quote + 1, end - quote - 1);
	}
	return {};
}

std::vector<float> numbers(std::string_view text) {
	std::vector<float> found;
	while (true) {
		text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
		float number;
		const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
		// Stops at the first thing that is no number: "64px" gives 64 alone.
		if (error != std::errc()) return found;
		found.push_back(number);
		text.remove_prefix(end - text.data());
	}
}

bool closed(std::string_view svg) {
	const std::size_t end = svg.find_last_not_of(" \t\r\n");
	return end != std::string_view::npos && svg.substr(0, end + 1).ends_with("</svg>");
}
} // namespace

Drawing::Drawing(std::string svg) : m_svg(std::move(svg)) {
	const auto [start, body] = openingTag(m_svg);
	// A position rather than a pointer, so it stays right when the drawing is copied or moved.
	m_body = body;
	if (start == body || !closed(m_svg)) return;
	const std::string_view tag(m_svg.data() + start, body - start);
	const std::vector<float> box = numbers(attribute(tag, "viewBox"));
	if (box.size() == 4) {
		m_corner = {box[0], box[1]};
		m_size = {box[2], box[3]};
		return;
	}
	const std::vector<float> width = numbers(attribute(tag, "width")), height = numbers(attribute(tag, "height"));
	if (!width.empty() && !height.empty()) m_size = {width[0], height[0]};
}

Picture Drawing::picture(float scale) const {
	// Negated so that a size that is not a number fails too. The limit is 64 * 1024 * 1024 pixels.
	if (empty() || !(m_size.x * scale * m_size.y * scale <= 64 << 20)) return {};
	const auto pixels = [scale](float units) { return std::max(static_cast<int>(std::lround(units * scale)), 1); };
	Picture picture(pixels(m_size.x), pixels(m_size.y));
	// 1000 by 500 pixels make 500,000 / 100,000 = 5 bands.
	const int bands = std::clamp(picture.width() * picture.height() / smallestBand, 1, mostBands);
	std::atomic<bool> whole = true;
	Workers::share(bands, [&](int band) {
		// Each band ends where the next begins: 10 rows in 3 bands are 0 to 3, 3 to 6 and 6 to 10.
		// So no two bands write to the same row.
		const int from = picture.height() * band / bands, to = picture.height() * (band + 1) / bands;
		if (!drawRows(picture, from, to)) whole = false;
	});
	return whole ? picture : Picture();
}

bool Drawing::drawRows(Picture& picture, int from, int to) const {
	const int width = picture.width(), height = to - from;
	// Drawing units for each row of pixels: 100 units on 50 rows give 2, so rows 10 to 20 show
	// units 20 to 40 from the top.
	const float row = m_size.y / picture.height();
	// A tag of our own makes this part of the drawing fill exactly these pixels.
	const std::string sized = joined("<svg preserveAspectRatio=\"none\" width=\"", width, "\" height=\"", height,
	                                 "\" viewBox=\"", m_corner.x, " ", m_corner.y + from * row, " ", m_size.x, " ",
	                                 height * row, "\">", std::string_view(m_svg).substr(m_body));
	// Reads straight from the string's memory, so the string has to outlive it.
	SDL_RWops* source = SDL_RWFromConstMem(sized.data(), static_cast<int>(sized.size()));
	const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> drawn(IMG_LoadSizedSVG_RW(source, 0, 0),
	                                                                 SDL_FreeSurface);
	SDL_RWclose(source);
	if (!drawn || drawn->w != width || drawn->h != height) return false;
	// Row by row, since the surface may pad its rows: pitch is their length in bytes.
	for (int y = 0; y < height; ++y)
		std::memcpy(&picture.at(0, from + y), static_cast<const char*>(drawn->pixels) + y * drawn->pitch,
		            width * sizeof(Pixel));
	return true;
}
