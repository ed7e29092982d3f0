/*
 * Sets the quest board's picture for its level, once when the player is bound and again on each
 * garrison upgrade. An upgrade of something else just sets the same picture again.
 */
#include "hall/buildings/QuestBoardUpgrades.h"

#include "core/Player.h"
#include "core/settings/AtLevel.h"

LISTED(QuestBoardUpgrades)

void QuestBoardUpgrades::started() { Player::bind(this, &QuestBoardUpgrades::bindToPlayer); }

void QuestBoardUpgrades::bindToPlayer() {
	Player::instance().garrison.OnUpgraded.add(this, &QuestBoardUpgrades::QuestBoardUpgraded);
	QuestBoardUpgraded();
}

void QuestBoardUpgrades::QuestBoardUpgraded() {
	questboardImage->setSprite(atLevel(questboardUpgradeSprites, Player::instance().garrison.QuestBoardLevel()));
	questboardImage->setNativeSize();
}
