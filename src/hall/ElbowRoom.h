#pragma once

#include "engine/scene/Object.h"

#include <functional>

class MainHall;

// Keeps the figures of a hall from standing on one another, in front of the buildings' names and behind buttons. Places
// are still drawn by chance, but several at a time, and the one that hides least is taken. All places are in the hall's
// own units.
class ElbowRoom {
public:
	explicit ElbowRoom(const MainHall& hall) : m_hall(hall) {}

	// Anywhere in the yard, and rather where the player sees all of the figure.
	Vec2 placeToAppear(Ref<Object> figure);
	// One of the places that `draw` gives, or where the figure is, if they are all worse than that. Other figures keep
	// clear of it from now on.
	Vec2 placeToGo(Ref<Object> figure, const std::function<Vec2()>& draw);

private:
	struct Claim {
		Ref<Object> figure;
		Vec2 place;
	};

	struct Spot {
		Vec2 place;
		float drawback = 0; // of the place itself, against what it hides
	};

	Vec2 claim(Ref<Object> figure, const std::vector<Spot>& spots);
	std::vector<Rect> figureAreas(Ref<Object> exceptOf) const;
	std::vector<Rect> signAreas() const;
	std::vector<Rect> buttonAreas() const;
	Rect areaOf(const Object& thing) const;
	Rect inHall(Vec2 lowerLeft, Vec2 upperRight) const;

	const MainHall& m_hall;
	std::vector<Claim> m_claims; // one for each figure
};
