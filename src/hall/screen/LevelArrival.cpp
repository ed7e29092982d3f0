#include "hall/screen/LevelArrival.h"

#include "core/Player.h"
#include "engine/interface/Button.h"

LISTED(LevelArrival)

namespace {
bool getsButtonsByLevels() { return Player::instance().tutManager.HasCompletedPopupTutorial(LevelArrival::byLevels); }

bool isWaitingFor(int level) { return getsButtonsByLevels() && Player::instance().garrison.Level() < level; }
} // namespace

bool LevelArrival::isFirstEvening() { return isWaitingFor(s_lastLevel); }

bool LevelArrival::hasArrived() const { return !Player::instance().tutManager.m_isTutorial && !isWaitingFor(m_level); }

void LevelArrival::created() {
	Player::bind(this, &LevelArrival::bindToPlayer);
	find<Button>()->OnClick.add(this, &LevelArrival::pressed);
}

void LevelArrival::bindToPlayer() {
	Player& player = Player::instance();
	player.garrison.OnLevelUp.add(this, &LevelArrival::refresh);
	player.tutManager.OnTutorialComplete.add(this, &LevelArrival::refresh);
	refresh();
}

void LevelArrival::refresh() {
	if (!m_isHandle) object()->setActive(hasArrived());
	sparkle();
}

void LevelArrival::sparkle() {
	m_sparkles->setActive(getsButtonsByLevels() &&
	                      !Player::instance().tutManager.HasCompletedPopupTutorial(pressedId()));
}

void LevelArrival::pressed() {
	Player::instance().tutManager.AddCompletedPopupTutorial(pressedId());
	sparkle();
}
