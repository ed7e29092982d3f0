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
	// What lies in it. Without an amount there is only the picture.
	void put(Ref<Sprite> sprite, float amount);
	// It goes as soon as it has vanished, and takes no taps meanwhile.
	void vanish();

	static Ref<Sprite> icon(const Reward& reward);
	// The whole part, which is what the player gets.
	static std::string amountText(float amount);

	Ref<Animator> m_boxAnimator;
	Ref<Button> m_button;
	Ref<Image> m_rewardImg;
	Ref<Label> m_rewardText;

private:
	Task BlockButton();

	bool opened = false;

	FIELDS(GiftBox, m_boxAnimator, m_button, m_rewardImg, m_rewardText)
	OPERATIONS(GiftBox, openBox)
};
