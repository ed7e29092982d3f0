#pragma once

#include "avatar/PlayerCat.h"
#include "avatar/PlayerCatPart.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

// Shows one part of the avatar where it is given away or sold: worn by a cat, with its name and its rarity.
class PlayerCatPartDisplayCase : public Component {
public:
	// On the player's own cat, or on a plain one.
	void tryoutPart(CustomizePart part, const std::string& partString) { m_playerCat->tryoutPart(part, partString); }
	void setPart(CustomizePart part, const std::string& partString);
	// Appears, with the player's own cat wearing nothing but that part, all in grey if it is still to be had.
	void show(const PlayerCatPart& part, CustomizePart kind, bool isGrey = false);
	void hide() { object()->setActive(false); }

	// Common parts have no mark.
	void SetRaritySprite(PlayerCatPart::Rarity rarity);

	Ref<PlayerCat> m_playerCat;

private:
	Ref<Image> m_rarityImage;
	Ref<Label> m_partName;

	FIELDS(PlayerCatPartDisplayCase, m_playerCat, m_rarityImage, m_partName)
};
