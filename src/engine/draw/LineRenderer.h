#pragma once

#include "engine/draw/Graphic.h"
#include "engine/draw/Sprite.h"

// A line between two points of the world, with round ends. It belongs to its object, but doesn't move with it.
class LineRenderer : public Graphic {
public:
	Vec3 from() const { return m_from; }
	void setFrom(Vec3 point) { m_from = point; }
	Vec3 to() const { return m_to; }
	void setTo(Vec3 point) { m_to = point; }
	Color startColor() const { return m_startColor; }
	void setStartColor(Color color) { m_startColor = color; }
	Color endColor() const { return m_endColor; }
	void setEndColor(Color color) { m_endColor = color; }
	float width() const { return m_width; }
	void setWidth(float width) { m_width = width; }

	void draw(Batcher& batcher) override;
	Rect area() const override;

private:
	Vec3 m_from, m_to;
	Color m_startColor, m_endColor;
	float m_width = 0.12f;

	FIELDS(LineRenderer, m_from, m_to, m_startColor, m_endColor, m_width)
};
