#pragma once

#include "engine/base/TimeSpan.h"
#include "engine/interface/Image.h"

class Animator;
class Formula;
class ProgressBar;

// The strip that tells how far the craft in the kettle has come.
class AlchemyCraftingManager : public Component {
public:
	// No formula is an empty kettle; no time left, a craft that is ready.
	void Show(const Formula* formula, TimeSpan timeLeft);

private:
	Ref<Image> m_rewardImage;
	Ref<ProgressBar> m_bar;
	Ref<Object> m_speedUpButton, m_goToButton;
	Ref<Animator> m_barAnimator;

	FIELDS(AlchemyCraftingManager, m_rewardImage, m_bar, m_speedUpButton, m_goToButton, m_barAnimator)
};
