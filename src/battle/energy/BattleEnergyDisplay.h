#pragma once

#include "engine/animate/Animator.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/scene/Object.h"

class ProgressBar;

// The bar of the player's battle energy, which also lets the stock come back while the battle lasts.
class BattleEnergyDisplay : public Component {
public:
	void spendOne();
	void gain(int amount);

private:
	void started() override;
	void update() override { updateDisplay(); }
	void timerTick();
	void updateDisplay();

	Ref<ProgressBar> m_bar;
	Ref<Animator> m_animator;
	Ref<ParticleSystem> m_energyParticle, m_refillParticle;
	Ref<Object> m_refillEffect; // points those who have never played a minigame to them
	Ref<Object> m_refillButton;
	Ref<Object> m_adsPotion; // says that an ad would refill it

	int m_ticks = 0;

	FIELDS(BattleEnergyDisplay, m_bar, m_animator, m_energyParticle, m_refillParticle, m_refillEffect, m_refillButton,
	       m_adsPotion)
};
