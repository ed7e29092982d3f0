#pragma once

#include "goals/calendar/CatBox.h"
#include "rewards/GiftBox.h"

// The calendar's gift of which nobody knows what it holds. Once it was opened and put away, the calendar gives the
// reward.
class MysteryBox : public GiftBox {
public:
	void init(Action<Reward, CatBox> callback, const Reward& reward);

private:
	void Close() override;

	Action<Reward, CatBox> m_callback;
	Reward m_reward;

	FIELDS(MysteryBox)
};
