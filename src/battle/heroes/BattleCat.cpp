/*
 * Runs one hero's fight. setCat builds the figure and starts the delay, after which update counts
 * time towards the next attack or whip. Both merely start an animation; the blow or the spur
 * follows when the animation calls back. Hits bring energy, a full stock lets the portrait fire
 * the ultimate, and flags keep update from starting anything new before the callbacks have cleared
 * them.
 */
#include "battle/heroes/BattleCat.h"

#include "battle/BattleEnemy.h"
#include "battle/BattleSceneController.h"
#include "battle/heroes/BattlePortrait.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/base/Random.h"
#include "frame/sound/SoundManager.h"
#include "heroes/definitions/CatType.h"
#include "heroes/view/Cat.h"

LISTED(BattleCat)

void BattleCat::setCat(Ref<CatData> hero, const HeroPower& power, double delay) {
	m_battleController = object()->findAbove<BattleSceneController>();
	object()->setActive(true);
	m_portrait->object()->setActive(true);
	m_portrait->m_portraitButton->OnClick.add(Action<>(this, [this] { useUlt(false); }));
	m_power = power;
	m_cat = Cat::InstantiateNoBehaviour(hero);
	takeHero(*m_cat, *m_cat->catType, *m_cat->catOutfit);
	m_cat->catType->getSpritePack({this, &BattleCat::setSprites}, m_cat->catOutfit->spritePackID);
	setEnergy(0);
	start(readyCat(delay));
}

void BattleCat::setSprites(Ref<CatSpritePack> pack) {
	m_portrait->m_face->setSprite(pack->typePortrait);
	m_portrait->m_face->setEnabled(true);
}

// Until the delay is over update returns early, so the attack timer starts from 0 only then.
Task BattleCat::readyCat(double delay) {
	co_await seconds(delay);
	attackReady = true;
}

// Attacks.

void BattleCat::update() {
	if (!m_battleController->battlePlaying() || !attackReady || m_isStriking || usingUlt) return;
	// Ultimates in the queue were paid for or given when they were asked for, so they run as free
	// ones, ahead of normal attacks.
	if (m_ultQueue > 0) {
		--m_ultQueue;
		return useUlt(true);
	}
	attackTimer += Time::frame();
	if (attackTimer < attackInterval) return;
	attackTimer = 0;
	const bool mayWhip = m_power.whips() && rollWarlord() && m_battleController->party().size() > 1;
	if (m_isWhipping) return;
	if (mayWhip) return startWhip();
	if (m_power.attacks()) catAttack();
}

void BattleCat::catAttack() {
	if (m_power.m_generateAmount > 0) m_battleController->generateEnergy(m_power.m_generateAmount);
	m_isStriking = true;
	playAttack();
}

void BattleCat::attackCallback() {
	m_isStriking = false;
	// The flag is cleared before this check, so a swing that ends after the fight doesn't keep the
	// hero from attacking in the next.
	if (!m_battleController->battlePlaying()) return;
	SoundManager::instance().PlaySolo(m_attackSound);
	m_battleController->enemy()->takeDamage(m_power.m_dps, BattleEnemy::Blow::Hero);
	if (!energyFull()) addToEnergy(6, 12);
}

void BattleCat::setDoubleAttack(bool on) {
	// The interval falls from 0.8 to 0.4 seconds, and the animation runs twice as fast to keep up.
	attackInterval = on ? C_ATTACKINTERVAL / 2 : C_ATTACKINTERVAL;
	m_battleAnimator->setSpeed(on ? 2 : 1);
	on ? m_potionParticle->play() : m_potionParticle->stop();
}

// The whip.

// Each miss makes the next roll likelier.
bool BattleCat::rollWarlord() {
	// With no tickets a roll can't hit. Misses raise them to 2, 4, 6 and so on, and a hit takes
	// them back to 0.
	const bool hits = Random::shared().range(0, 100) < warlordExtraTickets;
	warlordExtraTickets = hits ? 0 : warlordExtraTickets + 2;
	return hits;
}

void BattleCat::startWhip() {
	m_isWhipping = true;
	m_warlordEffect->play();
	m_battleAnimator->setTrigger("Warlord");
}

void BattleCat::warlordWhip() {
	m_isWhipping = false;
	std::vector<Ref<BattleCat>> others = m_battleController->party();
	// A hero in the midst of an ultimate is passed over, as another would merely join its queue.
	std::erase_if(others, [this](const Ref<BattleCat>& hero) { return hero.get() == this || hero->usingUlt; });
	if (others.empty()) return;
	const Ref<BattleCat> spurred = Random::shared().pick(others);
	SoundManager::instance().Play(m_whipSound);
	spurred->m_warlordWhip->play();
	spurred->useUlt(true);
}

// Energy and the ultimate.

void BattleCat::addToEnergy(float min, float max) {
	float amount = Random::shared().range(min, max) * m_power.energyFactor();
	// Before the test for a loss, so that a hero in the lesson doesn't flinch either: -5 becomes
	// 0, and 5 becomes 10.
	if (m_portrait->isUltTutorial()) amount = std::max(0.f, 2 * amount);
	if (amount < 0) flinch();
	setEnergy(energy + amount);
}

void BattleCat::setEnergy(float value) {
	const bool wasFull = energyFull();
	energy = std::clamp(value, 0.f, fullEnergy);
	// The sound marks the step to full, and isn't repeated while the energy stays there.
	if (energyFull() && !wasFull) SoundManager::instance().Play(m_ultReadySound);
	m_portrait->updateEnergyBar(energy / fullEnergy);
}

void BattleCat::flinch() {
	stagger();
	// The stagger remains for players who hide flashing images; the red blink is left out.
	if (Player::instance().m_hideFlashingImages) return;
	const auto blink = [this](Ref<Graphic> part) {
		if (part) start(ZevUtil::colorLerpPingPong(part, Color::white, {1, 0.3f, 0.3f, 1}, 0.15f));
	};
	for (const Ref<SpriteRenderer>& limb : m_cat->currentState->limbs.getAllLimbs()) blink(limb);
	blink(m_portrait->m_face);
}

void BattleCat::useUlt(bool free) {
	if (m_battleController->hasEnded() || (!free && !energyFull())) return;
	// Paid before the queue is looked at, so an ultimate asked for during another costs its energy
	// now and runs free later.
	if (!free) setEnergy(0);
	if (usingUlt) {
		++m_ultQueue;
		return;
	}
	usingUlt = true;
	// The ultimate may cut off an attack or whip whose callback then never comes. A flag left
	// standing would hold the hero back for good.
	m_isStriking = m_isWhipping = false;
	PlayerStats::BattleStats& stats = Player::instance().stats().battle;
	++stats.ultUses;
	stats.addUsedBattleUltimate(m_cat->catType->m_ultimateID);
	playUlt();
}

void BattleCat::ultHitCallback() {
	usingUlt = false;
	// A strength of 200 does between 200 and 600.
	m_battleController->enemy()->delayedTakeDamage(m_power.m_ultDmg * Random::shared().range(1.f, 3.f),
	                                               m_ultimate->m_damageTimers);
}
