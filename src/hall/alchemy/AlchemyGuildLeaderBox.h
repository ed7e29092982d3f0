#pragma once

#include "frame/screens/Window.h"

class AlchemyFormula;
class PlayerCatPartDisplayCase;
class RewardChestPopup;

// Presents a new pet, which is the player's already: first wrapped in a box, then at the avatar's side.
class AlchemyGuildLeaderBox : public Window {
public:
	void Reveal(const AlchemyFormula& pet);

private:
	void showOnAvatar(const std::string& petId);

	Lazy<RewardChestPopup> m_rewardChestPopup;
	Ref<PlayerCatPartDisplayCase> m_outfitBoxCatDisplayCase;

	FIELDS(AlchemyGuildLeaderBox, m_rewardChestPopup, m_outfitBoxCatDisplayCase)
};
