/*
 * Holds what all tweens share: starting a motion, stopping it, running it back and calling back.
 * Play() needs m_tween to be set already.
 */
#include "frame/tweens/Tween.h"

LISTED(Tween)

void Tween::created() {
	if (m_playOnAwake) Play();
}

void Tween::enabled() {
	if (m_playOnEnable) Play();
}

void Tween::Play() {
	m_isPlaying = true;
	m_tween->setLoops(m_loop);
	m_tween->setKept(m_isRewindable);
	m_tween->setCompleted({this, &Tween::DoPlayCallback});
	// A curve of fewer than two keys leaves the motion's own ease in place.
	if (m_ease.keys().size() >= 2) m_tween->setEase(m_ease);
}

void Tween::Rewind() {
	if (m_tween) start(CoRewind(m_tween));
}

Task Tween::CoRewind(Ref<Motion> tween) {
	m_isPlaying = false;
	tween->rewind();
	co_await until([tween] { return !tween || tween->isAtStart(); });
	if (!tween) co_return; // stopped on the way
	tween->stop();
	DoRewindCallback();
}

void Tween::Stop() {
	m_isPlaying = false;
	if (m_tween) m_tween->stop();
}

void Tween::DoPlayCallback() {
	// Cleared before the callbacks, so that one of them can play the tween again.
	m_isPlaying = false;
	m_playCallback();
	OnPlayCallback();
}

void Tween::DoRewindCallback() {
	m_rewindCallback();
	OnRewindCallback();
}
