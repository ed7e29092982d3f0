#pragma once

#include "engine/interface/Button.h"
#include "frame/sound/Sound.h"

// The fortress in the yard, which grows with the sleep hall's level.
class FortressUpgrades : public Component {
	void started() override;
	void bindToPlayer();
	void GarrisonUpgraded();
	void build();

	std::vector<Ref<Object>> upgradeObjects; // by level; the first child of each holds the picture that is pressed
	Ref<Object> m_ground;                    // on which it stands
	Ref<Button> m_button;
	Ref<Sound> upgradeSound;

	Ref<Object> fortress;
	int currentLevel = 0;

	FIELDS(FortressUpgrades, upgradeObjects, m_ground, m_button, upgradeSound)
};
