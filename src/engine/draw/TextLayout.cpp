/*
 * Breaks styled text into lines within an area, and answers where its letters, links and caret
 * are. set() runs four steps in a fixed order: read() makes letters, fit() picks the font size,
 * balance() evens out centred lines, and align() moves the result into the area. The middle two
 * call breakLines() again and again, which measures from the line's start and the text's top.
 * Drawing and lookups then use the moved places. Heights grow upwards, so later lines have smaller
 * values.
 */
#include "engine/draw/TextLayout.h"

#include "engine/draw/Batcher.h"
#include "engine/draw/RichText.h"

#include <algorithm>

namespace {
constexpr float unlimited = 1e9f;
// The typeface is bold already; what is marked bold is bolder still.
constexpr float boldGrowth = 0.016f;
constexpr float italicSlant = 0.2f;
constexpr float barHeight = 0.07f, underlineHeight = -0.14f, strikethroughHeight = 0.25f;

bool isBlank(char32_t c) { return c == ' ' || c == '\n' || c == '\t'; }

bool isKana(char32_t c) { return c >= 0x3040 && c < 0x3100; }

// Chinese and Japanese lines may end after any character but the ones that belong to the next.
bool mayBreakAfter(char32_t c, char32_t next) {
	if (c == ' ' || c == '\t' || c == '-') return true;
	constexpr std::u32string_view opening = U"「『（《〈【", closing = U"」』）》〉】、。，！？：；ー";
	// Korean syllables lie outside these ranges, so Korean text breaks at its spaces.
	const bool eastAsian = (c >= 0x2E80 && c < 0xA000) || (c >= 0xFF00 && c < 0xFFF0);
	return eastAsian && opening.find(c) == opening.npos && closing.find(next) == closing.npos;
}
} // namespace

void TextLayout::set(std::string_view text, const TextStyle& style, Rect area) {
	// Even an empty text gets one line, so having none means that nothing was laid out yet.
	if (!m_lines.empty() && text == m_text && style == m_style && area == m_area) return;
	m_text = text;
	m_style = style;
	m_area = area;
	read();
	fit();
	balance();
	align();
}

Vec2 TextLayout::preferredSize(std::string_view text, const TextStyle& style, float width) {
	TextLayout layout;
	// Without a width, lines end only at line breaks. The height is unlimited, so it never makes
	// the letters smaller.
	layout.set(text, style, {0, 0, width > 0 ? width : unlimited, unlimited});
	return layout.size();
}

void TextLayout::read() {
	RichText text(m_text, m_style);
	// A single kana decides for the whole text, because Chinese and Japanese share character codes
	// whose shapes differ.
	const bool japanese = std::ranges::any_of(text.characters, isKana, &RichText::Character::character);
	m_links = std::move(text.links);
	m_letters.clear();
	for (const RichText::Character& from : text.characters) {
		// Line breaks and tabs borrow the glyph of a space, so that each letter has one; the
		// character itself is kept for breaking lines.
		Font::Glyph& glyph = Font::instance().glyph(isBlank(from.character) ? ' ' : from.character, japanese);
		m_letters.push_back({&glyph, from.character, from.scale, from.color, from.marks, from.link});
	}
}

void TextLayout::fit() {
	const auto fits = [this](float size) {
		// A size at which a word had to be cut counts as too large. The small allowance absorbs
		// rounding.
		const bool whole = breakLines(size);
		return whole && m_size.x <= m_area.width + 0.01f && m_size.y <= m_area.height + 0.01f;
	};
	if (m_style.smallestSize <= 0 || m_style.smallestSize >= m_style.size) {
		breakLines(m_style.size);
	} else if (!fits(m_style.size)) {
		// Halves the range seven times: between 20 and 40 the result is within 0.16 of the limit.
		// The smallest size isn't tested, so a text too long even for it runs over.
		float small = m_style.smallestSize, large = m_style.size;
		for (int step = 0; step < 7; ++step) {
			const float middle = (small + large) / 2;
			(fits(middle) ? small : large) = middle;
		}
		// The last size tried may have been too large, so the lines are made once more.
		breakLines(small);
	}
}

