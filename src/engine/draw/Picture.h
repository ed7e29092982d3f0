#pragma once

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

	// Reads a PNG or JPEG file's bytes. Damaged ones give an empty picture and a line in the log that says so of
	// the given name.
	static Picture decode(std::string_view data, std::string_view name = "a picture");
	static Picture load(const std::filesystem::path& file);
	// As a PNG file's bytes.
	std::string png() const;
	// False, and a line in the log, when the file can't be written.
	bool save(const std::filesystem::path& file) const;

	// At half the size, which keeps what is shown small free of jagged edges.
	Picture halved() const;

	bool empty() const { return m_pixels.empty(); }
	int width() const { return m_width; }
	int height() const { return m_height; }
	Pixel& at(int x, int y) { return m_pixels[static_cast<std::size_t>(y) * m_width + x]; }
	const Pixel& at(int x, int y) const { return m_pixels[static_cast<std::size_t>(y) * m_width + x]; }
	Pixel* pixels() { return m_pixels.data(); }
	const Pixel* pixels() const { return m_pixels.data(); }

private:
	int m_width = 0, m_height = 0;
	std::vector<Pixel> m_pixels;
};
