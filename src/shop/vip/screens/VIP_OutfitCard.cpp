/*
 * Dresses a figure of the player's saved cat in the first outfit of the card's level, and opens a
 * popup with the first part of each kind. An empty list gives an empty id.
 */
#include "shop/vip/screens/VIP_OutfitCard.h"

#include "avatar/PlayerCat.h"
#include "avatar/profile/PlayerCatPopup.h"

LISTED(VIP_OutfitCard)

namespace {
std::string firstOf(const std::vector<std::string>& ids) { return ids.empty() ? "" : ids.front(); }
} // namespace

void VIP_OutfitCard::enabled() {
	m_figure->setSavedCat();
	m_figure->removeGear();
	m_figure->setOutfitGear(firstOf(level().outfitIDs));
}

void VIP_OutfitCard::ShowGuildLeaderOutfit() {
	const VIP_Level& set = level();
	lazy<PlayerCatPopup>()->ShowAllParts(firstOf(set.baseIDs), firstOf(set.faceIDs), firstOf(set.itemIDs),
	                                     firstOf(set.outfitIDs), firstOf(set.weaponIDs));
}
