#pragma once

#include "engine/scene/Object.h"

// What a player wants to see on the screen now: words, small pictures, buttons, figures. Whatever is laid over them for
// a while finds its place by this: the tutorial's signs, messages and explanations. All places are in the coordinates
// of the sheet on which that lies.
class FreeGround {
public:
	// Nothing below the laid object counts, nor what belongs to the one that is left out.
	explicit FreeGround(const Object& laid, const Object* leftOut = nullptr);
	const Object& sheet() const { return *m_sheet; }

	// What an area would hide, in square units; of titles and buttons it counts more. Figures may walk on.
	float covered(Rect area) const { return coveredWords(area) + coveredFigures(area); }
	float coveredWords(Rect area) const;
	float coveredFigures(Rect area) const;

	// The best place of that size beside a thing, which it never covers: below it where nothing speaks against that.
	Rect beside(Rect thing, Vec2 size) const;
	// The best one along the upper edge.
	Rect atTheTop(Vec2 size) const;

private:
	struct Thing {
		Rect area;
		float weight = 1;
	};
	static float hidden(const std::vector<Thing>& things, Rect area);
	Rect within(Rect area) const;

	const Object* m_sheet;
	std::vector<Thing> m_words, m_figures;
};
