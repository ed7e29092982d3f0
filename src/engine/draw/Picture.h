#pragma once

#include "engine/base/Geometry.h"

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

struct Pixel {
	std::uint8_t r = 0, g = 0, b = 0, a = 0;
	friend bool operator==(const Pixel&, const Pixel&) = default;
};

// Pixels in memory, row by row from the top left, their colours not multiplied by their opacity.
class Picture {
public:
	Picture() = default;
	Picture(int width, int height, Pixel fill = {});

	// An empty picture is returned, and the reason logged with the given name, when the data is damaged.
	static Picture fromPng(std::string_view data, std::string_view name = "a picture");
	static Picture load(const std::filesystem::path& file);
	std::string png() const;
	bool save(const std::filesystem::path& file) const;

	bool empty() const { return m_pixels.empty(); }
	int width() const { return m_width; }
	int height() const { return m_height; }
	Pixel& at(int x, int y) { return m_pixels[static_cast<std::size_t>(y) * m_width + x]; }
	const Pixel& at(int x, int y) const { return m_pixels[static_cast<std::size_t>(y) * m_width + x]; }
	const Pixel* pixels() const { return m_pixels.data(); }
	Pixel* pixels() { return m_pixels.data(); }

private:
	int m_width = 0, m_height = 0;
	std::vector<Pixel> m_pixels;
};
