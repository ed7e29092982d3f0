/*
 * Lets a hero or the avatar perform an ultimate on an enemy. setCat or setAvatar prepares the
 * figure, useUltimate starts the show, and the hit callback runs damageEnemy, which plays the
 * blows with a fixed number.
 */
#include "battle/preview/FakeBattleCat.h"

#include "avatar/PlayerCat.h"
#include "battle/enemies/BattleEnemyPrefab.h"
#include "battle/enemies/DamageTexts.h"
#include "frame/sound/SoundManager.h"
#include "heroes/definitions/CatType.h"
#include "heroes/view/Cat.h"

LISTED(FakeBattleCat)

void FakeBattleCat::started() {
	m_enemy->OnAttackLanded.add({this, [this] { stagger(); }});
}

void FakeBattleCat::setCat(const CatType& type, Ref<CatOutfit> look) {
	const Ref<Cat> figure = Cat::InstantiateCatPrefab(look);
	figure->m_overrideLayer = SortingLayer::Inherited;
	figure->m_overrideNormalLayer = RenderLayer::UI;
	figure->setCatWithPack(look->spritePackID);
	takeHero(*figure, type, *look);
}

void FakeBattleCat::setAvatar(const std::string& weaponID) {
	m_playerCat->object()->setActive(true);
	m_playerCat->setSavedCat();
	m_playerCat->setWeapon(weaponID);
	takeAvatar(*m_playerCat);
}

void FakeBattleCat::useUltimate() {
	// Only the end of damageEnemy clears the flag, so an ultimate that didn't reach its hit
	// callback would block later ones.
	if (!std::exchange(usingUlt, true)) playUlt();
}

Task FakeBattleCat::damageEnemy() {
	constexpr float damage = 1000;
	for (const float wait : m_ultimate->m_damageTimers) {
		// The waits add up: timers of 0.2 and 0.3 put the blows at 0.2 and 0.5 seconds.
		co_await seconds(wait);
		m_damageTexts->show(damage);
		m_enemy->aniBlinkRed();
		SoundManager::instance().Play(m_impactSound);
	}
	m_enemy->stagger();
	usingUlt = false;
}
