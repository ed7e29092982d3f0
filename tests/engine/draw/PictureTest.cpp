/*
 * Sends pictures through PNG and draws SVG at several scales, then compares sizes and single
 * pixels. Input that is damaged or makes no sense must give an empty picture.
 */
#include "engine/draw/Picture.h"
#include "engine/draw/Drawing.h"

#include <gtest/gtest.h>

TEST(Picture, survivesTheWayThroughAFile) {
	// Width and height differ, so that swapped axes would show, and the pixel set below is the
	// last one.
	Picture picture(3, 2, {10, 20, 30, 255});
	picture.at(2, 1) = {200, 100, 50, 128};
	const Picture back = Picture::decode(picture.png());
	ASSERT_EQ(back.width(), 3);
	ASSERT_EQ(back.height(), 2);
	EXPECT_EQ(back.at(0, 0), (Pixel{10, 20, 30, 255}));
	EXPECT_EQ(back.at(2, 1), (Pixel{200, 100, 50, 128}));
}

TEST(Picture, takesDamagedFilesForEmpty) {
	const std::string whole = Picture(40, 40, {1, 2, 3, 255}).png();
	// The cuts fall before and within the signature of a PNG, within its header and shortly after
	// that.
	for (const std::size_t length : {0u, 7u, 20u, 40u}) EXPECT_TRUE(Picture::decode(whole.substr(0, length)).empty());
	std::string huge = whole; // claims to be 2^31 pixels wide
	// Byte 16 is the highest of the four that hold the width in a PNG.
	huge[16] = '\x7f';
	EXPECT_TRUE(Picture::decode(huge).empty());
	EXPECT_TRUE(Picture::decode("<html>no picture</html>").empty());
}

TEST(Drawing, fillsWholePixelsAtAnyScale) {
	const Drawing drawing("<svg viewBox='10 10 30 20'><rect x='10' y='10' width='30' height='20' fill='#f00'/></svg>");
	EXPECT_EQ(drawing.size(), (Vec2{30, 20}));
	for (const float scale : {0.05f, 0.37f, 1.0f, 33.3f}) {
		const Picture picture = drawing.picture(scale);
		ASSERT_FALSE(picture.empty());
		// Sizes are rounded to whole pixels: 30 * 0.37 is 11.1 and gives 11. The outermost pixels
		// must be fully red all the same, not blended with what is outside.
		EXPECT_EQ(picture.width(), std::max(1l, std::lround(30 * scale)));
		for (const auto& [x, y] :
		     {std::pair{0, 0}, {picture.width() - 1, picture.height() - 1}, {0, picture.height() / 2}})
			EXPECT_EQ(picture.at(x, y), (Pixel{255, 0, 0, 255})) << scale << " at " << x << ", " << y;
	}
}

TEST(Drawing, isEmptyWhenDamaged) {
	// Besides cut files these are a missing view box, one without width and one far too large to
	// paint.
	for (const char* svg :
	     {"", "<svg", "<svg viewBox='0 0 10 10'>", "<svg viewBox='0 0 10 10'><path d='M0 0", "<svg></svg>",
	      "<svg viewBox='0 0 0 10'></svg>", "<svg viewBox='0 0 1e9 1e9'></svg>", "plain text", "</svg>"})
		EXPECT_TRUE(Drawing(svg).picture(1).empty()) << svg;
}
