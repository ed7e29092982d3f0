/*
 * Turns snowballs into a snowman, one for each call of AddSnowball, and draws it from counts in
 * the player's statistics. In winter EventCheck redraws it at each tick, so snowballs gained
 * elsewhere show up too.
 */
#include "events/hall/SnowmanBuilder.h"

#include "core/Player.h"
#include "events/ZevrinEventManager.h"
#include "frame/sound/SoundManager.h"

LISTED(SnowmanBuilder)

namespace {
// Snowballs that each part of it takes, counted from the first.
constexpr int forBase = 20, forBody = 65;
} // namespace

void SnowmanBuilder::EventCheck() {
	const bool isWinter = ZevrinEventManager::isSeasonLive("Winter");
	m_touchArea->setActive(isWinter);
	if (isWinter) showProgress();
}

void SnowmanBuilder::AddSnowball() {
	PlayerStats::EventStats& feats = Player::instance().stats().events;
	if (feats.snowballs <= 0) return;
	--feats.snowballs;
	// The cap stops the count at 100, where the head appears.
	feats.snowmanProgress = std::min(feats.snowmanProgress + 1, forHead);
	Player::Save(false);
	m_buildEffect->play();
	SoundManager::instance().Play(m_sound);
	showProgress();
}

void SnowmanBuilder::showProgress() {
	const PlayerStats::EventStats& feats = Player::instance().checkStats().events;
	// The mound gives way to the base at 20, but the parts then add up: at 65 base and body both
	// show.
	m_snowMound->setActive(feats.snowmanProgress < forBase);
	m_snowmanBase->setActive(feats.snowmanProgress >= forBase);
	m_snowmanBody->setActive(feats.snowmanProgress >= forBody);
	m_snowmanHead->setActive(feats.snowmanProgress >= forHead);
	m_snowballsText->setText(joined(feats.snowballs));
	m_progressText->setText(joined(feats.snowmanProgress, "/", forHead));
}
