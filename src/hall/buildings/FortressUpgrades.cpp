/*
 * Keeps a copy of the object for the sleep hall's level standing on the ground, and replaces it
 * when that level rises. The first build is silent, while later ones come with a sound and a
 * growing movement.
 */
#include "hall/buildings/FortressUpgrades.h"

#include "core/Player.h"
#include "core/settings/AtLevel.h"
#include "engine/animate/Animator.h"
#include "frame/sound/SoundManager.h"

LISTED(FortressUpgrades)

void FortressUpgrades::started() { Player::bind(this, &FortressUpgrades::bindToPlayer); }

void FortressUpgrades::bindToPlayer() {
	Player::instance().garrison.OnUpgraded.add(this, &FortressUpgrades::GarrisonUpgraded);
	build();
}

void FortressUpgrades::GarrisonUpgraded() {
	// OnUpgraded is not about the sleep hall alone, so an event that leaves its level as it was
	// ends here.
	if (currentLevel >= Player::instance().garrison.SleepHallLevel()) return;
	SoundManager::instance().Play(upgradeSound);
	build();
	find<Animator>()->setTrigger("Grow");
}

void FortressUpgrades::build() {
	currentLevel = Player::instance().garrison.SleepHallLevel();
	destroy(fortress);
	fortress = copy(atLevel(upgradeObjects, currentLevel), m_ground);
	m_button->setGraphic(fortress->child(0)->find<Image>());
}
