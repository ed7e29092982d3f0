#pragma once

#include "engine/interface/Image.h"

// The picture of the quest board in the yard, which grows with the board's level.
class QuestBoardUpgrades : public Component {
	void started() override;
	void bindToPlayer();
	void QuestBoardUpgraded();

	Ref<Image> questboardImage;
	std::vector<Ref<Sprite>> questboardUpgradeSprites; // by level

	FIELDS(QuestBoardUpgrades, questboardImage, questboardUpgradeSprites)
};
