#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/sound/Sound.h"

// What the player was just given flies up from where it came, and is gone.
class FlyingReward : public Component {
public:
	void Show(Ref<Sprite> sprite, int amount);
	void Show(Ref<Sprite> sprite);
	void Show(int amount);
	void Show();

private:
	// A flight ends with the screen it is on, or it would hang there when that is shown again.
	void disabled() override { object()->setActive(false); }
	Task FlyUp();

	Ref<Image> m_img;
	Ref<Label> m_text;  // may be unset
	Ref<Sound> m_sound; // unset where whoever gives it plays one

	FIELDS(FlyingReward, m_img, m_text, m_sound)
};
