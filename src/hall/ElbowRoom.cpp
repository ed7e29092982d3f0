#include "hall/ElbowRoom.h"

#include "engine/base/SharedArea.h"
#include "engine/draw/Camera.h"
#include "engine/interface/Button.h"
#include "engine/interface/LayoutGroup.h"
#include "hall/MainHall.h"
#include "hall/MainUI.h"
#include "hall/screen/Drawer.h"

#include <algorithm>

namespace {
// From the name below a figure's feet to the tips of its ears.
Rect figureAt(Vec2 feet) { return Rect::around(feet + Vec2{0, 1.35f}, {2.8f, 3.7f}); }
Rect nameAt(Vec2 feet) { return Rect::around(feet - Vec2{0, 0.3f}, {1.8f, 0.45f}); }

// How much of an area lies within another one, from 0 to 1.
float shareWithin(Rect area, Rect other) {
	const float shared = sharedArea(area, other);
	return shared > 0 ? shared / (area.width * area.height) : 0;
}
} // namespace

Vec2 ElbowRoom::placeToAppear(Ref<Object> figure) {
	constexpr int draws = 40;
	constexpr float farAway = 0.15f; // better than a crowd, but not than a free place
	const Rect view = Camera::main()->sight(), sight = inHall(view.corner(), {view.right(), view.top()});
	std::vector<Spot> spots;
	for (int i = 0; i < draws; ++i) {
		const float x = m_hall.RandLowerXPos();
		const bool isBeside = x < m_hall.minX || x > m_hall.maxX;
		const Vec2 place{x, isBeside ? m_hall.RandLowerYPos() : m_hall.RandYPos()};
		const float seen = shareWithin(figureAt(place), sight);
		spots.push_back({place, seen > 0 ? 1 - seen : farAway});
	}
	return claim(figure, spots);
}

Vec2 ElbowRoom::placeToGo(Ref<Object> figure, const std::function<Vec2()>& draw) {
	constexpr int draws = 8;           // with many more, everybody would end up at the empty ends of the yard
	constexpr float wanderlust = 0.8f; // takes a figure to a place that is a little worse than its own
	std::vector<Spot> spots;
	for (int i = 0; i < draws; ++i) spots.push_back({draw()});
	const Vec2 here = figure->localPosition().xy();
	if (here.x >= m_hall.lowerMinX && here.x <= m_hall.lowerMaxX) spots.push_back({here, wanderlust});
	return claim(figure, spots);
}

Vec2 ElbowRoom::claim(Ref<Object> figure, const std::vector<Spot>& spots) {
	std::erase_if(m_claims, [&](const Claim& old) { return !old.figure || old.figure == figure; });
	// Against hiding somebody else: where nobody is seen, and before a name that the player looks for.
	constexpr float behindButton = 8, beforeSign = 3;
	const std::vector<Rect> figures = figureAreas(figure), signs = signAreas(), buttons = buttonAreas();
	const auto hides = [&](const Spot& spot) {
		const Rect area = figureAt(spot.place), name = nameAt(spot.place);
		float hidden = spot.drawback;
		for (const Rect& other : figures) hidden += shareWithin(other, area) + shareWithin(name, other);
		for (const Rect& sign : signs) hidden += beforeSign * (shareWithin(sign, area) + shareWithin(name, sign));
		for (const Rect& button : buttons)
			hidden += behindButton * (shareWithin(area, button) + shareWithin(name, button));
		return hidden;
	};
	const Vec2 best = std::ranges::min_element(spots, {}, hides)->place;
	m_claims.push_back({figure, best});
	return best;
}

// Where the figures and their names are, and where they are going.
std::vector<Rect> ElbowRoom::figureAreas(Ref<Object> exceptOf) const {
	std::vector<Rect> areas;
	for (const auto& [figure, place] : m_claims) {
		if (!figure || !figure->active() || figure == exceptOf) continue;
		for (const Vec2 feet : {figure->localPosition().xy(), place})
			areas.insert(areas.end(), {figureAt(feet), nameAt(feet)});
	}
	return areas;
}

// What is to be kept in sight, such as the names of the buildings.
std::vector<Rect> ElbowRoom::signAreas() const {
	std::vector<Rect> areas;
	for (const auto& sign : m_hall.object()->findAllBelow<KeptInSight>())
		if (sign->isLive()) areas.push_back(areaOf(*sign->object()));
	return areas;
}

// Those of the main screen, as it lies over the yard now. Of a column all its room counts, since the buttons in it
// still move when others join them.
std::vector<Rect> ElbowRoom::buttonAreas() const {
	constexpr float counterAbove = 0.5f; // or a mark, which some of them have
	std::vector<Rect> areas;
	if (!MainUI::instance) return areas;
	for (const auto& column : MainUI::instance->object()->findAllBelow<ColumnLayout>())
		if (column->isLive() && column->object()->findBelow<Button>()) areas.push_back(areaOf(*column->object()));
	for (const auto& button : MainUI::instance->object()->findAllBelow<Button>()) {
		const Ref<ColumnLayout> column = button->object()->parent()->find<ColumnLayout>();
		if (!button->isLive() || column || button->object()->findAbove<Drawer>()) continue;
		areas.push_back(areaOf(*button->object()));
		areas.back().height += counterAbove;
	}
	return areas;
}

Rect ElbowRoom::areaOf(const Object& thing) const {
	const auto corners = thing.worldCorners();
	return inHall(corners[0], corners[2]);
}

Rect ElbowRoom::inHall(Vec2 lowerLeft, Vec2 upperRight) const {
	const Affine fromWorld = m_hall.object()->placement().inverse();
	const Vec2 from = fromWorld.apply(lowerLeft), to = fromWorld.apply(upperRight);
	return Rect::around((from + to) * 0.5f, to - from);
}
