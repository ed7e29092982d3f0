#pragma once

#include "engine/interface/Image.h"

// A board out of which an arrow grows, as a speech bubble's tail does. Both are painted in coats, each within the one
// before, so that no outline parts them.
class PointedBoard : public Image {
public:
	// Where the arrow ends, in the board's own coordinates. One within the board leaves it without an arrow.
	void pointAt(Vec2 tip) { m_tip = tip; }

	void draw(Batcher& batcher) override;

private:
	struct Coat {
		Color m_color;
		float m_inset = 0; // from the edge of the whole shape

		FIELDS(Coat, m_color, m_inset)
	};
	void drawArrow(Batcher& batcher, const Coat& coat) const;

	Ref<Sprite> m_arrow; // points down, from the middle of its upper edge
	std::vector<Coat> m_coats;

	Vec2 m_tip;

	FIELDS(PointedBoard, m_arrow, m_coats)
};
