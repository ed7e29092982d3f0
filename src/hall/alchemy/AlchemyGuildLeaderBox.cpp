/*
 * Presents a pet in two steps: the chest popup shows the box, and its callback then opens this
 * window with the pet on the avatar.
 */
#include "hall/alchemy/AlchemyGuildLeaderBox.h"

#include "avatar/PlayerCatPartDisplayCase.h"
#include "avatar/PlayerCatSpriteDatabase.h"
#include "hall/alchemy/AlchemyFormula.h"
#include "rewards/RewardChestPopup.h"

LISTED(AlchemyGuildLeaderBox)

void AlchemyGuildLeaderBox::Reveal(const AlchemyFormula& pet) {
	m_rewardChestPopup.another()->ShowOutfitBox(pet.m_rewardImage,
	                                            {this, [this, id = pet.petId()] { showOnAvatar(id); }});
}

void AlchemyGuildLeaderBox::showOnAvatar(const std::string& petId) {
	const auto* part = PlayerCatSpriteDatabase::instance().GetPlayerCatPartFromUnlockableId(petId, CustomizePart::Item);
	// For an unknown id the window stays closed.
	if (!part) return Log::error("No pet is unlocked by ", petId);
	Show();
	m_outfitBoxCatDisplayCase->show(*part, CustomizePart::Item);
}
