#pragma once

#include "art/Costume.h"

#include <filesystem>
#include <string>
#include <vector>
#include <yaml-cpp/yaml.h>

// A face: the names of the sprites that show its eyes and its mouth.
struct HeroExpression {
	std::string id, eyes, mouth;
};

// A piece that hangs on a limb in one stance or both, its pivot on the limb's joint.
struct HeroGear {
	std::string sprite, limb;
	int order = 0;
	bool standing = true, sitting = true;
};

// Everything that is drawn of a hero in one of its looks: the limbs under their names in the rig, eyes and
// mouths, gear, and the "portrait".
struct HeroLook {
	std::string id; // hero and look, as in "knight_rare"
	std::vector<HeroSprite> sprites;
	std::vector<HeroExpression> expressions;
	std::vector<HeroGear> gear;
};

// Draws heroes: takes the one cat of `cat.svg`, paints marks on it, dresses and colours it, as `heroes.yaml` says
// in a few lines a hero. Sprites that a hero's looks share come out alike, letter by letter.
class HeroArtist {
public:
	// The folder holds `heroes.yaml` and the drawings. What is wrong in them is thrown as std::runtime_error.
	explicit HeroArtist(const std::filesystem::path& folder);

	std::vector<HeroLook> looks(const std::string& hero) const;
	// The head of one of its looks on a toy of `toys.svg`: "plush" or "egg".
	HeroSprite toy(const std::string& toy, const std::string& hero, const std::string& look) const;

private:
	Costume dressed(const YAML::Node& hero, const YAML::Node& lines) const;
	HeroLook draw(const std::string& id, const YAML::Node& hero, const YAML::Node& lines) const;
	std::vector<HeroExpression> faces(const YAML::Node& hero) const;
	Costume::Shapes head(const Costume& costume, const HeroExpression& face) const;

	Drawings m_drawings;
	YAML::Node m_book;
};
