#pragma once

#include "frame/screens/Window.h"
#include "frame/tweens/AnchoredMoveTween.h"

// What lies over the main hall: the bar with all that the player has, and the buttons that lead on. It slides away
// while a window is open that takes its place.
class MainUI : public Window {
	void created() override;
	void followStack();

	std::vector<Ref<AnchoredMoveTween>> m_moveTweens; // from out of sight to their places
	bool m_isAway = false;

	FIELDS(MainUI, m_moveTweens)
};
