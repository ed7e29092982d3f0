#pragma once

#include "engine/interface/Label.h"

class EffectPool;
class ProgressBar;

// The health of the enemy who is being fought, from which each blow knocks a piece, and how far the wave has come.
class EnemyHealthBar : public Component {
public:
	// For a new enemy the bar fills up from nothing.
	void fillBar(float health, float maximum);
	Event<> OnFilled;
	void updateHealthBar(float health);
	void updateWaveBar(int wave, int waves);

private:
	Task fillBarRoutine();
	void draw() const;
	float widthOf(float health) const;

	Ref<Object> m_bar; // its parent is as wide as full health
	Ref<Label> m_healthText;
	Ref<EffectPool> m_deadHealth;
	Ref<ProgressBar> m_waveBar;
	Ref<Object> m_bossMarker;

	float m_health = 0, m_maximum = 1, m_filled = 0;

	FIELDS(EnemyHealthBar, m_bar, m_healthText, m_deadHealth, m_waveBar, m_bossMarker)
};
