/*
 * Shows a hero's energy on its portrait and opens the button at full energy.
 */
#include "battle/heroes/BattlePortrait.h"

#include "story/tutorial/guides/TutorialMissionGuideButton.h"

LISTED(BattlePortrait)

void BattlePortrait::updateEnergyBar(float energy) {
	const bool ultReady = energy >= 1;
	// The image is the cover, so it shrinks: at 0.25 energy, three quarters of the face are
	// hidden.
	m_energyBar->setFillAmount(1 - energy);
	m_portraitButton->setInteractable(ultReady);
	m_animator->setBool("UltReady", ultReady);
	TutorialMissionGuideButton::SetKey(*object(), joined(ultReady));
}

bool BattlePortrait::isUltTutorial() const {
	const auto isHere = [this](const Ref<TutorialMissionGuide>& guide) { return guide->object()->isUnder(*object()); };
	return std::ranges::any_of(TutorialMissionGuide::listening(), isHere);
}
