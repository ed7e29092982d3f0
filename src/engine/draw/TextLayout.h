#pragma once

#include "engine/base/Color.h"
#include "engine/draw/Font.h"

#include <string>
#include <vector>

class Batcher;

enum class TextAlign { Left, Centre, Right };
enum class TextRise { Top, Middle, Bottom };

// How a text looks before its own tags change it. Sizes are in the units of the space it is drawn in.
struct TextStyle {
	// Flags for `marks`.
	enum Mark { Bold = 1, Italic = 2, Underline = 4, Strikethrough = 64 };

	float size = 36;
	// When smaller than the size, the text shrinks down to this until it fits its area.
	float smallestSize = 0;
	Color color = Color::white;
	// The rim around each letter, as a part of the size; none when 0.
	Color rimColor{0x4a / 255.0f, 0x2c / 255.0f, 0x17 / 255.0f, 1};
	float rim = 0;
	int marks = 0;
	TextAlign align = TextAlign::Centre;
	TextRise rise = TextRise::Middle;
	// Added between lines, as a part of the size.
	float lineSpacing = 0;
	bool wrap = true;
	// Shows tags as they were typed, for what other people wrote.
	bool literal = false;

	friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

// A text set into lines within an area: measures it, draws it, and tells what lies at a point. Any bytes are
// taken; what isn't UTF-8 shows as a replacement mark. Characters are counted as shown, without tags.
class TextLayout {
public:
	static constexpr int all = 1 << 30;

	TextLayout() = default;
	// Cheap when nothing has changed.
	void set(std::string_view text, const TextStyle& style, Rect area);

	// The size the text takes in its area.
	Vec2 size() const;
	// The size it would take without any limit to its width, or wrapped at the given one.
	static Vec2 preferredSize(std::string_view text, const TextStyle& style, float width = 0);
	// After fitting.
	float fontSize() const;
	int characters() const;
	int lines() const;

	// The id of the link at a point of the area's space, or nothing.
	std::string linkAt(Vec2 point) const;
	// Between which characters a point lies: 0 is before the first.
	int caretAt(Vec2 point) const;
	// A line's height and no width, before the character of the given number.
	Rect caret(int character) const;

	void draw(Batcher& batcher, const Affine& placement, Color tint = Color::white, int visibleCharacters = all);

private:
	struct Glyph;
	struct Line;

	std::string m_text;
	TextStyle m_style;
	Rect m_area;
};
