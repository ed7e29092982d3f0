#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

// The least and the greatest place that shapes cover, in SVG units with y growing downward.
struct Extent {
	float left = 1e9f, top = 1e9f, right = -1e9f, bottom = -1e9f;

	void include(float x, float y, float margin);
	void include(const Extent& other);
	bool empty() const { return right < left; }
};

// One shape of a piece. Its fill and stroke may be names of colours that a palette gives their value.
struct PieceShape {
	std::string tag;
	std::map<std::string, std::string> attributes;

	std::string attribute(const std::string& name, const std::string& otherwise = "") const;
	float number(const std::string& name, float otherwise = 0) const;
	Extent extent() const;
};

// A named group of shapes that heroes are made of. Its attributes say what it is for.
struct Piece {
	std::map<std::string, std::string> attributes;
	std::vector<PieceShape> shapes;

	std::string id() const { return attribute("id"); }
	std::string attribute(const std::string& name) const;
	// The limbs that an attribute lists, and whether one is among them.
	std::vector<std::string> limbs(const std::string& name) const;
	bool names(const std::string& name, const std::string& limb) const;
	int order() const { return std::stoi(attribute("order")); }
	bool has(const std::string& name) const { return attributes.contains(name); }
};

// A stroke is this wide unless its shape says otherwise.
inline constexpr float outlineWidth = 9;

// Reads the groups of an SVG text that holds nothing but groups of paths, circles, ellipses and rectangles.
// Throws std::runtime_error for anything else.
std::vector<Piece> readPieces(std::string_view svg);
