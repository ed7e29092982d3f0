#pragma once

#include "frame/tweens/Tween.h"

#include "engine/base/Color.h"

// A tween of one value, which each kind reads and writes in its own way. Flipped, it runs from the maximum to the
// minimum.
template<class Value> class TweenBetween : public Tween {
public:
	void Play() override {
		if (!IsPlaying()) Run(m_minVal, m_maxVal, m_duration);
	}
	void SetToMinVal() override { Apply(m_minVal); }
	void SetToMaxVal() override { Apply(m_maxVal); }

protected:
	explicit TweenBetween(Value minVal = {}, Value maxVal = {}) : m_minVal(minVal), m_maxVal(maxVal) {}

	virtual void Apply(Value value) = 0;

	Value StartVal() const { return m_flipMinMax ? m_maxVal : m_minVal; }
	Value EndVal() const { return m_flipMinMax ? m_minVal : m_maxVal; }

	void PlayFlipped() {
		m_flipMinMax = true;
		Play();
		m_flipMinMax = false;
	}

	void Run(Value from, Value to, float duration) {
		if (m_tween) m_tween->stop(); // this run takes its place
		m_tween = Motion::begin(duration, {this, [this, from, to](float share) { Apply(lerp(from, to, share)); }});
		Tween::Play();
	}

	// The part of the whole way that lies between two values. Moves are measured as they are seen, without depth.
	float PartOfWay(Value from, Value to) const {
		const float whole = Distance(m_minVal, m_maxVal);
		return whole > 0 ? Distance(from, to) / whole : 0;
	}

	Value m_minVal, m_maxVal;
	bool m_flipMinMax = false;

private:
	static float Distance(Vec2 a, Vec2 b) { return (a - b).length(); }
	static float Distance(Vec3 a, Vec3 b) { return (a - b).xy().length(); }
	static float Distance(Color a, Color b) {
		return std::hypot(std::hypot(a.r - b.r, a.g - b.g), a.b - b.b, a.a - b.a);
	}
};
