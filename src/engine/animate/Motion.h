#pragma once

#include "engine/base/Curve.h"
#include "engine/base/Event.h"

// A change that runs by itself, in game time, and says in each frame how far it has come: from 0 at its start to 1 at
// its end. A handle to it reads as empty once it is over.
class Motion final : public Referent {
public:
	// Says 0 at once. When the action's owner is gone, the motion is over.
	static Ref<Motion> begin(float seconds, Action<float> move);

	// It runs evenly unless it has an ease, a curve whose values stand for how far it has come.
	void setEase(Curve ease) { m_ease = std::move(ease); }
	// How often it runs, at least once; below 0, for ever.
	void setLoops(int loops) { m_loops = loops == 0 ? 1 : loops; }
	// It stays at its end, so that it can be rewound.
	void setKept(bool kept) { m_isKept = kept; }
	void setCompleted(Action<> completed) { m_completed = std::move(completed); }

	// Seconds in the current loop.
	float time() const { return m_time; }
	bool isAtStart() const { return m_time == 0; }
	// Runs back from where it is.
	void rewind() { m_pace = -1; }
	// It is over where it is, and nobody is told.
	void stop() { retire(); }

	std::string described() const override { return "a motion of " + m_move.described(); }

private:
	friend class Motions;
	Motion(float seconds, Action<float> move) : m_seconds(seconds), m_move(std::move(move)) {}
	void advance(float seconds);

	float m_seconds;
	Action<float> m_move;
	Curve m_ease = Curve::linear();
	int m_loops = 1;
	bool m_isKept = false;
	Action<> m_completed;
	float m_time = 0;
	float m_pace = 1; // 0 when it is at an end, -1 when it runs back
};
