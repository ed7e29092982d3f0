#pragma once

#include "engine/interface/Raycaster.h"
#include "frame/screens/Window.h"
#include "frame/tweens/AnchoredMoveTween.h"

// What lies over the main hall: the garrison's level, the buttons that lead on, and the marks on those behind which
// something waits. It slides away while a window is open that takes its place.
class MainUI : public Window {
public:
	// The main screen of the open scene; empty outside of the hall.
	static inline Ref<MainUI> instance;

	// Sets all marks anew. The screen does so itself when the treasury changes and when a window has closed.
	void checkPrompts();

	void claimLevels();

private:
	void created() override;
	void addPromptListeners();
	void followStack();

	std::vector<Ref<AnchoredMoveTween>> m_moveTweens; // from out of sight to their places
	Ref<Raycaster> m_mainHallRaycaster;
	Ref<Object> m_iceboxPrompt, m_boxesPrompt, m_upgradesPrompt, m_freeOutfitPrompt, m_playerCatPrompts;
	Ref<Object> m_levelUpButton; // while a level's rewards wait

	bool m_isAway = false;

	FIELDS(MainUI, m_moveTweens, m_mainHallRaycaster, m_iceboxPrompt, m_boxesPrompt, m_upgradesPrompt,
	       m_freeOutfitPrompt, m_playerCatPrompts, m_levelUpButton)
	OPERATIONS(MainUI, claimLevels)
};
