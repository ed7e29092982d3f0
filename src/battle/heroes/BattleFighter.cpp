/*
 * Fits a hero's or the avatar's figure with its animator and ultimate. Afterwards control runs
 * through the animation: playAttack and playUlt set its parameters, and it calls back at the
 * moment of the blow or the throw. playUltEffects then starts the flight, which ends in
 * ultHitCallback.
 */
#include "battle/heroes/BattleFighter.h"

#include "avatar/PlayerCat.h"
#include "battle/heroes/BattleUltimateSettings.h"
#include "engine/base/Random.h"
#include "engine/interface/Label.h"
#include "heroes/definitions/CatType.h"
#include "heroes/effects/IdleTrigger.h"
#include "heroes/view/Cat.h"

LISTED(BattleFighter)

void BattleFighter::takeHero(Cat& figure, const CatType& type, const CatOutfit& look) {
	figure.setCatParent(m_catParent);
	figure.catName->setEnabled(false);
	takeAnimator(figure.currentState->animator);
	m_battleAnimator->setController(type.m_battleAnimator);
	// The colour comes from the same source as the ultimate, and the last argument merely names
	// the owner in an error report.
	look.uniqueUltimate ? setUltimate(look.m_ultimateID, look.m_colorVariant, look.spritePackID)
	                    : setUltimate(type.m_ultimateID, type.m_colorVariant, type.typeId);
}

void BattleFighter::takeAvatar(PlayerCat& figure) {
	takeAnimator(figure.m_animator);
	setUltimate(BattleUltimateSettings::instance().idOf(figure.CatUltimate()), 0, "avatar");
}

void BattleFighter::takeAnimator(Ref<Animator> animator) {
	m_battleAnimator = animator;
	destroy(animator->find<EyeAnimationTrigger>()); // nobody yawns in a battle
}

void BattleFighter::setUltimate(int ultimateID, int colorVariant, const std::string& ownerID) {
	m_ultimate = BattleUltimateSettings::instance().GetUltimate(ultimateID, colorVariant, ownerID);
	m_ultimate->object()->setParent(m_ultimateParent);
}

// A number other than 0 asks for an attack; attackStartCallback sets it back, so that one request
// doesn't start a second swing.
void BattleFighter::playAttack() { m_battleAnimator->setInt("Attack", Random::shared().range(1, 4)); }

// Whatever was asked for in the same frame would cut the ultimate short.
void BattleFighter::playUlt() {
	m_battleAnimator->setInt("Attack", 0);
	m_battleAnimator->clearTrigger("Warlord");
	m_battleAnimator->setTrigger(enumText(m_ultimate->m_ultAnim));
}
