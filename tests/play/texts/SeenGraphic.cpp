/*
 * Measures what a player sees of a drawn text or picture, as rectangles in canvas units, and
 * compares such rectangles. All starts at of(), which takes an entry of the draw order through its
 * placement and the camera to the screen, cuts it to its clip and gives nothing where too little
 * is left. Texts are kept line by line, pictures as one area. Where a picture's shape matters, the
 * comparisons also sample how opaque its sprite is. Only a pointer to the entry is kept, so the
 * draw order must outlive what was made of it.
 */
#include "tests/play/texts/SeenGraphic.h"

#include "engine/draw/Camera.h"
#include "engine/draw/RichText.h"
#include "engine/draw/Screen.h"

#include <map>
#include <ranges>

namespace {
constexpr float leastOpacity = 0.3f; // of what counts as seen
// In canvas units, and used both ways: touch() wants an overlap of more than 3 in both directions,
// holds() forgives up to 3 beyond each edge.
constexpr float tolerance = 3;

// Without points this gives x = 1e9 and a width of -2e9, so of() returns before it would measure a
// text that has no lines left.
Rect around(std::ranges::input_range auto&& points) {
	Vec2 low{1e9f, 1e9f}, high{-1e9f, -1e9f};
	for (const Vec2 point : points) {
		low = {std::min(low.x, point.x), std::min(low.y, point.y)};
		high = {std::max(high.x, point.x), std::max(high.y, point.y)};
	}
	return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// All four are needed: once an area is turned, two opposite corners no longer bound it.
std::array<Vec2, 4> cornersOf(const Rect& area) {
	return {area.corner(), {area.x, area.top()}, {area.right(), area.y}, {area.right(), area.top()}};
}

Rect onScreen(std::ranges::input_range auto&& worldPoints) {
	const Affine view = Camera::main()->view();
	return around(worldPoints |
	              std::views::transform([&](Vec2 point) { return view.apply(point) / Screen::pixelsPerCanvasUnit(); }));
}

Rect onScreen(const Graphic& graphic, const Rect& own) {
	const Affine& placement = graphic.object()->placement();
	const auto corners = cornersOf(own);
	return onScreen(corners | std::views::transform([&](Vec2 corner) { return placement.apply(corner); }));
}

// Areas that lie apart get a size of 0: spans of 0 to 10 and 20 to 30 give max(10 - 20, 0). Left
// negative, width and height could multiply to a positive area in hides().
Rect shared(const Rect& a, const Rect& b) {
	const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
	return {x, y, std::max(std::min(a.right(), b.right()) - x, 0.0f), std::max(std::min(a.top(), b.top()) - y, 0.0f)};
}

bool touch(const Rect& a, const Rect& b) {
	const Rect both = shared(a, b);
	return both.width > tolerance && both.height > tolerance;
}

// Line by line, less high than the lines are.
std::vector<Rect> inkOf(const Label& label) {
	const TextLayout& layout = label.layout();
	const RichText text(label.text(), label.style());
	std::vector<Rect> lines;
	// Caret i stands behind character i - 1, hence one caret more than there are characters. At i
	// = 0 the list is still empty, so the first branch keeps i - 1 from being read.
	for (int i = 0; i <= layout.characters(); ++i) {
		const Rect caret = layout.caret(i);
		const Rect ink{caret.x, caret.y + 0.06f * caret.height, 0, 0.7f * caret.height};
		if (lines.empty() || std::abs(lines.back().y - ink.y) > 1) {
			lines.push_back(ink);
		} else if (text.characters[i - 1].character > ' ') {
			// Blanks don't widen a line, so spaces at its end aren't ink; those within count as
			// soon as a visible character follows.
			lines.back().width = ink.x - lines.back().x;
		}
	}
	std::erase_if(lines, [](const Rect& line) { return line.width <= 0; });
	return lines;
}

Rect pictureArea(const Image& image) {
	// A drawing of 100 x 50 in a room of 200 x 200 grows by min(2, 4) = 2 and lies centred as 200
	// x 100; the strips beside it aren't picture.
	if (!image.sprite() || !image.keepsAspect()) return image.area();
	const Vec2 size = image.sprite()->size(), room = image.area().size();
	return Rect::around(image.area().centre(), size * std::min(room.x / size.x, room.y / size.y));
}

// Where a point of a stretched picture lies in the drawing, along one axis: the edges keep their size.
float unstretched(float point, float length, float drawn, float before, float after) {
	// With a length of 200, drawn 60 and edges of 20: 10 stays 10, 190 becomes 60 - 10 = 50, and
	// 100 becomes 20 + 80 / 160 * 20 = 30.
	if (point < before) return point;
	if (point > length - after) return drawn - (length - point);
	return before + (point - before) / std::max(length - before - after, 1.0f) * (drawn - before - after);
}

// How opaque a picture is at a point given in shares of its area.
int opacityAt(const Image& image, Vec2 share) {
	// Drawn once for each sprite and kept, since isInkedIn() may ask for 144 points at a time.
	static std::map<const Sprite*, Picture> s_pictures;
	constexpr float detail = 0.25f;
	const Ref<Sprite> sprite = image.sprite();
	if (!s_pictures.contains(sprite.get())) s_pictures[sprite.get()] = sprite->draw(detail);
	const Picture& picture = s_pictures[sprite.get()];
	if (image.mode() == Image::Mode::Sliced) {
		const Vec2 size = image.area().size(), drawn = sprite->size();
		const Insets edge = sprite->border();
		share = {unstretched(share.x * size.x, size.x, drawn.x, edge.left, edge.right) / drawn.x,
		         unstretched(share.y * size.y, size.y, drawn.y, edge.bottom, edge.top) / drawn.y};
	}
	// A share of 1 would give the pixel behind the last one, so it is clamped.
	const auto pixel = [](float share, int count) { return std::clamp(static_cast<int>(share * count), 0, count - 1); };
	return picture.at(pixel(share.x, picture.width()), pixel(1 - share.y, picture.height())).a;
}
} // namespace

Rect SeenGraphic::screen() {
	return {0, 0, Screen::size().x / Screen::pixelsPerCanvasUnit(), Screen::size().y / Screen::pixelsPerCanvasUnit()};
}

Rect SeenGraphic::hull(const std::vector<Rect>& areas) {
	return around(areas | std::views::transform(&cornersOf) | std::views::join);
}

bool SeenGraphic::holds(const Rect& outer, const Rect& inner) {
	return inner.x >= outer.x - tolerance && inner.y >= outer.y - tolerance &&
	       inner.right() <= outer.right() + tolerance && inner.top() <= outer.top() + tolerance;
}

std::optional<SeenGraphic> SeenGraphic::of(const DrawOrder::Entry& entry) {
	const Graphic& graphic = *entry.graphic;
	SeenGraphic seen;
	seen.m_entry = &entry;
	seen.m_label = dynamic_cast<const Label*>(&graphic);
	seen.m_picture = dynamic_cast<const Image*>(&graphic);
	const bool isSeen =
	    entry.opacity * graphic.alpha() >= leastOpacity && Camera::main()->shows(graphic.object()->layer());
	if (!isSeen || (!seen.m_label && !seen.m_picture) || (entry.clip && entry.clip->closed())) return std::nullopt;

	// What can be seen at all: the clip's opening, or the screen without one, and never more than
	// the screen.
	const Rect open = shared(seen.opening().value_or(screen()), screen());
	if (seen.m_label) {
		// Kept uncut as well, so that letters() can show how far a text runs beyond what is seen.
		for (const Rect& line : inkOf(*seen.m_label)) seen.m_wholeLines.push_back(onScreen(graphic, line));
		for (const Rect& line : seen.m_wholeLines) {
			if (touch(line, open)) seen.m_lines.push_back(shared(line, open));
		}
		if (seen.m_lines.empty()) return std::nullopt;
		seen.m_area = hull(seen.m_lines);
	} else {
		seen.m_area = shared(onScreen(graphic, pictureArea(*seen.m_picture)), open);
	}
	return touch(seen.m_area, open) ? std::optional(seen) : std::nullopt;
}

std::string SeenGraphic::name() const {
	if (!m_label) return m_picture->described();
	std::string text = m_label->text();
	std::ranges::replace(text, '\n', ' ');
	return joined('"', text, "\" (", m_label->described(), ")");
}

Rect SeenGraphic::room() const { return onScreen(*m_entry->graphic, m_label->area()); }

// The clip's corners are points of the world already, so only the view is applied to them, not the
// graphic's placement.
std::optional<Rect> SeenGraphic::opening() const {
	return m_entry->clip && !m_entry->clip->open() ? std::optional(onScreen(m_entry->clip->corners())) : std::nullopt;
}

// Goes line by line, so a picture in the gap beside a short last line isn't touched. A picture has
// no lines and touches nothing.
bool SeenGraphic::touches(const SeenGraphic& other) const {
	return std::ranges::any_of(m_lines, [&](const Rect& line) {
		if (other.m_picture) return touch(line, other.m_area) && other.isInkedIn(shared(line, other.m_area));
		return std::ranges::any_of(other.m_lines, [&](const Rect& another) { return touch(line, another); });
	});
}

bool SeenGraphic::isCrowdedBy(const SeenGraphic& picture) const {
	constexpr float gap = 4;
	return std::ranges::any_of(m_lines, [&](Rect line) {
		const float middle = line.centre().x;
		if (middle > picture.m_area.x && middle < picture.m_area.right()) return false;
		// Widened by 7 on each side, of which touch() takes 3 back. A line that ends at 100
		// reaches 107: a picture from 103 on overlaps by 4 and crowds it, one from 105 on doesn't.
		line = {line.x - gap - tolerance, line.y, line.width + 2 * (gap + tolerance), line.height};
		return touch(line, picture.m_area) && picture.isInkedIn(shared(line, picture.m_area));
	});
}

bool SeenGraphic::liesIn(const Rect& area) const {
	constexpr float shadow = 14;
	const Rect both = shared(m_area, area);
	return both.width > shadow && both.height > shadow;
}

bool SeenGraphic::hides(const SeenGraphic& other) const {
	constexpr float brush = 0.25f;
	const Rect both = shared(m_area, other.m_area);
	// A text of 200 x 40 is hidden once more than 2000 of its 8000 are covered.
	return both.width * both.height > brush * other.m_area.width * other.m_area.height;
}

bool SeenGraphic::isInkedIn(const Rect& area) const {
	constexpr int samples = 12, opaque = 128;
	if (!m_picture->sprite()) return true;
	// The whole picture, not m_area, which may be cut: shares must refer to the full drawing.
	const Rect whole = onScreen(*m_picture, pictureArea(*m_picture));
	for (int i = 0; i < samples * samples; ++i) {
		// The middle of each cell in a grid of 12 x 12; the first opaque one settles it.
		const Vec2 point{area.x + (i % samples + 0.5f) / samples * area.width,
		                 area.y + (i / samples + 0.5f) / samples * area.height};
		if (opacityAt(*m_picture, {(point.x - whole.x) / whole.width, (point.y - whole.y) / whole.height}) > opaque)
			return true;
	}
	return false;
}
