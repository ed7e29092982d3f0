#pragma once

#include "engine/animate/Animator.h"
#include "engine/draw/ParticleSystem.h"
#include "frame/screens/Window.h"
#include "heroes/view/StoneCatCard.h"

class SecondTap;

// Spends a level booster to take a hero to the highest level. That is saved at once; the card then climbs the levels
// one by one, and the window stays until it has arrived.
class BoostExpPopup : public Window {
public:
	Event<> OnBoosted;

	using Window::Show;
	void Show(int id);
	void Hide() override;
	// Without a booster it leads to the shop.
	void boostCatButton();

private:
	static bool CanAfford();
	void boostCatToMaxLevel();
	Task climb(int level, float progress);
	Task fillBar(float from, double duration);

	Ref<Animator> m_popupAnimator;
	Ref<SecondTap> m_secondTap;
	Ref<StoneCatCard> m_currentCatCard, m_maxCatCard;
	Ref<Label> m_priceText;
	Ref<ParticleSystem> m_levelUpEffect;
	Ref<Sound> m_levelUpSound;

	int catID = -1;
	bool m_isClimbing = false;

	FIELDS(BoostExpPopup, m_popupAnimator, m_secondTap, m_currentCatCard, m_maxCatCard, m_priceText, m_levelUpEffect,
	       m_levelUpSound)
	OPERATIONS(BoostExpPopup, boostCatButton)
};
