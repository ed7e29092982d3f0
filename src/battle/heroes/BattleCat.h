#pragma once

#include "battle/heroes/BattleFighter.h"
#include "battle/rules/HeroPower.h"

class BattlePortrait;
class BattleSceneController;
class CatData;
class CatSpritePack;

// A hero of the party in battle. It attacks by itself, and gathers energy for the ultimate that its portrait fires.
class BattleCat : public BattleFighter {
public:
	// It joins the fight after so many seconds.
	void setCat(Ref<CatData> hero, const HeroPower& power, double delay);

	// By an amount between the two, which may be a loss. In the lesson of ultimates it gains double and loses nothing.
	void addToEnergy(float min, float max);
	bool energyFull() const { return energy >= fullEnergy; }
	// A free one needs no energy and spends none. One that is asked for during another follows it.
	void useUlt(bool free);
	// While the potion acts.
	void setDoubleAttack(bool on);

private:
	static constexpr float fullEnergy = 100;
	static constexpr double C_ATTACKINTERVAL = 0.8;

	void setSprites(Ref<CatSpritePack> pack);
	Task readyCat(double delay);
	void update() override;

	void catAttack();
	void attackCallback() override;
	bool rollWarlord();
	void startWhip();
	void warlordWhip() override;
	void ultHitCallback() override;
	void setEnergy(float value);
	void flinch();

	Ref<BattlePortrait> m_portrait;
	Ref<ParticleSystem> m_potionParticle, m_warlordEffect, m_warlordWhip;
	Ref<Sound> m_ultReadySound, m_attackSound, m_whipSound;

	Ref<BattleSceneController> m_battleController;
	Ref<Cat> m_cat;
	HeroPower m_power;
	float energy = 0;
	bool attackReady = false;
	bool m_isStriking = false; // from the start of an attack to its hit, while the timer stands still
	bool usingUlt = false, m_isWhipping = false;
	int m_ultQueue = 0;
	double attackTimer = 0, attackInterval = C_ATTACKINTERVAL;
	int warlordExtraTickets = 0; // the chance of the next whip, in percent

	FIELDS(BattleCat, m_portrait, m_potionParticle, m_warlordEffect, m_warlordWhip, m_ultReadySound, m_attackSound,
	       m_whipSound)
};
