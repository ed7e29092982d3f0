#pragma once

#include "pack/HeroBook.h"

// Draws the plushies and eggs that the alchemists' formulas show, each after a hero's look: "plush-lyra_common",
// "egg-ruu_common". Every plushie is an item of the avatar as well.
class ToyBook {
public:
	ToyBook(const Source& formulas, const HeroArtist& artist);

	const std::vector<HeroBook::Picture>& pictures() const { return m_pictures; }
	// As the avatar's table would list them.
	Source avatarItems() const { return {m_file, m_avatarItems}; }

private:
	void addAvatarItem(const Source& formula, const std::string& packId);

	std::string m_file;
	std::vector<HeroBook::Picture> m_pictures;
	YAML::Node m_avatarItems{YAML::NodeType::Map};
};
