/*
 * Records a button's arrival and its first press as completed popup tutorials of the player, and
 * derives from them whether it is shown and sparkles. The arrive and pressed methods write these
 * records; the others read them.
 */
#include "hall/screen/LevelArrival.h"

#include "core/Player.h"
#include "engine/interface/Button.h"
#include "hall/screen/Drawer.h"

LISTED(LevelArrival)

namespace {
bool hasRead(const std::string& popupTutorial) {
	return Player::instance().tutManager.HasCompletedPopupTutorial(popupTutorial);
}
} // namespace

void LevelArrival::arrive() {
	Player::instance().tutManager.AddCompletedPopupTutorial(arrivedId());
	refresh();
}

bool LevelArrival::hasArrived() const {
	// Players without the oneByOne record have everything once the tutorial is over; the others
	// wait for arrive.
	return !Player::instance().tutManager.m_isTutorial && (!hasRead(oneByOne) || hasRead(arrivedId()));
}

bool LevelArrival::isDue() const { return Player::instance().garrison.Level() >= m_level && leadsSomewhere(); }

bool LevelArrival::isUntried() const {
	return hasRead(oneByOne) && hasRead(arrivedId()) && !hasRead(pressedId()) && leadsSomewhere();
}

bool LevelArrival::leadsSomewhere() const { return !m_drawer || !m_drawer->isEmpty(); }

void LevelArrival::created() {
	Player::bind(this, &LevelArrival::bindToPlayer);
	find<Button>()->OnClick.add(this, &LevelArrival::pressed);
}

void LevelArrival::bindToPlayer() {
	Player::instance().tutManager.OnTutorialComplete.add(this, &LevelArrival::refresh);
	refresh();
}

void LevelArrival::refresh() {
	// With a drawer, visibility is not decided here: Drawer::refresh shows a handle by what lies
	// inside.
	if (!m_drawer) object()->setActive(hasArrived());
	sparkle();
}

void LevelArrival::sparkle() { m_sparkles->setActive(hasRead(oneByOne) && !hasRead(pressedId())); }

void LevelArrival::pressed() {
	Player::instance().tutManager.AddCompletedPopupTutorial(pressedId());
	sparkle();
	// Raised after the press is recorded, so listeners already find isUntried false.
	OnPressed();
}
