#pragma once

#include "pack/HeroBook.h"

// Draws the plushies and eggs that the alchemists' formulas show, each after a hero's look: "plush-lyra_common",
// "egg-ruu_common". Every plushie is an item of the avatar as well.
class ToyBook {
public:
	ToyBook(const Source& formulas, const HeroArtist& artist);

	const std::vector<HeroBook::Picture>& pictures() const { return m_pictures; }
	// Their ids, and what the avatar's table would say of them.
	using AvatarItems = std::vector<std::pair<std::string, Source>>;
	const AvatarItems& avatarItems() const { return m_avatarItems; }

private:
	void addAvatarItem(const Source& formula, const std::string& packId);

	std::vector<HeroBook::Picture> m_pictures;
	AvatarItems m_avatarItems;
};
