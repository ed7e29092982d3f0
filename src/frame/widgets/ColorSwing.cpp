/*
 * Works out the colour from the game clock alone, so swings keep step with each other.
 */
#include "frame/widgets/ColorSwing.h"

#include "engine/scene/Time.h"

#include <cmath>

LISTED(ColorSwing)

Color ColorSwing::color() const {
	// At 0.5 seconds this gives 0.5, at 1 second 1, and at 1.5 seconds 0.5 again.
	const double way = 1 - std::abs(std::fmod(Time::now(), 2) - 1);
	return lerp(m_colorA, m_colorB, static_cast<float>(way));
}
