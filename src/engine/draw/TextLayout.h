#pragma once

#include "engine/base/Geometry.h"
#include "engine/draw/Font.h"
#include "engine/draw/TextStyle.h"

#include <string>
#include <string_view>
#include <vector>

class Batcher;

// A text set into lines within an area: measures it, draws it, and tells what lies at a point. Any bytes are
// taken. Characters are counted as shown, without tags but with blanks and line ends.
class TextLayout {
public:
	static constexpr int all = 1 << 30;

	// Cheap when nothing has changed.
	void set(std::string_view text, const TextStyle& style, Rect area);
	// The size that a text takes on one line for each of its own, or wrapped at the given width.
	static Vec2 preferredSize(std::string_view text, const TextStyle& style, float width = 0);

	// What the text takes of its area.
	Vec2 size() const { return m_size; }
	// After it was made to fit.
	float fontSize() const { return m_fontSize; }
	int characters() const { return static_cast<int>(m_letters.size()); }
	int lines() const { return static_cast<int>(m_lines.size()); }

	// The id of the link at a point of the area's space, or nothing.
	std::string linkAt(Vec2 point) const;
	// Between which characters a point lies: 0 is before the first.
	int caretAt(Vec2 point) const;
	// A line's height and no width, before the character of the given number.
	Rect caret(int character) const;

	void draw(Batcher& batcher, const Affine& placement, Color tint = Color::white, int visibleCharacters = all) const;

private:
	struct Letter {
		Font::Glyph* glyph;
		char32_t character;
		float scale;
		Color color;
		int marks, link;
		float x = 0, width = 0;
	};
	struct Line {
		int first = 0, end = 0;
		float width = 0, top = 0, height = 0, baseline = 0;
	};

	void read();
	void fit();
	void balance();
	bool breakLines(float fontSize);
	void endLine(int first, int end);
	void align();
	int lineAt(float y) const;
	void drawLetters(Batcher& batcher, const Affine& placement, Color tint, int visible, float rim) const;

	std::string m_text;
	TextStyle m_style;
	Rect m_area;
	std::vector<std::string> m_links;
	std::vector<Letter> m_letters;
	std::vector<Line> m_lines;
	float m_fontSize = 0;
	Vec2 m_size;
};
