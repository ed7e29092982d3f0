#pragma once

#include "engine/base/Geometry.h"
#include "engine/draw/Atlas.h"

#include <string>
#include <unordered_map>
#include <vector>

// The game's typeface, and its companions for what it lacks, found among the system's fonts. All measures are in
// parts of the font size.
//
// A letter's picture holds no colours but how far each place is from the letter's edge, so that one picture is
// sharp at all sizes and also gives the rim around the letter.
class Font {
public:
	static constexpr float ascent = 1.0f, descent = 0.25f, lineHeight = ascent + descent;
	// Up to this distance from the edge a picture tells it.
	static constexpr float reach = 0.17f;

	struct Glyph {
		int face = 0;
		char32_t character = 0;
		float advance = 0;
		Rect area;        // of the picture, around the point on the line where the letter starts
		float growth = 0; // how much the face has to be thickened to match the others
		Spot spot;
	};

	static Font& instance();
	~Font();

	// Chinese characters have a Japanese form, which texts with other Japanese letters use.
	Glyph& glyph(char32_t character, bool japanese = false);
	// What two letters come closer or go further apart.
	float kerning(const Glyph& left, const Glyph& right);
	// The letter's picture on the graphics card.
	const Spot& spot(Atlas& atlas, Glyph& glyph);

private:
	struct Face;

	Font();
	int faceFor(char32_t character, bool japanese) const;
	Picture draw(const Glyph& glyph) const;

	std::vector<Face> m_faces;
	std::unordered_map<std::uint64_t, Glyph> m_glyphs;
	std::unordered_map<std::uint64_t, float> m_kernings;
};
