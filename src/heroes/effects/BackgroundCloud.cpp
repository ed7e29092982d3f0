/*
 * Moves its object towards the end point by speed times frame time, and puts it back at the start
 * in the update after it arrives.
 */
#include "heroes/effects/BackgroundCloud.h"

#include "engine/scene/Object.h"

LISTED(BackgroundCloud)

void BackgroundCloud::update() {
	const Vec3 place = object()->localPosition();
	const float step = m_speed * static_cast<float>(Time::frame());
	// The clamp lands exactly on the end point once that is within a step, which the equality test
	// needs: from 0.5 with step 1 and end 0, x becomes 0. The speed must not be negative, or the
	// bounds would be reversed.
	const float x = place.x == m_endPoint ? m_startPoint : std::clamp(m_endPoint, place.x - step, place.x + step);
	object()->setLocalPosition({x, place.y});
}
