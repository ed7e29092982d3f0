#pragma once

#include "frame/tweens/AnchoredMoveTween.h"

// What lies over the main hall: the bar with all that the player has, and the buttons that lead on. Screens that take
// its place hide it while they are open.
class MainUI : public Component {
public:
	// That of the hall.
	static inline Ref<MainUI> instance;

	void Show();
	void Hide();

private:
	void created() override;

	std::vector<Ref<AnchoredMoveTween>> m_moveTweens; // from out of sight to their places

	FIELDS(MainUI, m_moveTweens)
	OPERATIONS(MainUI, Show, Hide)
};
