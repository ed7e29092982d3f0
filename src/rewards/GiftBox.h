#pragma once

#include "core/rewards/Reward.h"
#include "engine/animate/Animator.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

// A closed box in front of the player: a tap opens it, the next one puts it away. Each gift gets a box of its own,
// from Lazy::another.
class GiftBox : public Window {
public:
	void openBox();
	// Whether the player has yet to see what is in the box in front of them.
	static bool holdsSecret();

protected:
	virtual void open() {}
	virtual void Close() = 0;
	// Adds a thing to the box, which appears with the first. Without an amount only its picture is shown.
	void put(Ref<Sprite> sprite, float amount = 0);
	// For what the player knows already: no tap is needed, though one may be quicker.
	Task openOnLanding();
	// The box is destroyed as soon as it has faded, and takes no taps meanwhile.
	void vanish();

	static Ref<Sprite> icon(const Reward& reward);

	Ref<Animator> m_boxAnimator;
	Ref<Button> m_button;
	Ref<Image> m_rewardImg; // of the last thing that was put in, with its amount below

private:
	Task BlockButton();
	Task HideSoon();

	bool m_isOpened = false;

	FIELDS(GiftBox, m_boxAnimator, m_button, m_rewardImg)
	OPERATIONS(GiftBox, openBox)
};
