#pragma once

#include "engine/interface/Button.h"

// Keeps a button grey below a garrison level; a tap meanwhile only says when it opens. Once open, it sparkles for a
// player who has never finished a minigame.
class LevelGateObject : public Component {
public:
	// "Unlocks at level 5", over whatever the player looks at.
	static void tellUnlockLevel(int level);

	void FakeButtonClick() { tellUnlockLevel(m_reqLevel); }
	void HideUnlockEffect();

private:
	void started() override;
	void bindToPlayer();
	void LevelCheck();

	int m_reqLevel = 1;
	Ref<Button> m_button;
	Ref<Object> m_fakeButton; // lies over the button while that is locked
	std::vector<Ref<Image>> m_images;
	Ref<Object> m_unlockEffect;

	bool m_played = true;

	FIELDS(LevelGateObject, m_reqLevel, m_button, m_fakeButton, m_images, m_unlockEffect)
	OPERATIONS(LevelGateObject, FakeButtonClick, HideUnlockEffect)
};
