#pragma once

#include "engine/animate/Motion.h"
#include "engine/scene/Object.h"

// Runs something from one value to another when it is played, and tells when it is there.
class Tween : public Component {
public:
	// Sets up and starts the motion, which each kind of tween has made before it calls this.
	virtual void Play();
	// Runs back smoothly from where it is. Only a rewindable tween can do so once it has ended.
	virtual void Rewind();
	// Leaves everything as it is; nobody is told.
	virtual void Stop();
	virtual void SetPlayCallback(Action<> callback) { m_playCallback = std::move(callback); }
	virtual void SetRewindCallback(Action<> callback) { m_rewindCallback = std::move(callback); }
	virtual void DoPlayCallback();
	virtual void DoRewindCallback();
	// Jump to an end without a motion.
	virtual void SetToMinVal() = 0;
	virtual void SetToMaxVal() = 0;

	bool IsPlaying() const { return m_isPlaying; }
	Ref<Motion> GetTween() const { return m_tween; }

	Event<> OnPlayCallback, OnRewindCallback;

protected:
	void created() override;
	void enabled() override;
	void destroyed() override { Stop(); }

	float m_duration = 1;
	Ref<Motion> m_tween;

private:
	Task CoRewind(Ref<Motion> tween);

	int m_loop = 1;
	Curve m_ease = Curve::linear();
	bool m_playOnEnable = false, m_playOnAwake = false;
	bool m_isRewindable = false;

	bool m_isPlaying = false;
	Action<> m_playCallback, m_rewindCallback;

	FIELDS(Tween, m_duration, m_loop, m_ease, m_playOnEnable, m_playOnAwake, m_isRewindable)
	OPERATIONS(Tween, Play, Rewind, Stop, SetToMinVal, SetToMaxVal)
};