// Centred lines are made alike in length, so that none is left with a single word.
void TextLayout::balance() {
	if (m_style.align != TextAlign::Centre || lines() < 2) return;
	const Rect area = m_area;
	const int count = lines();
	// Seeks the narrowest width that keeps the number of lines and cuts no word. Five steps on a
	// width of 400 search from 200 to 400 and end within 6.25.
	float narrow = m_size.x / 2, wide = m_size.x;
	for (int step = 0; step < 5; ++step) {
		// breakLines() reads the width from m_area, which is therefore changed for the search and
		// put back before align() needs it.
		m_area.width = (narrow + wide) / 2;
		const bool isWideEnough = breakLines(m_fontSize) && lines() == count;
		(isWideEnough ? wide : narrow) = m_area.width;
	}
	m_area.width = wide;
	breakLines(m_fontSize);
	m_area = area;
}

// False when a word was cut because it is longer than a line.
bool TextLayout::breakLines(float fontSize) {
	m_fontSize = fontSize;
	m_lines.clear();
	m_size = {};
	bool whole = true;
	// lastBreak is the first letter after the latest place to break; while it equals first, this
	// line has none.
	int first = 0, lastBreak = 0;
	float x = 0;
	const int count = characters();
	for (int i = 0; i < count; ++i) {
		Letter& letter = m_letters[i];
		const float size = fontSize * letter.scale;
		if (i > first) x += Font::instance().kerning(*m_letters[i - 1].glyph, *letter.glyph) * size;
		letter.x = x;
		letter.width = letter.character == '\n' ? 0 : letter.glyph->advance * size;
		// Bold letters grow on both sides.
		if (letter.marks & TextStyle::Bold) letter.width += 2 * boldGrowth * size;
		x += letter.width;
		if (letter.character == '\n') {
			// A line break belongs to the line it ends. One at the end of the text leaves an empty
			// last line, where a caret can stand.
			endLine(first, i + 1);
			first = lastBreak = i + 1;
			x = 0;
		} else if (m_style.wrap && x > m_area.width + 0.01f && i > first && !isBlank(letter.character)) {
			// Blanks may hang over the edge and don't start a new line. The first letter of a line
			// stays even if it is too wide, so each line takes at least one and the loop moves on.
			whole = whole && lastBreak > first;
			const int end = lastBreak > first ? lastBreak : i;
			endLine(first, end);
			first = lastBreak = end;
			// Goes back to measure the moved letters from 0: if the d of "ab cd" doesn't fit, i
			// becomes 2 and the loop goes on with the c at 3.
			i = end - 1;
			x = 0;
		} else if (i + 1 < count && mayBreakAfter(letter.character, m_letters[i + 1].character)) {
			lastBreak = i + 1;
		}
	}
	endLine(first, count);
	return whole;
}

void TextLayout::endLine(int first, int end) {
	Line line{first, end};
	float scale = 0;
	for (int i = first; i < end; ++i) {
		scale = std::max(scale, m_letters[i].scale);
		// Blanks at the end don't count, or they would push centred and right-aligned lines to the
		// left.
		if (!isBlank(m_letters[i].character)) line.width = m_letters[i].x + m_letters[i].width;
	}
	// A line without letters is as high as one of plain size.
	if (scale == 0) scale = 1;
	line.height = Font::lineHeight * scale * m_fontSize;
	line.top = -m_size.y - (m_lines.empty() ? 0 : m_style.lineSpacing * m_fontSize);
	line.baseline = line.top - Font::ascent * scale * m_fontSize;
	m_size = {std::max(m_size.x, line.width), line.height - line.top};
	m_lines.push_back(line);
}

// Adds to the places in place, so it may run only once after breakLines(). Text larger than the
// area gives negative offsets: centred, it sticks out on both sides.
void TextLayout::align() {
	const float above = m_style.rise == TextRise::Top      ? 0
	                    : m_style.rise == TextRise::Middle ? (m_area.height - m_size.y) / 2
	                                                       : m_area.height - m_size.y;
	for (Line& line : m_lines) {
		line.top += m_area.top() - above;
		line.baseline += m_area.top() - above;
		const float before = m_style.align == TextAlign::Left     ? 0
		                     : m_style.align == TextAlign::Centre ? (m_area.width - line.width) / 2
		                                                          : m_area.width - line.width;
		for (int i = line.first; i < line.end; ++i) m_letters[i].x += m_area.x + before;
	}
}

