#pragma once

#include "art/Palette.h"
#include "art/Piece.h"

#include <filesystem>
#include <yaml-cpp/yaml.h>

// A picture of a cat, and the point in it that sits on the joint: from its lower left corner, 1 being its
// whole width or height.
struct HeroSprite {
	std::string name;
	std::string svg;
	float pivotX = 0.5f, pivotY = 0.5f;
};

// All pieces that are drawn in the `.svg` files of some folders. What is wrong in them, or is asked for and not among
// them, is thrown as std::runtime_error.
class Drawings {
public:
	explicit Drawings(const std::vector<std::filesystem::path>& folders);

	// A name may stand for several pieces, one for each limb that it concerns.
	std::vector<const Piece*> allNamed(const std::string& id) const;
	const Piece& named(const std::string& id) const { return *allNamed(id).front(); }

private:
	std::vector<Piece> m_pieces;
};

// What a cat wears: pieces in the order in which they are put on, and the colours of all.
class Costume {
public:
	using Shapes = std::vector<PieceShape>;

	explicit Costume(const Drawings& drawings) : m_drawings(drawings) {}

	// A list of names of pieces, and a map of colours by name. Either may be missing.
	void wear(const YAML::Node& names);
	void dye(const YAML::Node& colours);
	// Gives the limb its usual form back.
	void keepFormOf(const std::string& limb);
	const std::vector<const Piece*>& pieces() const { return m_pieces; }

	// A limb with what is painted on it, its outline drawn once more over that, and what is worn on it.
	Shapes limb(const std::string& name) const;
	// The same without the limb itself, to lie over a limb of any colour. Empty when the limb stays bare.
	Shapes cover(const std::string& limb) const;

	// A sprite as large as its shapes, on whole units, turning about the joint of a piece or else about its middle.
	HeroSprite sprite(const std::string& name, const Shapes& shapes, const std::string& jointOf = "") const;

private:
	const Piece& formOf(const std::string& limb) const;
	Shapes paintOn(const std::string& limb) const;
	Shapes wornOn(const std::string& limb) const;

	const Drawings& m_drawings;
	std::vector<const Piece*> m_pieces;
	Palette m_palette;
};

inline void append(Costume::Shapes& shapes, const Costume::Shapes& more) {
	shapes.insert(shapes.end(), more.begin(), more.end());
}
