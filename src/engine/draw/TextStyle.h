#pragma once

#include "engine/base/Color.h"
#include "engine/data/Fields.h"

ENUM(TextAlign, Left, Centre, Right)
ENUM(TextRise, Top, Middle, Bottom)

// How a text looks before its own tags change it. Sizes are in the units of the space it is drawn in.
struct TextStyle {
	// Flags for `marks`.
	enum Mark { Bold = 1, Italic = 2, Underline = 4, Strikethrough = 64 };

	float size = 36;
	// When above 0, the text shrinks from its size down to this until it fits its area.
	float smallestSize = 0;
	// Authors set the colour of the label itself.
	Color color = Color::white;
	// The rim around each letter, as a part of the size, up to 0.15; none when 0.
	float rim = 0;
	Color rimColor{0x4a / 255.0f, 0x2c / 255.0f, 0x17 / 255.0f, 1};
	int marks = 0;
	TextAlign align = TextAlign::Centre;
	TextRise rise = TextRise::Middle;
	// Added between lines, as a part of the size.
	float lineSpacing = 0;
	bool wrap = true;
	// Shows tags as they were typed, for what other people wrote.
	bool literal = false;

	friend bool operator==(const TextStyle&, const TextStyle&) = default;

	FIELDS(TextStyle, size, smallestSize, rim, rimColor, marks, align, rise, lineSpacing, wrap, literal)
};
