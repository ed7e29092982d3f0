#pragma once

#include "engine/base/Curve.h"
#include "engine/scene/Component.h"

class PercentBar;

// A chart whose bars grow to their values. Before it is filled, hidePercentBar() empties it; showPercentBar() then
// shows what it was filled with.
class PercentBarParent : public Component {
public:
	// The percentage runs from 0 to 1, and is -1 for a bar that isn't to be seen.
	void setPercent(float percent, float collectedStat, int index);
	void setVisabilityForBar(int index, bool visible);
	void showPercentBar();
	void hidePercentBar();

private:
	Task raise(Ref<Object> bar, float height);

	std::vector<Ref<PercentBar>> m_bars;
	float m_height = -1; // of a full bar; -1 until it is measured
	Curve amountChangeSpeed;
	float amountChangeDuration = 0.4f; // seconds

	FIELDS(PercentBarParent, m_bars, m_height, amountChangeSpeed, amountChangeDuration)
};
