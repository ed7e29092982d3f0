/*
 * Reads SVG text into pieces and measures the room that their shapes take. The reader pulls one
 * tag after another from a view that shrinks as it goes, remembers whether a group is open, and
 * gives each shape to the latest piece. Attributes stay text until an extent is asked for: paths
 * are then traced point by point, while other shapes need only two opposite corners.
 */
#include "art/Piece.h"

#include "engine/base/Geometry.h"
#include "engine/base/Text.h"

#include <algorithm>
#include <cctype>
#include <iterator>
#include <sstream>
#include <stdexcept>

namespace {

// Adds the points of a path, its curves taken in small steps.
class PathTracer {
public:
	PathTracer(std::string_view path, float margin) : m_rest(path), m_margin(margin) {}

	// A command stays in force until the next letter, so "L 1 2 3 4" makes two lines. Each step
	// takes at least one number or throws, which is why the loop ends. Z adds nothing, since the
	// closing line runs between points already covered.
	Extent trace() {
		while (skipBlanks()) {
			if (std::isalpha(static_cast<unsigned char>(m_rest.front()))) {
				m_command = m_rest.front();
				m_rest.remove_prefix(1);
				if (m_command == 'Z') continue;
			}
			step();
		}
		return m_extent;
	}

private:
	void step() {
		switch (m_command) {
		case 'M':
		case 'L':
			lineTo(point());
			break;
		case 'H':
			lineTo({number(), m_at.y});
			break;
		case 'V':
			lineTo({m_at.x, number()});
			break;
		case 'C': {
			// The points are read in declarations of their own because the order in which a call's
			// arguments are evaluated isn't fixed, and each one takes its numbers off the text.
			const Vec2 a = point(), b = point();
			curveTo(a, b, point());
			break;
		}
		default:
			throw std::runtime_error(joined("a path has the command '", m_command, "'; use M L H V C Z"));
		}
	}

	void lineTo(Vec2 to) {
		m_extent.include(to.x, to.y, m_margin);
		m_at = to;
	}

	void curveTo(Vec2 a, Vec2 b, Vec2 to) {
		constexpr int steps = 16;
		// lineTo moves m_at with every sample, so the start of the curve must be kept first. With
		// heights 0, 8, 8 and 0 for from, a, b and to, the middle sample lies at 3/8 * 8 + 3/8 * 8
		// = 6. The last has t = 1 and ends on "to" itself.
		const Vec2 from = m_at;
		for (int i = 1; i <= steps; ++i) {
			const float t = float(i) / steps, s = 1 - t;
			lineTo(s * s * s * from + 3 * s * s * t * a + 3 * s * t * t * b + t * t * t * to);
		}
	}

	Vec2 point() {
		const float x = number();
		return {x, number()};
	}

	float number() {
		float value = 0;
		skipBlanks();
		// Reading stops at the first character that can't belong to the number, so "10-5" gives 10
		// and then -5. from_chars skips no blanks itself.
		const auto end = std::from_chars(m_rest.data(), m_rest.data() + m_rest.size(), value);
		if (end.ec != std::errc()) throw std::runtime_error(joined("a path lacks a number at \"", m_rest, "\""));
		m_rest.remove_prefix(end.ptr - m_rest.data());
		return value;
	}

	bool skipBlanks() {
		const auto start = m_rest.find_first_not_of(" ,\t\n");
		// If only blanks are left, start is npos, and the smaller size empties the view.
		m_rest.remove_prefix(std::min(start, m_rest.size()));
		return !m_rest.empty();
	}

