#pragma once

#include "engine/scene/Object.h"

class MainHall;

namespace FSM {
// Takes a figure to a place in the hall, a step in each frame. The hall has two areas to walk in: an upper one, and a
// lower one that is wider. All places are in the hall's own units.
class StateGoTo {
public:
	// A way to draw a place by chance, as the next three are.
	using Destination = Vec2 (*)(const MainHall& hall, Vec2 from);
	// Somewhere left or right of a place.
	static Vec2 alongTheRow(const MainHall& hall, Vec2 from);
	// Anywhere that a straight walk from a place can reach.
	static Vec2 anySpot(const MainHall& hall, Vec2 from);
	// Almost the end of the area, on the side that is further away.
	static Vec2 farEdge(const MainHall& hall, Vec2 from);

	// To a place of that kind where the figure will have room. Where there is none, it has already arrived.
	void SetDestination(MainHall& hall, Ref<Object> figure, Destination draw);
	// One step, facing the way it goes.
	void Moving(Object& figure, float speed);

	bool DisReached = false;

private:
	Vec2 target;
};
} // namespace FSM
