#include "hall/ElbowRoom.h"

#include "engine/draw/Camera.h"
#include "hall/MainHall.h"

#include <limits>

namespace {
// From the name below a figure's feet to the tips of its ears.
Rect figureAt(Vec2 feet) { return Rect::around(feet + Vec2{0, 1.35f}, {2.8f, 3.7f}); }

// How much of an area lies within another one, from 0 to 1.
float shareWithin(Rect area, Rect other) {
	const float width = std::min(area.right(), other.right()) - std::max(area.x, other.x);
	const float height = std::min(area.top(), other.top()) - std::max(area.y, other.y);
	return width > 0 && height > 0 ? width * height / (area.width * area.height) : 0;
}
} // namespace

Vec2 ElbowRoom::placeToAppear(Ref<Object> figure) {
	constexpr int draws = 40;
	constexpr float buttonsBelow = 1.9f; // in units of the world
	const Rect sight = Camera::main()->sight();
	const Rect clearSight = inHall({sight.x, sight.y + buttonsBelow}, {sight.right(), sight.top()});
	const auto anywhere = [this] { return Vec2{m_hall.RandXPos(), m_hall.RandYPos()}; };
	return claim(figure, draws, anywhere, [&](Rect area) { return 1 - shareWithin(area, clearSight); });
}

Vec2 ElbowRoom::placeToGo(Ref<Object> figure, const std::function<Vec2()>& draw) {
	constexpr int draws = 5; // with many more, everybody would end up at the empty ends of the yard
	return claim(figure, draws, draw, [](Rect) { return 0.0f; });
}

Vec2 ElbowRoom::claim(Ref<Object> figure, int draws, const std::function<Vec2()>& draw,
                      const std::function<float(Rect)>& drawback) {
	std::erase_if(m_claims,
	              [&](const Claim& old) { return !old.figure || !old.figure->active() || old.figure == figure; });
	const std::vector<Rect> taken = takenAreas();
	Vec2 best;
	float leastHidden = std::numeric_limits<float>::max();
	for (int i = 0; i < draws && leastHidden > 0; ++i) {
		const Vec2 place = draw();
		float hidden = drawback(figureAt(place));
		for (const Rect& area : taken) hidden += shareWithin(area, figureAt(place));
		if (hidden >= leastHidden) continue;
		leastHidden = hidden;
		best = place;
	}
	m_claims.push_back({figure, best});
	return best;
}

// Where the figures are, where they are going, and what is to be kept in sight, such as the names of the buildings.
std::vector<Rect> ElbowRoom::takenAreas() const {
	std::vector<Rect> taken;
	for (const auto& [figure, place] : m_claims)
		taken.insert(taken.end(), {figureAt(figure->localPosition().xy()), figureAt(place)});
	for (const auto& plate : m_hall.object()->findAllBelow<KeptInSight>()) {
		const auto corners = plate->object()->worldCorners();
		if (plate->isLive()) taken.push_back(inHall(corners[0], corners[2]));
	}
	return taken;
}

Rect ElbowRoom::inHall(Vec2 lowerLeft, Vec2 upperRight) const {
	const Affine fromWorld = m_hall.object()->placement().inverse();
	const Vec2 from = fromWorld.apply(lowerLeft), to = fromWorld.apply(upperRight);
	return Rect::around((from + to) * 0.5f, to - from);
}
