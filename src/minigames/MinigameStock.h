#pragma once

#include "engine/interface/Image.h"
#include "frame/sound/Sound.h"
#include "frame/widgets/CountdownLabel.h"
#include "rewards/FlyingReward.h"

// The potions and gems that the minigames can still pay, as two rows of pictures, and when the potions come back.
// While the player has no room for a potion, none is paid, and the heading says so.
class MinigameStock : public Component {
public:
	// One that was just paid stays in its row for so many seconds, and then flies off.
	Task HandOverPotion(double delay);
	Task HandOverGem(double delay);

private:
	struct Row {
		std::vector<Ref<Image>> pictures;
		Ref<Sound> sound;
		int leaving = 0; // paid, but still shown

		FIELDS(Row, pictures, sound)
	};

	void enabled() override;
	void timerTick();
	void draw(const Row& row, int available) const;
	Task HandOver(Row& row, int available, double delay);

	Row m_potions, m_gems;
	Color m_blackColor; // of what is gone
	Ref<Label> m_heading;
	Ref<CountdownLabel> m_refillTime;
	Ref<FlyingReward> m_flyingReward;

	FIELDS(MinigameStock, m_potions, m_gems, m_blackColor, m_heading, m_refillTime, m_flyingReward)
};
