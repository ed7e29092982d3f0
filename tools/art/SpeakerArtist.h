#pragma once

#include "art/Costume.h"

#include <optional>

// All that is drawn of a character of the dialogs. Every head is as large as the others, so that only the face changes.
struct SpeakerLook {
	// A sprite, and what it covers of the cat that stands on 0,0.
	struct Part {
		HeroSprite sprite;
		Extent extent;
	};
	Part body;
	std::vector<Part> heads;       // named after their expressions, in the order of the cast's faces
	std::optional<Part> equipment; // the front paw with what it holds, turning about the shoulder
};

// Draws the cast of the dialogs out of the heroes' pieces and a few of its own, as `story/cast.yaml` says.
class SpeakerArtist {
public:
	// The folder of all art. What is wrong in it is thrown as std::runtime_error.
	explicit SpeakerArtist(const std::filesystem::path& art);

	SpeakerLook draw(const YAML::Node& lines, const YAML::Node& faces) const;

private:
	Costume dress(const YAML::Node& lines) const;

	Drawings m_drawings;
	YAML::Node m_heroes;
};
