#pragma once

#include "battle/heroes/BattleCatUltimate.h"
#include "engine/animate/Animator.h"

class Cat;
class CatOutfit;
class CatType;
class PlayerCat;

// A figure that faces an enemy and has an ultimate: a hero or the avatar. The figure stands below this object, and its
// animation calls the operations here at the moments at which something happens.
class BattleFighter : public Component {
public:
	void cheer() { m_battleAnimator->setTrigger("QuestWin"); }

	// For the animation.
	void attackStartCallback() { m_battleAnimator->setInt("Attack", 0); }
	void playAttackEffect() { m_attackEffect->play(); }
	virtual void attackCallback() {}
	virtual void warlordWhip() {}
	void playUltEffects() { m_ultimate->Play(m_target, {this, &BattleFighter::ultHitCallback}); }

protected:
	// A hero brings the ultimate of its look or else its own, the avatar that of its weapon.
	void takeHero(Cat& figure, const CatType& type, const CatOutfit& look);
	void takeAvatar(PlayerCat& figure);

	void playAttack();
	void playUlt();
	void stagger() { m_parentAnimator->setTrigger("Stagger"); }
	// The ultimate has reached the enemy.
	virtual void ultHitCallback() {}

	Ref<Object> m_catParent;
	Ref<Animator> m_battleAnimator;
	Ref<BattleCatUltimate> m_ultimate;

private:
	void takeAnimator(Ref<Animator> animator);
	void setUltimate(int ultimateID, int colorVariant, const std::string& ownerID);

	Ref<Object> m_target, m_ultimateParent;
	Ref<ParticleSystem> m_attackEffect;
	Ref<Animator> m_parentAnimator; // only of those whom the enemy strikes

	FIELDS(BattleFighter, m_catParent, m_target, m_ultimateParent, m_attackEffect, m_parentAnimator)
	OPERATIONS(BattleFighter, attackStartCallback, playAttackEffect, attackCallback, warlordWhip, playUltEffects)
};
