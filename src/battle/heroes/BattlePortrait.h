#pragma once

#include "engine/animate/Animator.h"
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"

// A hero's button below the fight. A cover sinks as the hero's energy grows; once it is gone, the button fires the
// ultimate.
class BattlePortrait : public Component {
public:
	// From 0 to 1.
	void updateEnergyBar(float energy);
	// Whether a lesson waits for the player to press it.
	bool isUltTutorial() const;

	Ref<Button> m_portraitButton;
	Ref<Image> m_face;

private:
	Ref<Image> m_energyBar;
	Ref<Animator> m_animator;

	FIELDS(BattlePortrait, m_portraitButton, m_face, m_energyBar, m_animator)
};
