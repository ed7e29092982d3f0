#include "hall/buildings/FortressUpgrades.h"

#include "core/Player.h"
#include "core/settings/AtLevel.h"
#include "engine/animate/Animator.h"
#include "frame/screens/ScreenStack.h"
#include "frame/sound/SoundManager.h"
#include "hall/MainHall.h"
#include "hall/TouchScroll.h"

LISTED(FortressUpgrades)

void FortressUpgrades::started() { Player::bind(this, &FortressUpgrades::bindToPlayer); }

void FortressUpgrades::bindToPlayer() {
	stopTasks();
	Player::instance().garrison.OnUpgraded.add(this, &FortressUpgrades::GarrisonUpgraded);
	build();
}

void FortressUpgrades::GarrisonUpgraded() {
	if (currentLevel >= Player::instance().garrison.SleepHallLevel()) return;
	stopTasks();
	start(growInSight());
}

// It was bought in the shop, behind which nobody would see it.
Task FortressUpgrades::growInSight() {
	co_await until([] { return ScreenStack::instance().isBaseOnTop(); });
	build();
	SoundManager::instance().Play(upgradeSound);
	find<Animator>()->setTrigger("Grow");
	if (const Ref<TouchScroll> yard = object()->findAbove<TouchScroll>()) yard->reveal(object());
	if (MainHall::instance) MainHall::instance->cheer();
}

void FortressUpgrades::build() {
	currentLevel = Player::instance().garrison.SleepHallLevel();
	destroy(fortress);
	fortress = copy(atLevel(upgradeObjects, currentLevel), m_ground);
	m_button->setGraphic(fortress->child(0)->find<Image>());
}