std::string TextLayout::linkAt(Vec2 point) const {
	for (const Line& line : m_lines) {
		if (point.y > line.top || point.y < line.top - line.height) continue;
		for (int i = line.first; i < line.end; ++i) {
			const Letter& letter = m_letters[i];
			// A negative link means that the letter has none.
			if (letter.link >= 0 && point.x >= letter.x && point.x < letter.x + letter.width)
				return m_links[letter.link];
		}
	}
	return {};
}

int TextLayout::lineAt(float y) const {
	// Finds the first line that starts below y and takes the one before, so a gap counts to the
	// line above it. Points above the text give the first line, points below it the last.
	const auto below = std::ranges::find_if(m_lines, [y](const Line& line) { return line.top < y; });
	return std::max(static_cast<int>(below - m_lines.begin()) - 1, 0);
}

int TextLayout::caretAt(Vec2 point) const {
	if (m_lines.empty()) return 0;
	const Line& line = m_lines[lineAt(point.y)];
	for (int i = line.first; i < line.end; ++i) {
		const bool before = point.x < m_letters[i].x + m_letters[i].width / 2;
		// Stays in front of the line break, since behind it the caret would be on the next line.
		if (before || m_letters[i].character == '\n') return i;
	}
	return line.end;
}

Rect TextLayout::caret(int character) const {
	if (m_lines.empty()) return {};
	character = std::clamp(character, 0, characters());
	// The end of one line is the start of the next, and the caret is shown there. In the last line
	// it follows the last letter.
	std::size_t at = 0;
	while (at + 1 < m_lines.size() && character >= m_lines[at].end) ++at;
	const Line& line = m_lines[at];
	const float bottom = line.top - line.height;
	if (character < line.end) return {m_letters[character].x, bottom, 0, line.height};
	if (line.end > line.first) {
		const Letter& last = m_letters[line.end - 1];
		return {last.x + last.width, bottom, 0, line.height};
	}
	// With no letter to go by, the caret stands where aligned text would begin to grow.
	const float share = m_style.align == TextAlign::Left ? 0 : m_style.align == TextAlign::Centre ? 0.5f : 1;
	return {m_area.x + m_area.width * share, bottom, 0, line.height};
}

void TextLayout::draw(Batcher& batcher, const Affine& placement, Color tint, int visibleCharacters) const {
	// All rims lie below all letters, so that none covers its neighbour.
	if (m_style.rim > 0) drawLetters(batcher, placement, tint, visibleCharacters, m_style.rim);
	drawLetters(batcher, placement, tint, visibleCharacters, 0);
}

void TextLayout::drawLetters(Batcher& batcher, const Affine& placement, Color tint, int visible, float rim) const {
	const float pixels = batcher.pixelsPerUnit(placement) * m_fontSize;
	for (const Line& line : m_lines) {
		// Hidden letters were still laid out, so those shown don't move as more appear.
		for (int i = line.first; i < std::min(line.end, visible); ++i) {
			const Letter& letter = m_letters[i];
			const float size = m_fontSize * letter.scale;
			// The rim takes on the letter's opacity, so that both fade together.
			const Color color =
			    (rim > 0 ? m_style.rimColor.withAlpha(m_style.rimColor.a * letter.color.a) : letter.color) * tint;
			const auto bar = [&](float height) {
				// The rim widens the bar above and below: at size 20 it is 1.4 thick, and 3.4 with
				// a rim of 0.05.
				const float grown = (barHeight + 2 * rim) * size;
				const Rect area{letter.x, line.baseline + height * size - grown / 2, letter.width, grown};
				batcher.letter(batcher.atlas().white(), placement, area, color, 0, pixels);
			};
			if (letter.marks & TextStyle::Underline) bar(underlineHeight);
			if (letter.marks & TextStyle::Strikethrough) bar(strikethroughHeight);
			// Comes after the bars, so that lines run on through spaces.
			if (isBlank(letter.character) || letter.glyph->area.width <= 0) continue;

			const float slant = letter.marks & TextStyle::Italic ? italicSlant : 0;
			const float growth = rim + letter.glyph->growth + (letter.marks & TextStyle::Bold ? boldGrowth : 0);
			const Spot& picture = Font::instance().spot(batcher.atlas(), *letter.glyph);
			// Glyphs are measured in parts of the font size; this scales them, leans italics over
			// and sets them on the baseline.
			batcher.letter(picture, placement * Affine{size, 0, slant * size, size, letter.x, line.baseline},
			               letter.glyph->area, color, growth, pixels * letter.scale);
		}
	}
}