	std::string_view m_rest;
	float m_margin;
	char m_command = 'M';
	Vec2 m_at;
	Extent m_extent;
};

struct Tag {
	std::string name;
	std::map<std::string, std::string> attributes;
	// Set for "</g>", but not for the slash at the end of "<path/>".
	bool closing = false;
};

// Takes the next tag from the text; comments and the text between tags are passed over.
bool takeTag(std::string_view& text, Tag& tag) {
	auto start = text.find('<');
	// The search goes on behind the comment's end, so tags inside a comment aren't taken.
	while (start != text.npos && text.substr(start).starts_with("<!--"))
		start = text.find('<', text.find("-->", start));
	if (start == text.npos) return false;
	const auto end = text.find('>', start);
	if (end == text.npos) throw std::runtime_error("a tag does not end");
	std::string_view inside = text.substr(start + 1, end - start - 1);
	text.remove_prefix(end + 1);

	tag = {};
	tag.closing = inside.starts_with('/');
	if (tag.closing) inside.remove_prefix(1);
	const auto nameEnd = std::min(inside.find_first_of(" \t\n/"), inside.size());
	tag.name = inside.substr(0, nameEnd);
	inside.remove_prefix(nameEnd);
	// Each round cuts off one attribute up to its closing quote: x="1" y="2" gives x and leaves
	// y="2". Of two attributes with the same name the first stays, as emplace doesn't replace.
	for (auto equals = inside.find('='); equals != inside.npos; equals = inside.find('=')) {
		const auto name = inside.find_first_not_of(" \t\n");
		const auto open = inside.find('"', equals), close = inside.find('"', open + 1);
		if (close == inside.npos) throw std::runtime_error(joined("<", tag.name, "> has an attribute without quotes"));
		tag.attributes.emplace(inside.substr(name, equals - name), inside.substr(open + 1, close - open - 1));
		inside.remove_prefix(close + 1);
	}
	return true;
}

} // namespace

void Extent::include(float x, float y, float margin) {
	left = std::min(left, x - margin), right = std::max(right, x + margin);
	top = std::min(top, y - margin), bottom = std::max(bottom, y + margin);
}

void Extent::include(const Extent& other) {
	// An empty extent has its left at 1e9 and its right at -1e9; taking in these corners would
	// stretch this one across everything.
	if (other.empty()) return;
	include(other.left, other.top, 0);
	include(other.right, other.bottom, 0);
}

std::string PieceShape::attribute(const std::string& name, const std::string& otherwise) const {
	const auto found = attributes.find(name);
	return found == attributes.end() ? otherwise : found->second;
}

float PieceShape::number(const std::string& name, float otherwise) const {
	const std::string text = attribute(name);
	return text.empty() ? otherwise : std::stof(text);
}

Extent PieceShape::extent() const {
	const bool stroked = attribute("stroke", "none") != "none";
	// Half of a stroke lies outside the edge, so the usual width of 9 adds 4.5 on each side.
	const float margin = stroked ? number("stroke-width", outlineWidth) / 2 : 0;
	if (tag == "path") return PathTracer(attribute("d"), margin).trace();

	Extent extent;
	if (tag == "rect") {
		const float x = number("x"), y = number("y");
		extent.include(x, y, margin);
		extent.include(x + number("width"), y + number("height"), margin);
	} else {
		const float x = number("cx"), y = number("cy");
		// A circle has only r, which then stands in for both rx and ry.
		const float across = number("rx", number("r")), down = number("ry", number("r"));
		extent.include(x - across, y - down, margin);
		extent.include(x + across, y + down, margin);
	}
	return extent;
}

std::string Piece::attribute(const std::string& name) const {
	const auto found = attributes.find(name);
	return found == attributes.end() ? "" : found->second;
}

std::vector<std::string> Piece::limbs(const std::string& name) const {
	std::istringstream words(attribute(name));
	return {std::istream_iterator<std::string>(words), {}};
}

bool Piece::names(const std::string& name, const std::string& limb) const {
	return has(name) && std::ranges::count(limbs(name), limb) > 0;
}

std::vector<Piece> readPieces(std::string_view svg) {
	std::vector<Piece> pieces;
	bool inside = false;
	for (Tag tag; takeTag(svg, tag);) {
		if (tag.name == "svg") continue;
		if (tag.name == "g") {
			// Throws for a group opened within another and for an end without a start: in both
			// cases the two flags differ.
			if (inside != tag.closing) throw std::runtime_error("groups stand inside each other");
			inside = !tag.closing;
			if (inside) pieces.push_back({tag.attributes, {}});
			continue;
		}
		const bool known = tag.name == "path" || tag.name == "circle" || tag.name == "ellipse" || tag.name == "rect";
		if (!known || !inside) throw std::runtime_error(joined("<", tag.name, "> does not belong here"));
		// There is a last piece here, because inside is true only after a group has been pushed.
		pieces.back().shapes.push_back({tag.name, tag.attributes});
	}
	return pieces;
}
