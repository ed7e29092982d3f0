#pragma once

#include "art/Costume.h"

// All that is drawn of one part of the avatar, by the fields of the part's asset that show it.
struct AvatarDrawing {
	// A sprite of something that hangs on a limb, and its place in the rig's order.
	struct Layer {
		HeroSprite sprite;
		int order = 0;
	};
	std::map<std::string, HeroSprite> sprites;
	std::map<std::string, std::vector<Layer>> objects;
};

// Draws the parts of the avatar, from the heroes' pieces and some of its own. A hero's clothes are painted into its
// limbs; the avatar's are sprites apart, so that any outfit fits any coat.
class AvatarArtist {
public:
	// The folder holds `heroes/` and `avatar/`. What is wrong in them is thrown as std::runtime_error.
	explicit AvatarArtist(const std::filesystem::path& art);

	// With nothing on yet, in the colours that all heroes begin with.
	Costume costume() const;

	// A face wears eyes, a mouth, and perhaps more that stays when the eyes close.
	AvatarDrawing face(const Costume& costume) const;
	AvatarDrawing base(const Costume& costume, bool earsAlwaysUp) const;
	AvatarDrawing tail(const Costume& costume) const;
	AvatarDrawing item(const Costume& costume) const;
	AvatarDrawing outfit(const Costume& costume) const;
	AvatarDrawing weapon(const Costume& costume) const;

private:
	std::vector<AvatarDrawing::Layer> layersOn(const std::string& limb, int order, const Costume& costume) const;

	Drawings m_drawings;
	YAML::Node m_colours;
};
