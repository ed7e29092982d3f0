/*
 * Turns the battle's three items into effects on the heroes and the enemy. A request passes
 * canUse, then either starts the lance as a task, which pays on landing, or pays at once and sets
 * off the potion or a ballista. Timer ticks run the potion down, while a ballista keeps its own
 * time and sends its shots back as automatic taps. The battle's end calls stopAll, which cuts
 * potion and ballistas short.
 */
#include "battle/BattleItemsManager.h"

#include "battle/BattleEnemy.h"
#include "battle/BattleSceneController.h"
#include "battle/heroes/BattleCat.h"
#include "battle/items/BattleItemBallista.h"
#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "frame/sound/SoundManager.h"
#include "quests/QuestSettings.h"

LISTED(BattleItemsManager)

namespace {
constexpr int itemSeconds = 60;

bool isInLessons() { return Player::instance().tutManager.m_isTutorial; }
} // namespace

void BattleItemsManager::started() { ExternalTimer::OnTimerTick.add(this, &BattleItemsManager::tick); }

bool BattleItemsManager::isFree(AlchemyCraftables item) const {
	return item == AlchemyCraftables::AutoTap_Battle && isInLessons();
}

bool BattleItemsManager::canUse(AlchemyCraftables item) const {
	if (m_battleController->hasEnded() || (item == AlchemyCraftables::InstantDamage_Battle && m_lance)) return false;
	// Nothing is taken out of m_ballistas, so a free ballista that has finished still bars a
	// second one.
	return isFree(item) ? m_ballistas.empty() : ZevUtil::getCraftable(item) > 0;
}

void BattleItemsManager::use(AlchemyCraftables item) {
	if (!canUse(item)) return;
	if (item == AlchemyCraftables::InstantDamage_Battle) {
		m_lance = start(ThrowLance());
		return;
	}
	spend(item);
	item == AlchemyCraftables::AutoTap_Battle ? activateAutoTap() : activateCatDamagePotion();
}

void BattleItemsManager::spend(AlchemyCraftables item) const {
	if (!isFree(item)) ZevUtil::setCraftable(item, -1);
	onBattleItemUsed(item);
	Player::Save(false);
}

float BattleItemsManager::timeLeft(AlchemyCraftables item) const {
	int left = 0;
	if (item == AlchemyCraftables::CatSpeed_Battle_Potion) left = potionLife;
	if (item == AlchemyCraftables::AutoTap_Battle && !m_ballistas.empty() && m_ballistas.back())
		left = m_ballistas.back()->secondsLeft();
	return static_cast<float>(left) / itemSeconds;
}

void BattleItemsManager::stopAll() {
	potionLife = 0;
	setDoubleAttack(false);
	for (const Ref<BattleItemBallista>& ballista : m_ballistas) {
		if (ballista) ballista->stop();
	}
}

void BattleItemsManager::activateCatDamagePotion() {
	potionLife += itemSeconds;
	setDoubleAttack(true);
	SoundManager::instance().Play(m_potionSound);
}

void BattleItemsManager::tick() {
	// The first test keeps an idle counter at 0, so the pace is reset just once, on the tick from
	// 1 to 0.
	if (potionLife > 0 && --potionLife == 0) setDoubleAttack(false);
}

void BattleItemsManager::setDoubleAttack(bool on) const {
	for (const Ref<BattleCat>& hero : m_battleController->party()) hero->setDoubleAttack(on);
}

void BattleItemsManager::activateAutoTap() {
	// Chosen before the new ballista joins the list: with two places, the third one gets 2 % 2 = 0
	// and stands at the first place again. At least one place must be set.
	const Ref<Object> place = m_ballistaPlaces[m_ballistas.size() % m_ballistaPlaces.size()];
	const Ref<BattleItemBallista> ballista = m_ballistas.emplace_back(copy(ballistaPrefab, place));
	ballista->shootAt(m_battleEnemy->target(), itemSeconds, {this, [this] { m_battleController->playerTap(true); }});
}

Task BattleItemsManager::ThrowLance() {
	destroy(copy(spearPrefab, m_battleEnemy->target()), 5);
	co_await seconds(1.2);
	// The battle can end during the flight, and then the lance isn't paid for.
	if (m_battleController->hasEnded()) co_return;
	spend(AlchemyCraftables::InstantDamage_Battle);
	const bool isBoss = m_battleController->terms().isBoss;
	// Health is read after the wait, so an enemy brought from 80 to 50 meanwhile takes 50.
	const float damage = isBoss ? QuestSettings::instance().m_lanceDamage : m_battleEnemy->currentHP();
	m_battleEnemy->takeDamage(damage, BattleEnemy::Blow::Heavy);
}
