#pragma once

#include "avatar/CustomizePart.h"
#include "core/rewards/Reward.h"
#include "engine/animate/Animator.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

// A closed box in front of the player: a tap on it opens it, the next one, anywhere, puts it away. Something to wear is
// first a picture of its kind, and then worn. Each gift gets a box of its own, from Lazy::another.
class GiftBox : public Window {
public:
	void openBox();
	// Whether the player has yet to see what is in the box in front of them.
	static bool holdsSecret();

protected:
	virtual void open() {}
	// Shows who wears what is in the box, in place of its picture. False for all other gifts.
	virtual bool tryOn() { return false; }
	virtual void Close() = 0;
	// Adds a thing to the box, which appears with the first. Without an amount only its picture is shown.
	void put(Ref<Sprite> sprite, float amount = 0);
	// The box is destroyed as soon as it has faded, and takes no taps meanwhile.
	void vanish();

	static Ref<Sprite> icon(const Reward& reward);
	static Ref<Sprite> iconOf(CustomizePart kind);

	Ref<Animator> m_boxAnimator;
	Ref<Button> m_button;
	Ref<Image> m_rewardImg; // of the last thing that was put in, with its amount below

private:
	Task BlockButton();
	Task HideSoon();

	bool m_isOpened = false, m_isTriedOn = false;

	FIELDS(GiftBox, m_boxAnimator, m_button, m_rewardImg)
	OPERATIONS(GiftBox, openBox)
};
