#pragma once

#include "engine/base/DateTime.h"
#include "engine/scene/Object.h"

class CountdownLabel;
class WeeklyRewardChest;

// A chest that can be opened once a day, for one reward by chance.
class DailyMultiplayerChest : public Component {
public:
	static bool isAvailable();
	void OpenChest();

private:
	static DateTime nextOpening();
	void enabled() override;
	void TimerTick();

	Ref<WeeklyRewardChest> m_rewardChest;
	Ref<Object> m_invitation; // with the button
	Ref<CountdownLabel> m_countdownText;

	FIELDS(DailyMultiplayerChest, m_rewardChest, m_invitation, m_countdownText)
	OPERATIONS(DailyMultiplayerChest, OpenChest)
};
