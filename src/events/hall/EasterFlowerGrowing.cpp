/*
 * Feeds the player's eggs to a flower one call at a time and redraws it from the number fed. A
 * second component may raise one flower from a list when it starts. Both read the eggs from the
 * player's statistics, while the number fed is kept in the component.
 */
#include "events/hall/EasterFlowerGrowing.h"

#include "core/Player.h"
#include "engine/base/Random.h"
#include "frame/sound/SoundManager.h"

LISTED(EasterFlowerGrowing)
LISTED(EasterPollenating)

namespace {
constexpr int eggsToBloom = 10;

int eggsOwned() { return Player::instance().checkStats().events.easterEggs; }
} // namespace

void EasterFlowerGrowing::GrowFlower() {
	if (eggsOwned() <= 0 || m_eggsFed == eggsToBloom) return;
	PlayerStats::EventStats& feats = Player::instance().stats().events;
	--feats.easterEggs;
	// The tenth egg takes m_eggsFed from 9 to 10, and the test above then refuses more, so one
	// flower counts once in pollinated.
	const bool blooms = ++m_eggsFed == eggsToBloom;
	if (blooms) {
		++feats.pollinated;
		m_pollenEffect->play();
	}
	Player::Save(false);
	SoundManager::instance().Play(blooms ? m_bloomSound : m_growSound);
	show();
}

void EasterFlowerGrowing::show() {
	constexpr float firstHeight = 60, growth = 20;
	const bool isInBloom = m_eggsFed == eggsToBloom;
	// The height goes from 60 unfed to 60 + 20 * 10 = 260 in bloom.
	m_growingFlower->setSizeDelta(
	    {m_growingFlower->sizeDelta().x, firstHeight + growth * static_cast<float>(m_eggsFed)});
	m_bud->setActive(!isInBloom);
	m_bloom->setActive(isInBloom);
	m_hunger->setActive(!isInBloom);
	m_eggsText->setText(joined(eggsOwned()));
	m_flowerButton->setInteractable(!isInBloom && eggsOwned() > 0);
}

void EasterPollenating::started() {
	constexpr float chance = 0.2f;
	if (eggsOwned() > eggsToBloom && Random::shared().value() < chance)
		Random::shared().pick(m_listOfFlowers)->setActive(true);
}
