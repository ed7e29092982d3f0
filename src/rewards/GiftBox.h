#pragma once

#include "core/rewards/Reward.h"
#include "engine/animate/Animator.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"

// A closed box in front of the player: a tap opens it, the next one puts it away.
class GiftBox : public Component {
public:
	void openBox();

protected:
	virtual void open() {}
	virtual void Close() = 0;
	// One more thing that lies in it. Without an amount there is only the picture.
	void put(Ref<Sprite> sprite, float amount = 0);
	// It goes as soon as it has vanished, and takes no taps meanwhile.
	void vanish();

	static Ref<Sprite> icon(const Reward& reward);

	Ref<Animator> m_boxAnimator;
	Ref<Button> m_button;
	Ref<Image> m_rewardImg; // of the last thing that was put in, with its amount below

private:
	Task BlockButton();

	bool opened = false;

	FIELDS(GiftBox, m_boxAnimator, m_button, m_rewardImg)
	OPERATIONS(GiftBox, openBox)
};
