#pragma once

#include "engine/animate/Animator.h"
#include "engine/base/Curve.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "goals/daily/DailyQuest.h"

class LevelupRewardImage;
class RowList;

// The box that pays the day's final quest: all that it may hold is laid out, flies in and is shaken, and one prize
// comes out. The quest counts as claimed once the prize is taken.
class DailyRoulette : public Window {
public:
	struct DailyRouletteReward {
		int chance = 0; // a weight
		Reward reward;

		FIELDS(DailyRouletteReward, chance, reward)
	};

	using Window::Show;
	void Show(Ref<OngoingDailyQuest> lastQuest);
	// A tap: fills the box, opens it, takes the prize.
	void Advance();
	// Before the box is filled it can be put off; after that it leads on to the prize, so that nobody misses that.
	void Leave();

private:
	enum class Step { LaidOut, Busy, Shuffled, Revealed };

	Task fillBoxRoutine();
	Task rewardFlyRoutine(Ref<Object> reward);
	Task openBox();
	void claimPrize();

	std::vector<DailyRouletteReward> m_rewards;
	Ref<RowList> m_rewardImages;
	Ref<LevelupRewardImage> m_prizeRewardImage;
	Ref<Object> m_rewardTargetPos;
	Ref<Animator> m_animator;
	Ref<Label> m_hint;
	float m_flightSeconds = 0.45f;
	Curve lerpCurveX, lerpCurveY, lerpCurveScale; // over a flight, from 0 to 1
	Ref<Sound> m_itemInBoxSound, m_claimSound;

	Ref<OngoingDailyQuest> m_lastQuest;
	Reward m_prizeReward;
	Step m_step = Step::LaidOut;

	FIELDS(DailyRoulette, m_rewards, m_rewardImages, m_prizeRewardImage, m_rewardTargetPos, m_animator, m_hint,
	       m_flightSeconds, lerpCurveX, lerpCurveY, lerpCurveScale, m_itemInBoxSound, m_claimSound)
	OPERATIONS(DailyRoulette, Advance, Leave)
};
