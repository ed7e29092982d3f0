/*
 * Draws a target in the hall and walks a figure to it. SetDestination() has to come first, as it
 * sets the target and DisReached; Moving() then takes one step a frame until DisReached is true.
 */
#include "heroes/life/StateGoTo.h"

#include "engine/base/Random.h"
#include "hall/MainHall.h"

namespace {
bool isInLowerArea(const MainHall& hall, Vec2 place) { return place.y < hall.lowerMaxY; }
} // namespace

namespace FSM {
Vec2 StateGoTo::alongTheRow(const MainHall& hall, Vec2 from) {
	return {isInLowerArea(hall, from) ? hall.RandLowerXPos() : hall.RandXPos(), from.y};
}

Vec2 StateGoTo::anySpot(const MainHall& hall, Vec2 from) {
	const float x = alongTheRow(hall, from).x;
	// Beyond the upper area's sides there is just the lower one, so the height is drawn there.
	return {x, x < hall.minX || x > hall.maxX ? hall.RandLowerYPos() : hall.RandYPos()};
}

Vec2 StateGoTo::farEdge(const MainHall& hall, Vec2 from) {
	// With sides at -10 and 10 the border is 0: a figure at 3 goes left, to an x between -10 and
	// -8.5.
	const bool goesLeft = from.x >= std::abs(hall.maxX) - std::abs(hall.minX);
	const float edge =
	    isInLowerArea(hall, from) ? (goesLeft ? hall.lowerMinX : hall.lowerMaxX) : (goesLeft ? hall.minX : hall.maxX);
	return {edge * Random::shared().range(0.85f, 1.0f), from.y};
}

void StateGoTo::SetDestination(MainHall& hall, Ref<Object> figure, Destination draw) {
	const Vec2 here = figure->localPosition().xy();
	const Vec2 point = hall.m_elbowRoom.placeToGo(figure, [&] { return draw(hall, here); });
	target = {point.x, std::max(point.y, hall.minY)};
	DisReached = target == here;
}

void StateGoTo::Moving(Object& figure, float speed) {
	const Vec2 place = figure.localPosition().xy(), way = target - place;
	const float step = speed * static_cast<float>(Time::frame());
	// A step that would overshoot ends on the target itself, and a way of length 0 doesn't get to
	// the division below.
	DisReached = way.length() <= step;
	if (DisReached) return figure.setLocalPosition(target);

	figure.setLocalPosition(place + way * (step / way.length()));
	const Vec3 scale = figure.localScale(); // a figure looks left until it is mirrored
	figure.setLocalScale({way.x < 0 ? std::abs(scale.x) : -std::abs(scale.x), scale.y, scale.z});
}
} // namespace FSM
