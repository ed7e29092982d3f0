/*
 * Dresses a cat in one part for display, either over a fixed plain look or on the player's own cat
 * with its gear taken off, and then sets the mark and the name.
 */
#include "avatar/PlayerCatPartDisplayCase.h"

#include "core/texts/ReadXML.h"
#include "engine/assets/Assets.h"

LISTED(PlayerCatPartDisplayCase)

void PlayerCatPartDisplayCase::setPart(CustomizePart part, const std::string& partString) {
	// The whole plain look is asked for first, because the last request of a kind is the one that
	// counts.
	m_playerCat->SetCatFromIds("Standard01_Blue", "Plain_Black", "item_empty", "outfit_empty", "Plain_Black_regular",
	                           "weapon_empty");
	m_playerCat->setPart(partString, part);
}

void PlayerCatPartDisplayCase::show(const PlayerCatPart& part, CustomizePart kind, bool isGrey) {
	object()->setActive(true);
	m_playerCat->removeGear();
	m_playerCat->tryoutFadedPart(kind, part.stringID, isGrey, isGrey);
	SetRaritySprite(part.rarity);
	m_partName->setText(ReadXML::getString(part.name));
}

void PlayerCatPartDisplayCase::SetRaritySprite(PlayerCatPart::Rarity rarity) {
	using Rarity = PlayerCatPart::Rarity;
	m_rarityImage->object()->setActive(rarity != Rarity::Common);
	// Legendary parts share the Mythic mark.
	m_rarityImage->setSprite(Assets::find<Sprite>(rarity == Rarity::Rare ? "rarity-Rare" : "rarity-Mythic"));
}
