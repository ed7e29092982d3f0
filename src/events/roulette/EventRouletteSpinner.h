#pragma once

#include "engine/animate/Animator.h"
#include "engine/base/Curve.h"
#include "frame/sound/Sound.h"

// Runs a marker over the roulette's prizes, slower and slower, until it rests on the one that was drawn.
class EventRouletteSpinner : public Component {
public:
	// The callback follows a run that reaches its end, and no other.
	void StartSpin(std::vector<Ref<Object>> rewardImages, int prize, Action<> finishCallback);
	// Both end the run at once.
	void MoveMarkerToPrize();
	void hideMarker();

private:
	Task PrizeSpin(Action<> finishCallback);
	void stopRun();
	void placeMarker(int index);

	Ref<Animator> m_prizeMarker;
	Curve m_timerCurve;      // the share of the wait that a step takes, over the run
	float m_waitTime = 0.5f; // in seconds
	Ref<Sound> m_stepSound, m_prizeSound;

	std::vector<Ref<Object>> m_rewardImages;
	int m_prizeIndex = 0;
	Ref<RunningTask> m_run;

	FIELDS(EventRouletteSpinner, m_prizeMarker, m_timerCurve, m_waitTime, m_stepSound, m_prizeSound)
};
